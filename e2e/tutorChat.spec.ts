/** Talking with Tiko: typed, spoken and with pictures. Its frame and history have journeys of their own. */
import { CAT_PHOTO } from './photos';
import { drawOutSounds } from './sounds';
import { expect, type Page, test } from './support';

const field = (page: Page) => page.getByTestId('conversation-text-input');
const send = (page: Page) => page.getByTestId('conversation-send-button').click();
const translations = (page: Page) => page.getByTestId('conversation-enrichment-card');

test.beforeEach(async ({ api }) => {
  await api.post('/api/user/ai-consent', { consent: true });
});

test('a topic is sent, and the reply grows, explains its words and is read aloud once', async ({
  page,
  api,
  sounds,
}) => {
  await api.post('/api/test/tutor-replies', { pauseMs: 200 });
  await page.goto('/tutor');
  await page.getByTestId('seed-scenarios-coffeeShop').click();
  await expect(field(page)).toHaveValue('Roleplay ordering at a coffee shop');
  await expect(page.getByTestId('conversation-hero')).toBeVisible();
  await send(page);

  const reply = page.getByTestId('conversation-message-list').getByText('You walk into a small café');
  await expect(reply).toBeVisible();
  await expect(page.getByTestId('conversation-typing-indicator')).toBeVisible();
  await expect(field(page)).not.toBeEditable();
  const vocabulary = page.getByTestId('conversation-vocabulary-card');
  await expect(vocabulary).toContainText('iced coffee');
  await expect(page.getByTestId('tool-card-tool-practicePrompt')).toContainText('ขอกาแฟเย็น');

  await expect(translations(page)).toContainText('An iced coffee, please.');
  // However long it is, it is read from its beginning.
  await expect(reply).toBeInViewport();
  const spoken = ['สวัสดีค่ะ รับอะไรดีคะ', 'ขอกาแฟเย็นแก้วหนึ่งครับ/ค่ะ'].map((text) => ({ text, state: 'finished' }));
  await expect.poll(() => sounds, { timeout: 20_000 }).toEqual(spoken);
});

test('recording ends the reading aloud, and the voice message can be heard again', async ({
  page,
  sounds,
}) => {
  await drawOutSounds(page);
  await page.goto('/tutor');
  await field(page).fill('Teach me common greetings');
  await send(page);
  await expect.poll(() => sounds.map(({ state }) => state)).toEqual(['playing']);
  const record = page.getByTestId('conversation-voice-button');
  await record.click();
  await expect(record).toHaveAccessibleName('Stop recording');
  expect(sounds.map(({ state }) => state)).toEqual(['stopped']);
  await expect(translations(page).getByTestId('conversation-play-all')).toBeDisabled();
  await record.click();

  const voice = page.getByTestId('conversation-voice-message');
  await expect(translations(page)).toHaveCount(2);
  await voice.getByRole('button').click();
  await expect.poll(() => sounds.at(-1)).toEqual({ text: 'WAV 16000 Hz, 1 channel', state: 'playing' });
  await voice.getByRole('button', { name: 'Stop voice message' }).click();
  await expect.poll(() => sounds.at(-1)?.state).toBe('stopped');

  // Neither does Tiko go on over the next page.
  await translations(page).last().getByTestId('conversation-play-all').click();
  await expect.poll(() => sounds.at(-1)?.state).toBe('playing');
  await page.getByTestId('conversation-history-button').click();
  await page.getByTestId('conversation-drawer-settings').click();
  await expect.poll(() => sounds.at(-1)?.state).toBe('stopped');
});

test('a photo that got stuck goes out with the next press, and is still there when the chat is opened again', async ({
  page,
  api,
  context,
}) => {
  await page.goto('/tutor');
  await page.getByTestId('conversation-pick-image-button').click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Photo library' }).click();
  await (await chooser).setFiles(CAT_PHOTO);
  await page.locator('[data-testid^=library-picker-cell-]').click();
  await expect(page.getByTestId('conversation-pending-image')).toBeVisible();
  await field(page).fill('What is this?');
  await context.setOffline(true);
  await send(page);
  await expect(page.getByTestId('conversation-file-unavailable')).toBeVisible();
  await context.setOffline(false);
  await send(page);
  await expect(translations(page)).toBeVisible();
  await expect(page.getByTestId('conversation-picture').getByRole('img')).toBeVisible();
  const { conversations } = await api.get<{ conversations: { id: string }[] }>(
    '/api/conversation/list?limit=1&offset=0',
  );
  await page.goto(`/tutor?conversationId=${conversations[0].id}`);
  await expect(page.getByTestId('conversation-picture').getByRole('img')).toBeVisible();
  await expect(page.getByText('What is this?')).toBeVisible();
});
