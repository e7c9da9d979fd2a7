import { expect, test } from './support';
test.use({ signedIn: false });
test('zz', async ({ page, context }) => {
  const lines: string[] = [];
  const t0 = Date.now();
  const log = (...x: unknown[]) => lines.push([Date.now() - t0, ...x].join(' '));
  const short = (u: string) => u.replace(/^.*\/api/, '').slice(0, 70);
  context.on('request', (r) => r.url().includes('/api/') && log('>', r.method(), short(r.url())));
  context.on('requestfinished', (r) => r.url().includes('/api/') && log('<', r.method(), short(r.url())));
  context.on('requestfailed', (r) => log('FAILED', r.url().slice(-80), r.failure()?.errorText));
  context.on('console', (m) => !m.text().includes('Layout') && log('C', m.text().slice(0, 200)));
  page.on('popup', (p) => { log('popup'); p.on('close', () => log('popup closed')); });
  await page.addInitScript(() => {
    addEventListener('message', (e) => console.log('MSG ' + JSON.stringify(e.data).slice(0, 150)));
    document.addEventListener('visibilitychange', () => console.log('VIS ' + document.visibilityState));
  });
  await page.goto('/');
  for (const answer of ['Cancel', 'Sign in']) {
    const google = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Sign in with Google' }).click();
    await (await google).getByRole('button', { name: answer }).click();
    log('clicked', answer);
  }
  try {
    await expect(page.getByTestId('tab-page-index')).toBeVisible();
  } catch (e) {
    console.log(lines.join('\n'));
    throw e;
  }
  if (Math.random() < 0.07) console.log('GOOD\n' + lines.join('\n'));
});
