/** Whole runs of each game as the app plays them, taps and late timers by chance, replayed by the server. */
import { taughtWords } from '../../../server/content/wordBank';
import { consonantDeal } from '../../../server/games/dealConsonants';
import { nextDeal } from '../../../server/games/dealWords';
import { newLedger, spendItem } from '../../../server/games/items';
import { replay } from '../../../server/games/replay';
import type { StoredRun } from '../../../server/games/runs';
import type { WordPool } from '../../../server/games/wordPool';
import { getGameMeta } from '../gameKit/gameRegistry';
import { createRng, type Random } from '../gameKit/seededRandom';
import type { GameId, ItemKind } from '../gameKit/vocabulary';
import { dealGameSession, requestGameAssist, settleGameSession, startGameSession } from './api';
import { DIRECTIONS } from './engines/consonant-2048/engine';
import type { CrosswordSession } from './engines/crossword/session';
import { GAME_ENGINES } from './engines/gameEngines';
import type { MemoryState } from './engines/memory-match/engine';
import type { SyllableState } from './engines/syllable-match/engine';
import type { GameAction } from './engines/types';
import type { PairState } from './engines/word-pair-match/engine';
import type { TripleState } from './engines/word-triple-match/engine';
import type { WordleSession } from './engines/wordle/session';
import { createGameClock } from './session/gameClock';
import { createGameSession } from './session/gameSession';
import { createSessionFields } from './session/sessionFields';

// Six whole games take their time on a busy machine.
jest.setTimeout(60_000);
jest.mock('@/services/telemetry');
jest.mock('./api');
jest.mock('@/platform/appState/appState');

let mockIds = 0;
jest.mock('@/platform/randomBytes/randomUuid', () => ({ randomUuid: () => `id-${++mockIds}` }));

/** Time that passed while the device was too busy for timers. */
let mockStalled = 0;
jest.mock('@/platform/performanceClock/performanceClock', () => ({
  performanceNow: () => performance.now() + mockStalled,
}));

const ok = <Data>(data: Data) => Promise.resolve({ ok: true as const, data });
const oneOf = <Item>(items: readonly Item[], random: Random) => items[Math.floor(random() * items.length)];

type Tap = GameAction & Record<string, unknown>;

/** What somebody who knows most answers does next. */
const PLAYERS: Partial<Record<GameId, (state: never, random: Random) => Tap>> = {
  'syllable-match'({ blocks, selected }: SyllableState, random) {
    const last = blocks.find(({ id }) => id === selected.at(-1));
    const isNext = (block: (typeof blocks)[number]) =>
      last ? block.wordId === last.wordId && block.position === last.position + 1 : block.position === 0;
    const block = (random() < 0.95 && blocks.find(isNext)) || oneOf(blocks, random);
    return { type: 'selectBlock', blockId: block?.id ?? 'none' };
  },
  'memory-match'({ phase, cards, flipped }: MemoryState, random) {
    if (phase === 'memorizing') return { type: 'tick' };
    const first = cards.find(({ id }) => id === flipped[0]);
    const partner = cards.find((card) => card.pairId === first?.pairId && card !== first);
    return { type: 'flipCard', cardId: ((random() < 0.9 && partner) || oneOf(cards, random)).id };
  },
  'word-pair-match'({ blocks, selectedIds }: PairState, random) {
    const first = blocks.find(({ id }) => id === selectedIds[0]);
    const partner = blocks.find((block) => block.pairId === first?.pairId && block !== first);
    return { type: 'selectBlock', blockId: ((random() < 0.9 && partner) || oneOf(blocks, random)).id };
  },
  'word-triple-match'({ hintSwap }: TripleState, random) {
    const from = { row: Math.floor(random() * 8), col: Math.floor(random() * 6) };
    const anySwap = { from, to: { ...from, col: from.col + 1 } };
    return { type: 'swap', ...((random() < 0.8 && hintSwap) || anySwap), elapsedMs: 0 };
  },
  'consonant-2048': (_state, random) => ({ type: 'move', dir: oneOf(DIRECTIONS, random) }),
  wordle({ word, results, index }: WordleSession, random) {
    if (results.length > index) return { type: 'nextWord' };
    const place = word.current.indexOf(null);
    if (place < 0) return { type: 'submitRow' };
    return { type: 'typeChar', char: random() < 0.93 ? word.answer[place] : 'ก' };
  },
  crossword({ puzzle, selected: { entry, position } }: CrosswordSession, random) {
    const char = random() < 0.97 ? puzzle.entries[entry].answer[position] : 'ก';
    return random() < 0.05 ? { type: 'backspace', atMs: 0 } : { type: 'typeChar', char, atMs: 0 };
  },
};

/** The sound of a word is paid for once. */
function spelledCard({ word, puzzle, selected }: Partial<WordleSession & CrosswordSession>) {
  return word?.card.id ?? (selected && puzzle?.entries[selected.entry].id);
}

/** A learner who has learned 60 words, a dozen of them due. */
function wordPool(random: Random): WordPool {
  const from = Math.floor(random() * 1000);
  const cards = taughtWords.slice(from, from + 60).map(({ id: wordId }) => {
    return { wordId, key: `${wordId}-1`, step: 1, isFurtherSense: false };
  });
  const learner = { own: new Map(), canRead: () => true } as unknown as WordPool['learner'];
  return {
    learner,
    first: cards.slice(0, 12),
    others: cards.slice(12),
    wordCount: 60,
    whyTooFew: 'no_due_words',
  };
}

/** The server, without its database. */
function serve(gameId: GameId, seed: number, random: Random) {
  const pool = wordPool(random);
  const session = {
    id: 'run',
    gameId,
    difficulty: getGameMeta(gameId).difficulties[0] ?? null,
    mode: 'training' as const,
    seed,
    startedAt: '',
    expiresAt: '',
    items: newLedger(gameId),
  };
  let run: StoredRun = {
    session,
    source: { kind: 'review' },
    language: 'en',
    deals: [],
    paidRequests: [],
    paidCards: [],
  };
  const deal = () => {
    const next =
      gameId === 'consonant-2048'
        ? consonantDeal(new Map())
        : nextDeal({ run, pool, server: 'http://localhost' });
    if (next) run = { ...run, deals: [...run.deals, next] };
    return next;
  };
  jest.mocked(startGameSession).mockImplementation(() => ok({ kind: 'started', session, deal: deal()! }));
  jest.mocked(dealGameSession).mockImplementation((_, { batch }) => {
    const next = run.deals[batch - 1] ?? deal();
    return ok(next ? { deal: next, expiresAt: '' } : { deal: null, exhausted: true });
  });
  jest.mocked(requestGameAssist).mockImplementation((_, request) => {
    run = spendItem(run, request)!;
    return ok({ items: run.session.items, mode: run.session.mode, expiresAt: '' });
  });
  jest.mocked(settleGameSession).mockImplementation(() => new Promise(() => {}));
  return () => run;
}

async function playToTheEnd(gameId: GameId, seed: number) {
  const random = createRng(seed);
  const run = serve(gameId, seed, random);
  const store = createSessionFields();
  const { actions, open } = createGameSession(gameId, {
    store,
    clock: createGameClock(),
    options: () => ({ source: { kind: 'review' }, settlesOnBoard: gameId === 'wordle' }),
  });
  const close = open();
  const items = (Object.keys(newLedger(gameId)) as ItemKind[]).filter((kind) => kind !== 'revive');
  actions.start();
  await jest.advanceTimersByTimeAsync(0);
  for (let taps = 0; taps < 400 && !jest.mocked(settleGameSession).mock.lastCall; taps++) {
    const { lifecycle, state, runOver } = store.getState();
    if (runOver) actions.settle();
    else if (lifecycle.phase === 'reviving') {
      if (random() < 0.7) actions.revive();
      else actions.endRun();
    } else if (lifecycle.phase === 'infinitePrompt') actions.enterInfinite();
    else if (random() < 0.03 && items.length > 0) {
      actions.requestAssist(oneOf(items, random), spelledCard(state as never));
    } else actions.dispatch(PLAYERS[gameId]!(state as never, random));
    // Timers come late, or several at once.
    if (random() < 0.3) mockStalled += random() * 700;
    await jest.advanceTimersByTimeAsync(random() * 500);
  }
  actions.exit();
  await jest.advanceTimersByTimeAsync(0);
  close();
  return { run: run(), settled: jest.mocked(settleGameSession).mock.lastCall![1] };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
});
afterEach(() => jest.useRealTimers());

test.each(Object.keys(GAME_ENGINES) as GameId[])('%s comes out the same', async (gameId) => {
  for (let seed = 1; seed <= 6; seed++) {
    jest.mocked(settleGameSession).mockClear();
    const { run, settled } = await playToTheEnd(gameId, seed);
    const { session, deals, dealsBeforeInfinite } = run;
    const start = { difficulty: session.difficulty ?? undefined, mode: 'training', seed } as const;
    const { events, clientScore } = settled;
    const { summary } = await replay({ gameId, start, deals, dealsBeforeInfinite, events });
    expect(summary.score).toBe(clientScore);
  }
});
