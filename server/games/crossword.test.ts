import { createRng, shuffleArray } from '../../src/features/gameKit/seededRandom';
import type { GameCard } from '../../src/features/gameKit/wireSchemas';
import { engine } from '../../src/features/games/engines/crossword/engine';
import { isSpellableWord } from '../../src/features/games/engines/spelling/cells';
import { taughtWords } from '../content/wordBank';
import { makeCrossword } from './crossword';

const cards = taughtWords
  .filter(({ thai }) => isSpellableWord(thai, { minChars: 2, maxChars: 10 }))
  .map(({ id, thai, senses }): GameCard => {
    return { id, globalWordId: id, thai, translation: senses[0].en, senseOrdinal: 1, senseCount: 1 };
  });

test.each([
  [1, 0],
  [5, 1],
  [12, 4],
  [40, 5],
])('boards of %i words can be typed to their end, and have %i crossings or more', (count, least) => {
  let crossings = 0;
  for (let seed = 1; seed <= 20; seed++) {
    const puzzle = makeCrossword(shuffleArray(cards, createRng(seed)).slice(0, count));
    expect(Math.max(puzzle.rows, puzzle.cols)).toBeLessThanOrEqual(10);
    let state = engine.init({
      deal: { kind: 'crossword', batch: 1, puzzle },
      config: {},
      mode: 'training',
      seed,
    });
    const act = (action: Parameters<typeof engine.reduce>[1]) => (state = engine.reduce(state, action).state);
    const isCrossing = ({ across, down }: (typeof state.cells)[string]) =>
      across !== undefined && down !== undefined;
    crossings += Object.values(state.cells).filter(isCrossing).length;
    for (const [entry, { answer }] of puzzle.entries.entries()) {
      act({ type: 'selectEntry', entry, atMs: 0 });
      for (const _ of answer) {
        if (state.solved[entry]) break;
        act({ type: 'typeChar', char: answer[state.selected.position], atMs: 0 });
      }
    }
    expect(engine.needsDeal(state)).toBe(true);
    expect(engine.summarize(state)).toMatchObject({ isPerfect: true, mistakes: 0 });
  }
  expect(crossings / 20).toBeGreaterThanOrEqual(least);
});
