import type { CrosswordPuzzle, StartSessionResponse } from '../src/features/gameKit/wireSchemas';
import { cellKeysOf } from '../src/features/games/engines/crossword/grid';
import { keyForChar } from '../src/ui/thai/kedmanee';
import { expect, type Page, test } from './support';

async function type(page: Page, char: string) {
  const { code, shift } = keyForChar(char)!;
  await page.keyboard.press(shift ? `Shift+${code}` : code);
}

/** As the cursor goes. */
const inClueOrder = ({ entries }: CrosswordPuzzle) =>
  ['across', 'down'].flatMap((direction) =>
    entries.filter((entry) => entry.direction === direction).sort((a, b) => a.number - b.number),
  );

async function solve(page: Page, puzzle: CrosswordPuzzle) {
  const filled = new Set<string>();
  for (const entry of inClueOrder(puzzle)) {
    // An answer right after the last one is taken for a slip of the finger.
    await page.clock.runFor(300);
    for (const [index, key] of cellKeysOf(entry).entries()) {
      if (!filled.has(key)) await type(page, entry.answer[index]);
      filled.add(key);
    }
  }
}

test('a crossword is played by keys, and goes on when the next board was late', async ({
  page,
  api,
  learnWords,
  faults,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(27);
  await page.clock.install();
  await page.goto('/games/crossword');
  const started = page.waitForResponse('**/api/games/sessions');
  await page.getByTestId('game-intro-start').click();
  const { deal } = (await (await started).json()) as Extract<StartSessionResponse, { kind: 'started' }>;
  if (deal.kind !== 'crossword') throw new Error(`a crossword began with ${deal.kind}`);
  await expect(page.getByTestId('crossword-grid')).toBeVisible();
  await page.keyboard.press('Space');
  await expect(page.getByRole('button', { name: /, filled/ })).toHaveCount(0);

  const [first] = inClueOrder(deal.puzzle);
  for (const _cell of first.answer) await type(page, 'ฃ');
  await expect(page.getByText('4 / 5')).toBeVisible();
  for (const _cell of first.answer) await page.keyboard.press('Backspace');

  await faults.add({ path: '/api/games/sessions/*/deal', status: 503, always: true });
  await solve(page, deal.puzzle);
  await expect(page.getByText("The next words didn't load")).toBeVisible();
  await faults.clear();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Board 2')).toBeVisible();
  await expect(page.getByText('4 / 5')).toBeVisible();
});
