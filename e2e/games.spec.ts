import type { StartSessionResponse } from '../src/features/gameKit/wireSchemas';
import { gameRules } from '../src/features/games/engines/gameEngines';
import type { MemoryState } from '../src/features/games/engines/memory-match/engine';
import type { PairState } from '../src/features/games/engines/word-pair-match/engine';
import { expect, type Page, test } from './support';

type Started = Extract<StartSessionResponse, { kind: 'started' }>;

/** Starts a run and gives its first board, which the server's words and seed decide. */
async function startRun<State>(page: Page): Promise<State> {
  const reply = page.waitForResponse('**/api/games/sessions');
  await page.getByTestId('game-intro-start').click();
  const { session, deal }: Started = await (await reply).json();
  const { engine, config } = gameRules(session.gameId);
  const { difficulty, mode, seed } = session;
  return engine.init({ deal, config, difficulty: difficulty ?? undefined, mode, seed }) as State;
}

async function matchPair(page: Page, { blocks }: PairState, pairId = blocks[0].pairId) {
  for (const { id } of blocks.filter((block) => block.pairId === pairId)) {
    await page.getByTestId(`pair-tile-${id}`).click();
  }
}

/** As when the player looks at another tab. */
const setHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((hidden) => {
    const visibilityState = hidden ? 'hidden' : 'visible';
    Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);

test.beforeEach(({ api }) => api.post('/api/word-lists/public', { listId: 'official-phrases' }));

test('memory match, from the hub to its result', async ({ page, api, learnWords, travelTo }) => {
  await learnWords(4);
  await travelTo(new Date(Date.now() + 26 * 60 * 60 * 1000).toISOString());
  await page.goto('/games');
  await page.getByTestId('game-hub-row-memory-match').click();
  await expect(page.getByTestId('game-intro-difficulty-detail')).toContainText('4 pairs · 6s to memorize');
  await expect(page.getByTestId('game-intro-items')).toContainText('1 peek and 1 revive per game');
  const { cards } = await startRun<MemoryState>(page);
  await expect(page.getByTestId('memory-board')).toBeVisible();
  await page.clock.runFor(7000);
  for (const pairId of new Set(cards.map((card) => card.pairId))) {
    for (const { id } of cards.filter((card) => card.pairId === pairId)) {
      await page.getByTestId(`memory-card-${id}`).click();
    }
    await page.clock.runFor(1500);
  }
  // The server lets nobody have played for longer than it has been.
  await api.post('/api/test/date', { date: new Date(Date.now() + 30 * 60 * 60 * 1000) });
  await page.getByTestId('game-infinite-end').click();
  await expect(page.getByTestId('game-result-score')).toHaveText('1,200');
  await expect(page.getByTestId('game-result-stats')).toContainText('+8');
  await expect(page.getByTestId(/^game-result-word-note-/)).toHaveText(
    Array(4).fill('Matched · Review updated'),
  );
  await expect(page.getByTestId('game-result-board-me')).toContainText('Me');
});

test('who had too few words can play after learning some', async ({ page, learnWords }) => {
  await learnWords(3);
  await page.goto('/games/memory-match');
  await page.getByTestId('game-intro-start').click();
  await expect(page.getByTestId('game-not-enough-count')).toHaveText('3 / 4');
  await page.getByTestId('game-not-enough-primary').click();
  await expect(page).toHaveURL(/\/study\/session/);
  await learnWords(4);
  await page.getByRole('button', { name: 'Close' }).click();
  await startRun(page);
  await expect(page.getByTestId('memory-board')).toBeVisible();
});

test('a score whose way to the server is lost counts once', async ({ page, api, learnWords }) => {
  await learnWords(8);
  await page.goto('/games/word-pair-match');
  await matchPair(page, await startRun<PairState>(page));
  // The server hears of the end, but its answer never arrives.
  await page.route('**/settle', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByTestId('exit-confirm-button').click();
  await expect(page.getByTestId('game-result-unsaved')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('exit-confirm-dialog')).toContainText('Leave anyway?');
  await page.getByTestId('exit-cancel-button').click();

  await page.unroute('**/settle');
  await page.getByTestId('game-result-retry').click();
  await expect(page.getByTestId('game-result-score')).toHaveText('600');
  await expect(page.getByTestId('game-result-stats')).toContainText('+2');
  expect(await api.get('/api/leaderboard?type=weekly&limit=1')).toMatchObject({ myTotalXP: 2 });
});

test('a hint asked for without network comes once it is paid for', async ({ page, learnWords }) => {
  await learnWords(8);
  await page.goto('/games/word-pair-match');
  await startRun(page);
  const help = page.getByTestId('game-header-assist');
  await page.route('**/assist', (route) => route.abort());
  await help.click();
  await expect(page.getByTestId('exit-confirm-dialog')).toContainText('Hint not confirmed yet');
  await expect(help).toHaveText('3');
  await page.unroute('**/assist');
  await page.getByTestId('exit-cancel-button').click();
  await expect(page.getByTestId('exit-confirm-dialog')).toBeHidden();
  await expect(help).toHaveText('2');
});

test('a hidden tab costs no game time', async ({ page, learnWords }) => {
  await learnWords(4);
  await page.clock.install();
  await page.goto('/games/memory-match');
  await startRun(page);
  const seconds = page.getByTestId('game-hud');
  await expect(seconds).toContainText('6');
  await page.clock.runFor(2000);
  await expect(seconds).toContainText('4');
  await setHidden(page, true);
  await page.clock.runFor(60_000);
  await setHidden(page, false);
  await expect(page.getByTestId('game-paused-cover')).toContainText('4s');
  await page.getByTestId('game-paused-continue').click();
  await expect(page.getByTestId('game-paused-cover')).toBeHidden();
  await expect(seconds).toContainText('4');
});

test('the browser’s Back asks before it leaves a game', async ({ page }) => {
  await page.goto('/games');
  await page.getByTestId('game-hub-row-consonant-2048').click();
  await startRun(page);
  await expect(page.getByTestId('c2048-board')).toBeVisible();
  await page.goBack();
  await page.getByTestId('exit-cancel-button').click();
  await expect(page.getByTestId('exit-confirm-dialog')).toBeHidden();
  await expect(page.getByTestId('c2048-board')).toBeVisible();
  await page.goBack();
  await page.getByTestId('exit-confirm-button').click();
  await expect(page).toHaveURL(/\/games$/);
  await expect(page.getByTestId('game-hub-row-wordle')).toBeVisible();
});
