import { signInByPassword } from './accountScreens';
import { expect, type Page, test } from './support';

const FOOD = 'official-food';
const ADDRESS = `/listen?source=new&list=${FOOD}&shuffle=0&fromStart=0`;

const progress = (page: Page) => page.getByTestId('listen-progress');
const press = (page: Page, control: string) => page.getByTestId(`listen-${control}`).click();

test.beforeEach(({ api }) => api.post('/api/word-lists/public', { listId: FOOD }));

test('a list plays from its page, the sleep timer ends it, and it goes on at that word', async ({
  page,
  travelTo,
}) => {
  await travelTo('2030-01-01T21:00:00');
  await page.goto(`/word-lists/${FOOD}`);
  await page.getByTestId('word-list-listen').click();
  await press(page, 'start-cta');
  await expect(progress(page)).toHaveText(/^Word 1 \/ \d+$/);
  await press(page, 'next');
  await press(page, 'next');
  await expect(progress(page)).toHaveText(/^Word 3 /);

  const word = page.getByTestId('listen-word-thai');
  await press(page, 'blind');
  await expect(word).toBeHidden();
  await press(page, 'card-reveal');
  await expect(word).toBeVisible();
  await press(page, 'next');
  await expect(word).toBeHidden();

  await press(page, 'settings');
  await press(page, 'setting-sleep-15');
  await page.keyboard.press('Escape');
  await page.clock.fastForward('15:00');
  const place = /^Word [4-9] \/ \d+$/;
  const title = page.getByTestId('listen-ended').getByText(place);
  const reached = (await title.textContent())!;
  await page.getByRole('button', { name: 'Resume' }).click();
  await expect(progress(page)).toHaveText(reached);

  await page.getByTestId('listen-header-back').click();
  await page.getByTestId('word-list-listen').click();
  await expect(page.getByTestId('listen-resume-row')).toContainText(reached.replace('Word', 'Last at word'));
  await press(page, 'start-cta');
  await expect(progress(page)).toHaveText(reached);
});

test('without the server it plays what is on the device, and goes on once the server is back', async ({
  page,
  sounds,
}) => {
  let fetched = 0;
  page.on('requestfinished', (request) => {
    if (request.url().includes('/media/')) fetched++;
  });
  await page.goto(ADDRESS);
  await expect(progress(page)).toHaveText(/^Word 1 /);
  // The next two words come ahead of time, with their meanings, examples and translations.
  await expect.poll(() => fetched).toBe(12);
  const server = /\/api\/|\/media\//;
  await page.route(server, (route) => route.abort());
  for (const number of [2, 3, 4]) {
    await press(page, 'next');
    await expect(progress(page)).toHaveText(new RegExp(`^Word ${number} `));
  }
  const thai = (await page.getByTestId('listen-word-thai').textContent())!;
  await expect(page.getByTestId('listen-error')).toContainText('check your connection');
  expect(sounds.map(({ text }) => text)).not.toContain(thai);

  await page.unroute(server);
  await press(page, 'retry');
  await expect(page.getByTestId('listen-error')).toBeHidden();
  await expect.poll(() => sounds.at(-1)?.text).toBe(thai);
});

test('where the browser plays nothing before a tap, one press starts a reloaded session', async ({
  context,
  playwright,
  baseURL,
}) => {
  // Else as the other journeys' browsers.
  const strictBrowser = await playwright.chromium.launch({ args: [] });
  const page = await strictBrowser.newPage({ baseURL, storageState: await context.storageState() });
  await page.addInitScript(() => {
    const play = HTMLMediaElement.prototype.play;
    HTMLMediaElement.prototype.play = function () {
      return play.call(this).catch((error: Error) => {
        console.log(error.name);
        throw error;
      });
    };
  });
  // Whatever else asks the page something counts as a tap.
  const refusal = page.waitForEvent('console', (message) => message.text() === 'NotAllowedError');
  await page.goto(ADDRESS);
  await refusal;
  const button = page.getByTestId('listen-play-pause');
  await expect(button).toHaveAccessibleName('Play');
  await expect(button).toBeEnabled();
  await expect(page.getByTestId('listen-error')).toBeHidden();
  await button.click();
  await expect(button).toHaveAccessibleName('Pause');
  await expect(page.getByTestId('listen-row-meaning')).toHaveAttribute('aria-current', 'true');
  await strictBrowser.close();
});

test('the end of the sign-in ends the sound, and the next learner begins anew', async ({
  page,
  sounds,
  faults,
  account,
}) => {
  await page.goto(ADDRESS);
  await press(page, 'next');
  await expect.poll(() => sounds.at(-1)?.state).toBe('playing');
  await faults.add({ path: '/api/listen/progress', status: 401 });
  await press(page, 'next');
  await expect(page.getByTestId('login-email-expand')).toBeVisible();
  await expect.poll(() => sounds.filter(({ state }) => state === 'playing')).toEqual([]);

  await signInByPassword(page, account);
  await press(page, 'entry-row');
  await expect(page.getByTestId('listen-start-cta')).toHaveText('No words to play');
});
