/** How the app and the real server come to terms when a request is refused. */
import { signIn } from './accounts';
import { expect, holdBack, type Page, test } from './support';

const play = (page: Page, word: 'market' | 'water') => page.getByTestId(`v3-showcase-play-${word}`).click();

/** The requests to a path so far, as the page sends them. */
function watchRequests(page: Page, method: string, path: string) {
  const headers: Record<string, string>[] = [];
  page.on('request', (request) => {
    const isMeant = request.method() === method && new URL(request.url()).pathname === path;
    if (isMeant) headers.push(request.headers());
  });
  return headers;
}

test.describe('what needs the consent to AI', () => {
  const consentMissing = { path: '/api/tts', status: 451, code: 'AI_CONSENT_REQUIRED' };

  test('is asked for it, and then done', async ({ page, faults, sounds, api }) => {
    const requests = watchRequests(page, 'POST', '/api/tts');
    await page.goto('/dev/v3-showcase');
    await faults.add(consentMissing);
    await play(page, 'water');
    await page.getByTestId('ai-consent-accept').click();
    await expect.poll(() => sounds).toEqual([{ text: 'น้ำ', state: 'finished' }]);
    expect(requests).toHaveLength(2);
    expect(await api.get('/api/user/ai-consent')).toMatchObject({ data: { consented: true } });
  });

  test('is left undone without it', async ({ page, faults, sounds, api }) => {
    const requests = watchRequests(page, 'POST', '/api/tts');
    await page.goto('/dev/v3-showcase');
    await faults.add(consentMissing);
    await play(page, 'water');
    await page.getByTestId('ai-consent-decline').click();
    await play(page, 'market');
    await expect.poll(() => sounds).toEqual([{ text: 'ตลาด', state: 'finished' }]);
    expect(requests).toHaveLength(2);
    expect(await api.get('/api/user/ai-consent')).toMatchObject({ data: { consented: false } });
  });
});

test('a device whose clock is wrong goes by the time of the server', async ({ page, sounds }) => {
  const anHourAgo = Date.now() - 3_600_000;
  await page.clock.setFixedTime(anHourAgo);
  const requests = watchRequests(page, 'POST', '/api/tts');
  await page.goto('/dev/v3-showcase');
  await play(page, 'water');
  await expect.poll(() => sounds).toMatchObject([{ text: 'น้ำ' }]);
  const last = requests.at(-1)!;
  expect(Number(last['x-app-timestamp'])).toBeGreaterThan(anHourAgo + 3_500_000);
});

test('a request that the server saw before is sent again only when it changes nothing', async ({
  page,
  faults,
}) => {
  const reads = watchRequests(page, 'GET', '/api/user/ai-consent');
  const writes = watchRequests(page, 'POST', '/api/tts');
  for (const path of ['/api/user/ai-consent', '/api/tts']) {
    await faults.add({ path, status: 403, code: 'NONCE_REUSED' });
  }
  await page.goto('/dev/v3-showcase');
  await expect.poll(() => reads.length).toBe(2);
  expect(reads[1]['x-app-nonce']).not.toBe(reads[0]['x-app-nonce']);

  const refusal = page.waitForResponse('**/api/tts');
  await play(page, 'water');
  expect((await refusal).status()).toBe(403);
  await play(page, 'market');
  await expect
    .poll(() => writes.map((headers) => headers['x-app-request-source']))
    .toEqual(['api-client', 'api-client']);
});

test('a session that the server ended leads to the sign-in page', async ({ page, faults }) => {
  const signOuts = watchRequests(page, 'POST', '/api/auth/sign-out');
  await page.goto('/dev/v3-showcase');
  await faults.add({ path: '/api/tts', status: 401, always: true });
  await play(page, 'water');
  await expect(page).toHaveURL(/login/);
  expect(signOuts).toHaveLength(1);
});

test('a late refusal of an earlier session leaves the new one alone', async ({
  page,
  faults,
  account,
  callServer,
}) => {
  const signOuts = watchRequests(page, 'POST', '/api/auth/sign-out');
  await page.goto('/dev/v3-showcase');
  await faults.add({ path: '/api/tts', status: 401 });
  const letRequestGo = await holdBack(page, '**/api/tts');
  const refusal = page.waitForResponse((reply) => reply.status() === 401);
  await play(page, 'water');

  await signIn(callServer, account);
  const newSession = page.waitForRequest('**/api/user/ai-consent');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await newSession;
  letRequestGo();
  await refusal;
  await page.getByTestId('dashboard-learn-pill').click();
  await expect(page).toHaveURL(/study/);
  expect(signOuts).toEqual([]);
});

test('an error that nobody caught is reported once, without the secrets in it', async ({
  page,
  pageErrors,
}) => {
  const reports: string[] = [];
  await page.route('https://analytics.example/**', async (route) => {
    reports.push(
      ...route
        .request()
        .postDataJSON()
        .batch.map((event: object) => JSON.stringify(event)),
    );
    await route.fulfill({ json: {} });
  });
  await page.addInitScript(() => {
    let settings = {};
    Object.defineProperty(globalThis, '__VELMARION_SETTINGS__', {
      get: () => settings,
      set(served) {
        settings = { ...served, analyticsKey: 'key', analyticsHost: 'https://analytics.example' };
      },
    });
  });
  await page.goto('/dev/v3-showcase');
  await expect(page.getByTestId('v3-showcase')).toBeVisible();
  await page.evaluate(() => {
    const fail = () => {
      throw new Error('Refused: Authorization: Bearer abc123');
    };
    setTimeout(fail);
    setTimeout(fail);
  });
  await expect.poll(() => pageErrors.length).toBe(2);
  pageErrors.length = 0;
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));
  await expect.poll(() => reports.filter((report) => report.includes('Refused'))).toHaveLength(1);
  expect(reports.join()).not.toContain('abc123');
});
