import { expect, holdBack, type Page, test } from './support';

const play = (page: Page, word: 'market' | 'water' | 'chicken') =>
  page.getByTestId(`v3-showcase-play-${word}`).click();

/** The browser's list of stored sounds, which the app writes a moment after each change. */
const storedSounds = (page: Page) =>
  page.evaluate(async () => {
    const answerOf = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const files = (await answerOf(indexedDB.open('files'))).transaction('contents').objectStore('contents');
    const list = (await answerOf(files.getAllKeys())).find((address) =>
      String(address).endsWith('/index.json'),
    );
    return list ? new TextDecoder().decode(await answerOf(files.get(list))) : '';
  });

test('a word plays, and again without the server', async ({ page, sounds }) => {
  await page.goto('/dev/v3-showcase');
  await play(page, 'market');
  await expect.poll(() => sounds).toEqual([{ text: 'ตลาด', state: 'finished' }]);

  await expect.poll(() => storedSounds(page)).toContain('.mp3');
  await page.reload();
  await page.route(/\/api\/tts|\/media\//, (route) => route.abort());
  await play(page, 'market');
  await expect.poll(() => sounds).toHaveLength(2);
  await expect.poll(() => sounds[1]).toEqual({ text: 'ตลาด', state: 'finished' });
});

test('a word that was stopped while it loaded stays silent', async ({ page, sounds }) => {
  await page.goto('/dev/v3-showcase');
  const letItLoad = await holdBack(page, '**/api/tts');
  const itsReply = page.waitForResponse((reply) => reply.request().postDataJSON()?.text === 'ตลาด');
  await play(page, 'market');
  await play(page, 'market');
  await play(page, 'water');
  await expect.poll(() => sounds).toEqual([{ text: 'น้ำ', state: 'finished' }]);

  letItLoad();
  await (await itsReply).finished();
  // Whatever the late reply sets off comes before this one.
  await play(page, 'chicken');
  await expect.poll(() => sounds.map(({ text }) => text)).toEqual(['น้ำ', 'ไก่']);
});

test("the day's limit of sounds is told in the server's words", async ({ page, faults }) => {
  await faults.add({
    path: '/api/tts',
    status: 403,
    code: 'DAILY_LIMIT_EXCEEDED',
    detail: 'Come back tomorrow',
  });
  await page.goto('/dev/v3-showcase');
  await play(page, 'market');
  await expect(page.getByText('Come back tomorrow')).toBeVisible();
});

/** Long enough for something to happen meanwhile. */
async function sayMore(page: Page) {
  const longText = Buffer.from('ตลาดน้ำ '.repeat(10)).toString('base64url');
  await page.route('**/media/tts/*/*', (route) =>
    route.continue({ url: new URL(`${longText}.mp3`, route.request().url()).href }),
  );
}

test('what sounds goes on for whoever looks at another tab and comes back', async ({ page, sounds }) => {
  await sayMore(page);
  await page.goto('/dev/v3-showcase');
  await play(page, 'market');
  await expect.poll(() => sounds).toMatchObject([{ state: 'playing' }]);
  await page.evaluate(() => {
    dispatchEvent(new Event('pagehide'));
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect.poll(() => sounds).toMatchObject([{ state: 'finished' }]);
});

test('recording stops the word that plays, and leaves the player ready for it', async ({ page, sounds }) => {
  await sayMore(page);
  await page.goto('/dev/v3-showcase');
  await play(page, 'market');
  await expect.poll(() => sounds).toMatchObject([{ state: 'playing' }]);

  const record = page.getByTestId('v3-showcase-record');
  await record.click();
  await expect.poll(() => sounds).toMatchObject([{ state: 'stopped' }]);
  await expect(record).toContainText(/0\.[5-9]|[1-9]\.\d/);
  await record.click();
  await page.getByTestId('v3-showcase-replay').click();
  await expect.poll(() => sounds[1]).toEqual({ text: 'WAV 16000 Hz, 1 channel', state: 'finished' });

  await play(page, 'market');
  await expect.poll(() => sounds[2]?.state).toBe('playing');
});

test.describe(() => {
  // All others are refused then.
  test.use({ permissions: ['clipboard-read'] });
  test('a refused microphone leaves the page usable', async ({ page, sounds }) => {
    await page.goto('/dev/v3-showcase');
    await page.getByTestId('v3-showcase-record').click();
    await expect(page.getByText('The microphone is not available.')).toBeVisible();
    await play(page, 'water');
    await expect.poll(() => sounds).toEqual([{ text: 'น้ำ', state: 'finished' }]);
  });
});
