import { z } from 'zod';

import type { GameCard, SettleRequest } from '@/features/gameKit/wireSchemas';
import { getAppState, subscribeAppState } from '@/platform/appState/appState';

import {
  dealGameSession,
  requestGameAssist,
  settleGameSession,
  startGameSession,
  unexpectedGamesError,
} from '../api';
import { applyAction, type EngineRun, runDueSteps } from '../engines/engineRun';
import { gameRules } from '../engines/gameEngines';
import type { AnyGameEngine, GameAction, GameEffect, GameInit, GameSummary } from '../engines/types';
import { createGameClock } from './gameClock';
import { createGameSession } from './gameSession';
import { createSessionFields } from './sessionFields';

jest.mock('@/services/telemetry');
jest.mock('../api');
jest.mock('../engines/gameEngines');
jest.mock('@/platform/appState/appState');

let mockIds = 0;
jest.mock('@/platform/randomBytes/randomUuid', () => ({ randomUuid: () => `id-${++mockIds}` }));

/** Time that passed while the device was too busy for timers. */
let mockStalled = 0;
jest.mock('@/platform/performanceClock/performanceClock', () => ({
  performanceNow: () => performance.now() + mockStalled,
}));

/** A right answer clears a word half a second later; what was answered last is lost when a word goes. */
interface Toy {
  words: string[];
  answered: string | null;
  solved: string[];
  score: number;
  hearts: number;
  hints: number;
  revives: number;
  isInfinite: boolean;
  ended: boolean;
}
type ToyAction = GameAction & { word?: string };

const toyEngine = {
  id: 'word-pair-match',
  actionSchema: z.object({ type: z.enum(['answer', 'miss', 'hint', 'revive', 'enterInfinite', 'giveUp']) }),
  isAnswerAction: (_: Toy, { type }: ToyAction) => type === 'answer' || type === 'miss',
  canApply: () => true,
  init: ({ deal }: GameInit): Toy => ({
    words: wordsOf(deal),
    answered: null,
    solved: [],
    score: 0,
    hearts: 1,
    hints: 0,
    revives: 0,
    isInfinite: false,
    ended: false,
  }),
  reduce(state: Toy, action: ToyAction): { state: Toy; effects: GameEffect[] } {
    const [word] = state.words;
    const next = (changes: Partial<Toy>, ...effects: GameEffect[]) => ({
      state: { ...state, ...changes },
      effects,
    });
    if (state.ended) return next({});
    switch (action.type) {
      case 'answer':
        // Answering again before the word is gone doubles its points: order decides the score.
        if (!word) return next({});
        return next(
          { answered: word, score: state.score + (state.answered ? 20 : 10) },
          { type: 'schedule', afterMs: 500, action: { type: 'clear', word } as GameAction },
        );
      case 'clear': {
        const { word: cleared } = action;
        if (!cleared || !state.words.includes(cleared)) return next({});
        const solved = [...state.solved, cleared];
        return next(
          { words: state.words.filter((one) => one !== cleared), answered: null, solved },
          { type: 'cardResolved', cardId: cleared, outcome: { result: 'solved', assisted: false } },
        );
      }
      case 'miss':
        return next({ hearts: 0 });
      case 'hint':
        return next({ hints: state.hints + 1 });
      case 'revive':
        return next({ hearts: 1, revives: state.revives + 1 });
      case 'enterInfinite':
        return next({ isInfinite: true });
      default:
        return next({ ended: true });
    }
  },
  append: (state: Toy, deal) => ({ ...state, words: [...state.words, ...wordsOf(deal)] }),
  needsDeal: ({ words, ended, hearts }: Toy) => words.length === 0 && !ended && hearts > 0,
  status({ ended, hearts }: Toy) {
    if (ended) return 'ended';
    return hearts > 0 ? 'playing' : 'needs-revive';
  },
  revive: (state) => state,
  summarize: ({ score, solved, hints, revives, isInfinite }: Toy): GameSummary => ({
    score,
    isPerfect: true,
    durationMs: 0,
    mistakes: 0,
    maxCombo: 0,
    cards: solved.map((cardId) => ({ cardId, outcome: { result: 'solved', assisted: false } })),
    items: { hint: hints, revive: revives },
    infiniteUsed: isInfinite,
    won: false,
    stats: {},
  }),
} as AnyGameEngine;

const card = (id: string): GameCard => ({
  id,
  globalWordId: id,
  thai: id,
  translation: id,
  senseOrdinal: 1,
  senseCount: 1,
});
const dealt = (batch: number, ...ids: string[]) => ({ kind: 'cards' as const, batch, cards: ids.map(card) });
function wordsOf(deal: GameInit['deal']): string[] {
  return deal.kind === 'cards' ? deal.cards.map(({ id }) => id) : [];
}

const ok = <Data>(data: Data) => Promise.resolve({ ok: true as const, data });
const offline = () =>
  Promise.resolve({ ok: false as const, error: { kind: 'network' as const, message: 'offline' } });
const expiresAt = '2026-01-01T00:00:00Z';
const usage = { used: 0, limit: 3 };

const api = {
  start: jest.mocked(startGameSession),
  deal: jest.mocked(dealGameSession),
  assist: jest.mocked(requestGameAssist),
  settle: jest.mocked(settleGameSession),
};

function play() {
  const store = createSessionFields();
  const clock = createGameClock();
  const session = createGameSession('word-pair-match', {
    store,
    clock,
    options: () => ({ source: { kind: 'review' } }),
  });
  const close = session.open();
  const phase = () => store.getState().lifecycle.phase;
  return {
    ...session.actions,
    clock,
    close,
    store,
    phase,
    act: (type: string) => session.actions.dispatch({ type }),
  };
}

async function startedGame() {
  const game = play();
  game.start();
  await replies();
  return game;
}

const replies = () => jest.advanceTimersByTimeAsync(0);
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const lastSettle = () => api.settle.mock.lastCall![1];

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  jest.mocked(gameRules).mockReturnValue({ engine: toyEngine, config: {} });
  jest.mocked(unexpectedGamesError).mockReturnValue({ kind: 'unexpected', message: 'odd' });
  const session = {
    id: 's1',
    gameId: 'word-pair-match' as const,
    difficulty: null,
    mode: 'training' as const,
    seed: 1,
    startedAt: expiresAt,
    expiresAt,
    items: { hint: usage, revive: usage, infinite: usage },
  };
  api.start.mockImplementation(() => ok({ kind: 'started', session, deal: dealt(1, 'a', 'b') }));
  api.assist.mockImplementation(() =>
    ok({ items: { hint: { used: 1, limit: 3 } }, mode: 'training', expiresAt }),
  );
  api.settle.mockImplementation((_, { clientScore }) =>
    ok({
      status: 'settled',
      score: clientScore,
      isPersonalBest: false,
      variant: 'std',
      xpEarned: 0,
      cards: [],
      hidden: false,
    }),
  );
});

/** As the server plays a run again. */
function replayedScore({ events }: SettleRequest, ...deals: ReturnType<typeof dealt>[]): number {
  const [first, ...further] = deals;
  let run: EngineRun = {
    state: toyEngine.init({ deal: first, config: {}, mode: 'training', seed: 1 }),
    steps: [],
  };
  const takeWords = () => {
    if (toyEngine.needsDeal(run.state) && further.length > 0) {
      run = { ...run, state: toyEngine.append(run.state, further.shift()!) };
    }
  };
  for (const { t, a } of events) {
    run = runDueSteps(toyEngine, run, t);
    takeWords();
    run = applyAction(toyEngine, run, a as GameAction, t).run;
    takeWords();
  }
  return toyEngine.summarize(runDueSteps(toyEngine, run).state).score;
}

test('a tap overtakes no step that is due, however late the timers are', async () => {
  const { act, settle, phase } = await startedGame();
  act('answer');
  mockStalled += 700;
  act('answer');
  await pass(300);
  settle();
  await replies();
  expect(phase()).toBe('settled');
  const request = lastSettle();
  expect(request.events).toEqual([
    { t: 0, a: { type: 'answer' } },
    { t: 700, a: { type: 'answer' } },
  ]);
  // What still waited at the end counts too.
  expect(request.clientScore).toBe(20);
  expect(replayedScore(request, dealt(1, 'a', 'b'))).toBe(20);
});

test('no game time passes in a dialog, and answers keep their distance', async () => {
  const { act, pause, resume, settle, clock } = await startedGame();
  act('answer');
  await pass(100);
  pause('dialog');
  pause('dialog');
  await pass(60_000);
  act('answer');
  resume('dialog');
  expect(clock.isPaused()).toBe(true);
  resume('dialog');
  await pass(149);
  act('answer');
  await pass(1);
  act('answer');
  settle();
  await replies();
  expect(lastSettle().events.map(({ t }) => t)).toEqual([0, 250]);
});

test('while words are on their way nothing else happens, so that the replay comes out the same', async () => {
  const { act, settle, retryDeal, store, phase } = await startedGame();
  api.deal.mockImplementationOnce(offline);
  for (const _ of ['a', 'b']) {
    act('answer');
    await pass(600);
  }
  expect(store.getState().error?.kind).toBe('network');
  act('answer');
  const words = ok({ deal: dealt(2, 'c', 'd'), expiresAt });
  api.deal.mockReturnValueOnce(pass(200).then(() => words));
  retryDeal();
  retryDeal();
  act('answer');
  await pass(300);
  act('answer');
  settle();
  await replies();
  expect(phase()).toBe('settled');
  expect(api.deal.mock.calls.map(([, { batch }]) => batch)).toEqual([2, 2]);
  expect(lastSettle().events).toHaveLength(3);
  expect(replayedScore(lastSettle(), dealt(1, 'a', 'b'), dealt(2, 'c', 'd'))).toBe(30);
});

test('out of words, the game offers infinite mode once', async () => {
  const { act, enterInfinite, phase, store } = await startedGame();
  api.deal.mockImplementation(() => ok({ deal: null, exhausted: true }));
  for (const _ of ['a', 'b']) {
    act('answer');
    await pass(600);
  }
  expect(phase()).toBe('infinitePrompt');
  api.deal.mockImplementationOnce(() => ok({ deal: dealt(2, 'a'), expiresAt }));
  enterInfinite();
  await replies();
  expect(phase()).toBe('playing');
  act('answer');
  await pass(600);
  expect(phase()).toBe('settled');
  expect(lastSettle().ending).toBe('lost');
  expect(store.getState().lifecycle).toMatchObject({ resolvedCards: 2 });
});

test('infinite mode that a lost connection kept from beginning is none of the run’s', async () => {
  const { act, enterInfinite, settle, phase } = await startedGame();
  api.deal.mockImplementation(() => ok({ deal: null, exhausted: true }));
  for (const _ of ['a', 'b']) {
    act('answer');
    await pass(600);
  }
  api.assist.mockImplementationOnce(offline);
  enterInfinite();
  await replies();
  settle();
  await replies();
  expect(phase()).toBe('settled');
  expect(lastSettle().events.map(({ a }) => (a as GameAction).type)).toEqual(['answer', 'answer']);
});

describe('an item', () => {
  test('whose reply got lost is asked for again by the same id, had once, and keeps the clock still', async () => {
    const { act, requestAssist, retryAssist, settle, store, phase, clock } = await startedGame();
    api.assist.mockImplementationOnce(offline).mockImplementationOnce(offline);
    requestAssist('hint');
    await replies();
    expect(store.getState()).toMatchObject({ assistUnconfirmed: true, state: { hints: 0 } });
    expect(clock.isPaused()).toBe(true);
    await pass(5000);

    settle();
    await replies();
    expect(phase()).toBe('settleFailed');
    expect(api.settle).not.toHaveBeenCalled();

    retryAssist();
    await replies();
    expect(store.getState()).toMatchObject({ assistUnconfirmed: false, state: { hints: 1 } });
    expect(clock.isPaused()).toBe(false);
    expect(new Set(api.assist.mock.calls.map(([, { requestId }]) => requestId)).size).toBe(1);
    act('answer');
  });

  test('that is still open holds the score back, until both get through', async () => {
    const { act, requestAssist, settle, retrySettle, phase, store } = await startedGame();
    act('answer');
    api.assist.mockImplementationOnce(offline).mockImplementationOnce(offline);
    requestAssist('hint');
    await replies();
    settle();
    await replies();
    expect(phase()).toBe('settleFailed');

    retrySettle();
    // The page of a score that wasn't saved has to say why.
    expect(store.getState()).toMatchObject({ lifecycle: { phase: 'settling' }, assistPending: true });
    await replies();
    expect(phase()).toBe('settled');
    // The word was cleared before its time, so the hint comes after that in the replay as well.
    expect(lastSettle().events.map(({ t }) => t)).toEqual([0, 500]);
  });

  test('that the server refuses changes nothing, and the game goes on', async () => {
    const { requestAssist, store, clock } = await startedGame();
    const error = { kind: 'itemLimit' as const, message: 'none left' };
    api.assist.mockResolvedValueOnce({ ok: false, error });
    requestAssist('hint');
    await replies();
    expect(store.getState()).toMatchObject({ error, assistUnconfirmed: false, state: { hints: 0 } });
    expect(clock.isPaused()).toBe(false);
  });

  test('is not asked for beyond its allowance', async () => {
    const { requestAssist, store } = await startedGame();
    store.setState({ items: { hint: { used: 3, limit: 3 } } });
    requestAssist('hint');
    requestAssist('peek');
    store.setState({ items: { hint: { used: 3, limit: -1 } } });
    requestAssist('hint');
    await replies();
    expect(api.assist).toHaveBeenCalledTimes(1);
  });

  test('revives a lost game, which else ends as lost', async () => {
    const { act, revive, endRun, phase } = await startedGame();
    act('miss');
    expect(phase()).toBe('reviving');
    revive();
    await replies();
    expect(phase()).toBe('playing');
    await pass(300);
    act('miss');
    endRun();
    await replies();
    expect(lastSettle().events.map(({ a }) => (a as GameAction).type)).toEqual([
      'miss',
      'revive',
      'miss',
      'giveUp',
    ]);
    expect(lastSettle().ending).toBe('lost');
  });
});

describe('the end', () => {
  test('a score that couldn’t be saved is sent again as it was, then a new run begins', async () => {
    const { act, settle, retrySettle, start, phase, store } = await startedGame();
    act('answer');
    api.settle.mockImplementationOnce(offline);
    settle();
    await pass(4000);
    expect(phase()).toBe('settleFailed');
    retrySettle();
    await replies();
    expect(phase()).toBe('settled');
    expect(store.getState().playedMs).toBe(0);
    expect(api.settle.mock.calls[0]).toEqual(api.settle.mock.calls[1]);

    start();
    await replies();
    expect(phase()).toBe('playing');
    const [first, second] = api.start.mock.calls.map(([{ clientRequestId }]) => clientRequestId);
    expect(second).not.toBe(first);
  });

  test('words that fail to come after it don’t take the way to send the score again', async () => {
    const { act, settle, phase, store } = await startedGame();
    api.deal.mockReturnValueOnce(pass(2000).then(() => Promise.reject(new Error('odd'))));
    for (const _ of ['a', 'b']) {
      act('answer');
      await pass(600);
    }
    api.settle.mockImplementationOnce(offline);
    settle();
    await pass(2000);
    expect(phase()).toBe('settleFailed');
    expect(store.getState().error?.kind).toBe('network');
  });

  test('who leaves before a card is resolved is sent off even when the first try fails', async () => {
    const { exit, phase, store } = await startedGame();
    api.settle.mockImplementationOnce(offline);
    exit();
    await replies();
    expect(phase()).toBe('exiting');
    expect(api.settle).toHaveBeenCalledTimes(2);
    expect(store.getState().result).not.toBeNull();
  });

  test('who leaves later keeps the score', async () => {
    const { act, exit, phase } = await startedGame();
    act('answer');
    exit();
    await replies();
    expect(phase()).toBe('settled');
    expect(lastSettle()).toMatchObject({ ending: 'exited', clientScore: 10 });
  });

  test('a run that begins after the screen has closed is given back', async () => {
    const { start, close } = play();
    start();
    close();
    await replies();
    expect(api.settle).toHaveBeenCalledWith('s1', { events: [], clientScore: 0, ending: 'exited' });
  });

  test('a start that found no run is repeated by the same id', async () => {
    const game = play();
    api.start.mockImplementationOnce(offline);
    for (const _ of [1, 2]) {
      game.start();
      await replies();
    }
    expect(game.phase()).toBe('playing');
    expect(api.start.mock.calls[0]).toEqual(api.start.mock.calls[1]);
  });

  test('a run that is too long to be saved ends in time', async () => {
    const { act, phase } = await startedGame();
    for (let count = 0; count < 15_001; count++) act('hint');
    await replies();
    expect(phase()).toBe('settled');
    expect(lastSettle().events).toHaveLength(15_000);
  });
});

test('a hidden app takes no game time, and a timed game waits for the player', async () => {
  const clock = createGameClock(() => true);
  await pass(100);
  jest.mocked(getAppState).mockReturnValue('active');
  clock.watchApp();
  const [follow] = jest.mocked(subscribeAppState).mock.lastCall!;
  follow('background');
  await pass(10_000);
  follow('active');
  await pass(10_000);
  expect(clock.shown.getState()).toEqual({ paused: true, held: true });
  clock.continueAfterBackground();
  await pass(50);
  expect(clock.now()).toBe(150);
});
