/** What stands around the chat with Tiko: its history, topics and ways in, and what becomes of messages that fail. */
import { signInByPassword, signOut } from './accountScreens';
import { expect, type Page, test } from './support';

const field = (page: Page) => page.getByTestId('conversation-text-input');
const send = (page: Page) => page.getByTestId('conversation-send-button').click();
const messages = (page: Page) => page.getByTestId('conversation-message-list');
const translations = (page: Page) => page.getByTestId('conversation-enrichment-card');
const rows = (page: Page) => page.locator('[data-testid^=conversation-drawer-item-]');
const openHistory = (page: Page) => page.getByTestId('conversation-history-button').click();

async function say(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await send(page);
}

const inWideWindow = { viewport: { width: 1280, height: 800 } };

test('the first message waits for consent, and one that got lost is sent with one press', async ({
  page,
  context,
}) => {
  await page.goto('/tutor');
  await say(page, 'Tell me about Bangkok');
  await page.getByTestId('ai-consent-decline').click();
  await expect(field(page)).toHaveValue('Tell me about Bangkok');
  await expect(page.getByTestId('conversation-hero')).toBeVisible();
  await send(page);
  await page.getByTestId('ai-consent-accept').click();
  await expect(translations(page)).toHaveCount(1);

  await context.setOffline(true);
  await say(page, 'Teach me common greetings');
  await expect(page.getByText('The service is temporarily unavailable')).toBeVisible();
  await context.setOffline(false);
  await expect(field(page)).toHaveValue('Teach me common greetings');
  await send(page);
  await expect(translations(page)).toHaveCount(2);
  await expect(messages(page).getByText('Teach me common greetings')).toHaveCount(1);
});

test.describe('with consent', () => {
  test.beforeEach(async ({ api }) => {
    await api.post('/api/user/ai-consent', { consent: true });
  });

  test('Back closes the history, then leaves the tutor, and the chat is found again', async ({ page }) => {
    await page.goto('/explore');
    await page.getByText('Tiko · AI Tutor').click();
    await say(page, 'Recommend some Thai street food');
    await expect(translations(page)).toBeVisible();
    await openHistory(page);
    await expect(rows(page)).toHaveText(['Recommend some Thai street food']);
    await page.goBack();
    await expect(rows(page)).toBeHidden();
    await expect(translations(page)).toBeVisible();
    await page.getByTestId('tutor-header-back').click();
    await expect(page).toHaveURL(/\/explore$/);

    await page.goto('/conversation');
    await expect(page).toHaveURL(/\/tutor$/);
    await openHistory(page);
    await rows(page).click();
    await expect(translations(page)).toBeVisible();
    await expect(rows(page)).toBeHidden();
  });

  test('a document reaches Tiko, and opens again after a reload', async ({ page, context }) => {
    await page.goto('/tutor');
    await page.getByTestId('conversation-pick-image-button').click();
    const chooser = page.waitForEvent('filechooser');
    await page.getByText('Add file').click();
    const buffer = Buffer.from('น้ำ 20 baht');
    await (await chooser).setFiles({ name: 'เมนู.MD', mimeType: 'application/octet-stream', buffer });
    await expect(page.getByTestId('conversation-pending-file')).toContainText('เมนู.MD');
    await send(page);
    await expect(messages(page)).toContainText('water');
    await openHistory(page);
    await rows(page).click();
    const opened = context.waitForEvent('page');
    await page.getByTestId('conversation-document').click();
    await expect((await opened).getByText('น้ำ 20 baht')).toBeVisible();
  });

  test('a photo is taken in the page, and can be taken away again', async ({ page, context }) => {
    await context.grantPermissions(['camera', 'microphone']);
    await page.goto('/tutor');
    const takePhoto = async () => {
      await page.getByTestId('conversation-pick-image-button').click();
      await page.getByText('Take photo').click();
    };
    await takePhoto();
    await page.getByTestId('conversation-camera-cancel').click();
    await takePhoto();
    await page.getByTestId('conversation-camera-shutter').click();
    const photo = page.getByTestId('conversation-pending-image');
    await expect(photo).toBeVisible();
    await page.getByTestId('conversation-clear-image').click();
    await expect(photo).toBeHidden();
    await expect(page.getByTestId('conversation-send-button')).toBeDisabled();
  });

  test('a word of the dictionary starts a chat, and a reload doesn’t ask again', async ({ page, api }) => {
    await page.goto(`/dictionary/lookup?word=${encodeURIComponent('น้ำ')}`);
    await page.getByRole('button', { name: 'Learn' }).click();
    await expect(translations(page)).toContainText('A glass of water, please.');
    await page.reload();
    await expect(translations(page)).toContainText('A glass of water, please.');
    const { conversations } = await api.get<{ conversations: unknown[] }>('/api/conversation/list');
    expect(conversations).toHaveLength(1);
  });

  test('a word that is looked up in the chat can be learned in another one', async ({ page }) => {
    await page.goto('/tutor');
    await say(page, 'Teach me common greetings');
    await translations(page).getByText('สวัสดีค่ะ').click({ button: 'right' });
    await page.getByText('Look up', { exact: true }).click();
    await page.getByRole('button', { name: 'Learn' }).click();
    await expect(messages(page)).toContainText('I want to learn the Thai word สวัสดี.');
    await expect(messages(page)).not.toContainText('Teach me common greetings');
    await expect(translations(page)).toBeVisible();
    await openHistory(page);
    await expect(rows(page)).toHaveText([/learn the Thai word/, 'Teach me common greetings']);
  });

  test('the same Thai text can be asked about again', async ({ page }) => {
    await page.goto('/tutor');
    await say(page, 'Teach me common greetings');
    const askAboutGreeting = async () => {
      await translations(page).getByText('สวัสดีค่ะ').click({ button: 'right' });
      await page.getByText('Ask Tiko').click();
      await expect(field(page)).toHaveValue(/สวัสดี/);
    };
    await askAboutGreeting();
    await field(page).fill('');
    await askAboutGreeting();
  });

  test.describe('in a wide window', () => {
    test.use(inWideWindow);

    test('another chat shows nothing of the reply that streams in, and that is complete later', async ({
      page,
      api,
    }) => {
      await page.goto('/tutor');
      await say(page, 'Tell me about Bangkok');
      await expect(translations(page)).toBeVisible();
      await page.getByTestId('conversation-drawer-new').click();
      await expect(page.getByTestId('conversation-hero')).toBeVisible();

      await api.post('/api/test/tutor-replies', { pauseMs: 1000 });
      await say(page, 'Roleplay ordering at a coffee shop');
      await expect(messages(page)).toContainText('You walk');
      await rows(page).filter({ hasText: 'Bangkok' }).click();
      await expect(translations(page)).toBeVisible();
      await expect(messages(page)).not.toContainText('You walk');
      await rows(page).filter({ hasText: 'coffee' }).click();
      await expect(translations(page)).toBeVisible();
      await expect(messages(page)).not.toContainText('Tell me about Bangkok');

      await page.reload();
      await expect(messages(page)).toContainText('Roleplay ordering at a coffee shop');
    });

    test('a conversation that the server doesn’t delete comes back in its place', async ({
      page,
      api,
      faults,
    }) => {
      for (const userMessage of ['first', 'second', 'third']) {
        await api
          .post('/api/ai/conversation/chat', { userMessage, locale: 'en', style: 'free' })
          .catch(() => {});
      }
      await page.goto('/tutor');
      await expect(rows(page)).toHaveText(['third', 'second', 'first']);
      // An empty chat takes the focus, which would end a long press.
      await expect(field(page)).toBeFocused();
      await faults.add({ path: '/api/conversation/*', method: 'DELETE', status: 500, delayMs: 1000 });
      const deleteSecond = async () => {
        await rows(page).filter({ hasText: 'second' }).click({ delay: 800 });
        await page.getByTestId('conversation-row-menu').getByText('Delete').click();
        await page.getByTestId('app-alert').getByText('Delete', { exact: true }).click();
        await expect(rows(page)).toHaveText(['third', 'first']);
      };
      await deleteSecond();
      await expect(page.getByText('Delete failed. Please try again.')).toBeVisible();
      await expect(rows(page)).toHaveText(['third', 'second', 'first']);
      await deleteSecond();
      await page.reload();
      await expect(rows(page)).toHaveText(['third', 'first']);
    });
  });

  test('a topic of one’s own begins a chat, and the next learner finds none of it', async ({
    page,
    account,
  }) => {
    await page.goto('/conversation-custom-themes');
    await page.getByTestId('custom-theme-name-input').fill('Market');
    await page.getByTestId('custom-theme-text-input').fill('Let us haggle over mangoes');
    await page.getByTestId('custom-theme-create-button').click();
    const topic = page.getByRole('button', { name: 'Market, Let us haggle over mangoes' });
    await page.getByRole('button', { name: 'Favorite' }).click();
    await topic.click();
    await expect(field(page)).toHaveValue('Let us haggle over mangoes');
    await expect(page.getByRole('button', { name: 'Market' })).toBeVisible();
    await openHistory(page);
    await page.getByTestId('conversation-drawer-settings').click();
    const memory = page.getByRole('switch', { name: /^Velmarion Memory/ });
    await memory.click();
    await expect(memory).toBeChecked();

    await page.goto('/profile');
    await signOut(page);
    await signInByPassword(page, account);
    await page.getByRole('tab', { name: 'Explore' }).click();
    await page.getByText('Tiko · AI Tutor').click();
    await openHistory(page);
    await page.getByTestId('conversation-drawer-settings').click();
    await expect(memory).not.toBeChecked();
    await page.getByTestId('conversation-settings-back').click();
    await expect(page.getByTestId('conversation-hero')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Market' })).toHaveCount(0);
    await openHistory(page);
    await expect(page.getByTestId('conversation-drawer-empty')).toBeVisible();
  });
});
