// How smooth the games are on a slow phone: frames a second while their tiles move, with the processor slowed four times.
import { tsImport } from 'tsx/esm/api';

const SLOWED = 4;
const MOVES = 3;
const MOVE_MS = 500;

/** What a player presses to make tiles move, and the same for the engine, which tells what the next board looks like. */
const players = {
  'syllable-match': ({ blocks }) => {
    const first = blocks.find(({ status }) => status === 'active');
    const wrong = blocks.find(({ status, wordId }) => status === 'active' && wordId !== first.wordId);
    return [first, wrong].map(({ id }) => ({
      press: `syllable-tile-${id}`,
      action: { type: 'selectBlock', blockId: id },
    }));
  },
  'memory-match': ({ cards }) => {
    const hidden = cards.filter(({ isMatched }) => !isMatched);
    const pair = hidden.filter(({ pairId }) => pairId === hidden[0].pairId);
    return pair.map(({ id }) => ({ press: `memory-card-${id}`, action: { type: 'flipCard', cardId: id } }));
  },
  'word-pair-match': ({ blocks }) => {
    const left = blocks.filter(({ isMatched }) => !isMatched);
    const pair = left.filter(({ pairId }) => pairId === left[0].pairId);
    return pair.map(({ id }) => ({ press: `pair-tile-${id}`, action: { type: 'selectBlock', blockId: id } }));
  },
  'word-triple-match': ({ grid, hintSwap }) => {
    const tileAt = ({ row, col }) => `triple-tile-${grid[row][col].id}`;
    const action = { type: 'swap', ...hintSwap, elapsedMs: 0 };
    return [{ press: tileAt(hintSwap.from) }, { press: tileAt(hintSwap.to), action }];
  },
  'consonant-2048': () => [{ key: 'ArrowLeft' }, { key: 'ArrowDown' }],
};

/** Runs in the page: presses one after another, then counts the frames. */
async function countFrames({ steps, ms }) {
  for (const { press, key } of steps) {
    if (press) document.querySelector(`[data-testid="${press}"]`).click();
    else document.body.dispatchEvent(new KeyboardEvent('keydown', { key, code: key, bubbles: true }));
    // The second press needs to know of the first.
    if (press !== steps.at(-1).press) await new Promise((resolve) => setTimeout(resolve, 100));
  }
  return new Promise((resolve) => {
    let frames = -1;
    let start;
    const step = (now) => {
      start ??= now;
      frames += 1;
      if (now - start >= ms) resolve((frames * 1000) / (now - start));
      else requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  });
}

/** Runs `measure` with the processor slowed, and loading pages without that. */
async function slowed(page, measure) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  const result = await measure();
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return result;
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

async function measureGame(page, gameId, { gameRules, applyAction, runDueSteps }) {
  await page.goto(`/games/${gameId}`);
  const reply = page.waitForResponse('**/api/games/sessions');
  await page.getByTestId('game-intro-start').click();
  const { session, deal } = await (await reply).json();
  const { engine, config } = gameRules(gameId);
  const { difficulty, mode, seed } = session;
  let run = {
    state: engine.init({ deal, config, difficulty: difficulty ?? undefined, mode, seed }),
    steps: [],
  };
  await page.getByTestId(/-board$/).waitFor();
  if (run.state.phase === 'memorizing') {
    while (run.state.phase === 'memorizing') run = applyAction(engine, run, { type: 'tick' }, 0).run;
    await page.getByRole('button', { name: 'Face-down card' }).first().waitFor();
  }
  return slowed(page, async () => {
    const rates = [];
    for (let move = 0; move < MOVES; move += 1) {
      const steps = players[gameId](run.state);
      rates.push(await page.evaluate(countFrames, { steps, ms: MOVE_MS }));
      for (const { action } of steps) if (action) run = applyAction(engine, run, action, 0).run;
      run = runDueSteps(engine, run);
      await page.waitForTimeout(1500);
    }
    return median(rates);
  });
}

/** `frames` by game; `empty` is what the machine can do at best. `page` belongs to somebody who has learned enough words. */
export async function measureGameFrames(page, emptyPageUrl) {
  const load = (file) => tsImport(`../../src/features/games/engines/${file}.ts`, import.meta.url);
  const rules = { ...(await load('gameEngines')), ...(await load('engineRun')) };
  const frames = {};
  for (const gameId of Object.keys(players)) frames[gameId] = await measureGame(page, gameId, rules);
  await page.goto(emptyPageUrl);
  const empty = await slowed(page, () => page.evaluate(countFrames, { steps: [], ms: MOVE_MS }));
  return { frames, empty };
}
