import { randomUUID } from 'node:crypto';

import type {
  DealResponse,
  SettleRequest,
  StartSessionResponse,
} from '../../src/features/gameKit/wireSchemas';
import * as schemas from '../../src/features/gameKit/wireSchemas';
import { applyAction, type EngineRun, runDueSteps } from '../../src/features/games/engines/engineRun';
import { gameRules } from '../../src/features/games/engines/gameEngines';
import type { MemoryState } from '../../src/features/games/engines/memory-match/engine';
import { setNow } from '../clock';
import type { BankWord } from '../content/types';
import { findWord, taughtWords } from '../content/wordBank';
import { leaderboardRoutes } from '../leaderboard/leaderboardRoutes';
import { learnedWords, learnWords } from '../learning/learnedWords';
import { doneToday } from '../learning/learningHours';
import { openTestLearners, type TestLearner, travelTo } from '../learning/testLearners';
import { gameRoutes } from './gameRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app.route('/', gameRoutes(learners.context)).route('/', leaderboardRoutes(learners.context));
  jest.spyOn(console, 'warn').mockImplementation();
});
afterAll(() => learners.close());

const RUNS = '/api/games/sessions';

type Started = Extract<StartSessionResponse, { kind: 'started' }>;

const start = (learner: TestLearner, more: object = {}) =>
  learner('POST', RUNS, { gameId: 'memory-match', clientRequestId: randomUUID(), rulesVersion: 1, ...more });

/** Somebody who has learned the first words of the course. They are due after a day. */
async function learnerWith(count: number, days = 0) {
  return learnerOf(taughtWords.slice(0, count), days);
}

async function learnerOf(words: readonly BankWord[], days = 0) {
  const learner = learners.newLearner();
  await learnWords(
    learners.context,
    learner.id,
    words.map(({ id }) => id),
  );
  const list = (await learner('POST', '/api/word-lists', { name: 'All' })).data;
  const text = words.map(({ thai }) => thai).join('\n');
  await learner('POST', `/api/word-lists/${list.id}/import`, { text, preview: false });
  travelTo(learner, days);
  return learner;
}

/** Finds all pairs of the first board, one a second. */
function playBoard({ session, deal }: Started): SettleRequest {
  const { engine } = gameRules('memory-match');
  const { difficulty, mode, seed } = session;
  let run: EngineRun = {
    state: engine.init({ deal, config: {}, difficulty: difficulty!, mode, seed }),
    steps: [],
  };
  const events: SettleRequest['events'] = [];
  const act = (t: number, a: { type: string; cardId?: string }) => {
    run = applyAction(engine, runDueSteps(engine, run, t), a, t).run;
    events.push({ t, a });
  };
  const { cards, memoryTimeRemaining } = run.state as MemoryState;
  for (let second = 1; second <= memoryTimeRemaining; second++) act(second * 1000, { type: 'tick' });
  for (const pairId of new Set(cards.map((card) => card.pairId))) {
    for (const { id } of cards.filter((card) => card.pairId === pairId)) {
      act(events.at(-1)!.t + 2000, { type: 'flipCard', cardId: id });
    }
  }
  run = runDueSteps(engine, run);
  return { events, clientScore: engine.summarize(run.state).score, ending: 'lost' };
}

/** Starts a run and lets enough time pass to play its first board. */
async function startedRun(learner: TestLearner, more: object = {}) {
  const started = (await start(learner, more)) as unknown as Started;
  setNow(learner.id, new Date(Date.parse(started.session.startedAt) + 60_000));
  const call = (path: string, body: object) => learner('POST', `${RUNS}/${started.session.id}/${path}`, body);
  return { started, call };
}

test('a board that was played counts once, however often it is sent', async () => {
  const learner = await learnerWith(4, 1);
  const { started, call } = await startedRun(learner);
  expect(started).toMatchObject({
    session: { difficulty: 'easy', mode: 'training', items: { revive: { used: 0, limit: 1 } } },
    deal: { kind: 'cards', batch: 1 },
  });
  const run = playBoard(started);
  expect(run.clientScore).toBe(400 + 300 + 500);
  const settled = await call('settle', run);
  expect(schemas.SettleResponseSchema.parse(settled)).toMatchObject({
    status: 'settled',
    score: run.clientScore,
    isPersonalBest: true,
    variant: 'easy',
    xpEarned: 8,
  });
  const notes = ({ cards }: typeof settled) => new Set(cards.map(({ srs }: { srs: string }) => srs));
  expect(notes(settled)).toEqual(new Set(['written']));

  expect(await call('settle', run)).toEqual(settled);
  expect(await doneToday(learners.context, learner.id)).toMatchObject({ xp: 8, reviewed: 4, right: 4 });
  const words = [...(await learnedWords(learners.context, learner.id)).values()];
  expect(words.map(({ meanings }) => Object.values(meanings)[0].step)).toEqual([2, 2, 2, 2]);
  expect(await call('deal', { batch: 2 })).toMatchObject({ status: 409, code: 'GAME_SESSION_CLOSED' });

  const again = await startedRun(learner);
  const settledAgain = await again.call('settle', playBoard(again.started));
  expect(settledAgain).toMatchObject({ isPersonalBest: false, xpEarned: 8 });
  expect(notes(settledAgain)).toEqual(new Set(['skipped_today']));
});

test('a run that nobody played is taken back, one without points was played', async () => {
  const learner = await learnerWith(8);
  const weekOf = async () => (await learner('GET', '/api/games/overview')).games;
  const unplayed = { events: [], clientScore: 0 };
  const left = await startedRun(learner);
  const refunded = await left.call('settle', { ...unplayed, ending: 'exited' });
  expect(refunded).toMatchObject({ status: 'refunded', xpEarned: 0 });
  expect(await weekOf()).toHaveLength(7);
  expect((await weekOf())[1]).toMatchObject({ last: { difficulty: 'easy' }, weeklyBest: null });

  const lost = await startedRun(learner);
  const settled = await lost.call('settle', { ...unplayed, ending: 'lost' });
  expect(settled).toMatchObject({ status: 'settled', score: 0, isPersonalBest: false });
  expect((await weekOf())[1]).toMatchObject({ weeklyBest: 0, weeklyRank: null });
});

test.each<[string, (run: SettleRequest) => object]>([
  ['a raised score', (run) => ({ clientScore: run.clientScore + 50 })],
  [
    'an item that was never bought',
    (run) => ({ events: [{ t: 7000, a: { type: 'peek' } }, ...run.events.slice(6)] }),
  ],
  ['time turned back', ({ events }) => ({ events: events.with(3, { ...events[3], t: 1 }) })],
  [
    'more time than has passed',
    ({ events }) => ({ events: events.with(-1, { ...events.at(-1)!, t: 90_000 }) }),
  ],
  [
    'an action of another game',
    ({ events }) => ({ events: events.with(2, { t: 3000, a: { type: 'move' } }) }),
  ],
])('%s is refused, and the true run still counts', async (_, tamper) => {
  const learner = await learnerWith(4);
  const { started, call } = await startedRun(learner);
  const run = playBoard(started);
  const refused = await call('settle', { ...run, ...tamper(run) });
  expect(refused).toMatchObject({ status: 400, code: 'GAME_RESULT_INVALID' });
  expect(await call('settle', run)).toMatchObject({ status: 'settled' });
});

test('a start that is repeated begins no second run, one with another choice does', async () => {
  const learner = await learnerWith(8);
  const clientRequestId = randomUUID();
  const first = await start(learner, { clientRequestId });
  expect(await start(learner, { clientRequestId })).toEqual(first);
  const other = await start(learner, { clientRequestId, difficulty: 'medium' });
  expect(other.session).toMatchObject({ id: first.session.id, difficulty: 'medium' });
  expect(other.session.seed).not.toBe(first.session.seed);
  expect(await start(learner, { rulesVersion: 2 })).toMatchObject({ code: 'GAME_CLIENT_OUTDATED' });
});

test('each further batch brings new words until none are left, then infinite mode repeats them', async () => {
  const learner = await learnerWith(30, 1);
  const { started, call } = await startedRun(learner);
  const idsOf = (reply: { deal: unknown }) =>
    (reply.deal as Extract<Started['deal'], { kind: 'cards' }>).cards.map(({ id }) => id);
  const second = await call('deal', { batch: 2 });
  expect(await call('deal', { batch: 2 })).toMatchObject({ deal: second.deal });
  expect(new Set([...idsOf(started), ...idsOf(second as DealResponse)]).size).toBeGreaterThan(24);
  const none = await call('deal', { batch: 3 });
  expect(none).toMatchObject({ deal: null, exhausted: true });
  const infinite = { requestId: randomUUID(), kind: 'infinite' };
  expect(await call('assist', infinite)).toMatchObject({ mode: 'infinite' });
  expect(idsOf((await call('deal', { batch: 3 })) as DealResponse)).toHaveLength(24);
});

test('a run from a unit has its own words, and of those that it borrows only learned ones', async () => {
  const learner = await learnerOf([findWord('ข้าว')!]);
  const source = { kind: 'unit', unitId: 'LEVEL_0_UNIT_3' };
  const { deal } = await start(learner, { source, difficulty: 'expert' });
  const dealt = deal.cards.map(({ thai }: { thai: string }) => thai);
  expect(dealt.length).toBeGreaterThan(10);
  expect(dealt).toContain('ข้าว');
  expect(dealt).not.toContain('ไหม');
});

test('phrases that no tile has room for come last', async () => {
  const phrases = ['ยินดีที่ได้รู้จัก', 'สุขสันต์วันเกิด', 'แล้วเจอกัน'];
  const short = ['กิน', 'น้ำ', 'ดี', 'ไป', 'รัก', 'ขอบคุณ'];
  const learner = await learnerOf([...phrases, ...short].map((thai) => findWord(thai)!));
  const { started, call } = await startedRun(learner, { gameId: 'word-triple-match' });
  const textsOf = ({ deal }: Pick<Started, 'deal'>) =>
    (deal as { cards: { thai: string }[] }).cards.map(({ thai }) => thai).toSorted();
  expect(textsOf(started)).toEqual(short.toSorted());
  expect(textsOf((await call('deal', { batch: 2 })) as unknown as Started)).toEqual(phrases.toSorted());
});

test('an item is counted once a request, and the sound of a word once a word', async () => {
  const learner = await learnerWith(20);
  const { started, call } = await startedRun(learner, { gameId: 'wordle' });
  const [first, second] = (started.deal as { cards: { id: string }[] }).cards;
  const use = (kind: string, cardId?: string, requestId = randomUUID()) =>
    call('assist', { requestId, kind, cardId });
  const requestId = randomUUID();
  await use('audio', first.id, requestId);
  await use('audio', first.id, requestId);
  await use('audio', first.id);
  expect((await use('audio', second.id)).items).toMatchObject({
    audio: { used: 2, limit: 5 },
    ipa: { used: 0, limit: 5 },
    skip: { used: 0, limit: 3 },
  });
  for (let count = 0; count < 3; count++) await use('reveal');
  expect(await use('eliminate')).toMatchObject({ code: 'GAME_ITEM_LIMIT' });
  expect(await use('audio', first.id)).toMatchObject({ status: 200 });
  expect(await use('peek')).toMatchObject({ code: 'GAME_ITEM_LIMIT' });
});

test('runs belong to one learner, and lapse a day after their last call', async () => {
  const learner = await learnerWith(8);
  const { started, call } = await startedRun(learner);
  const path = `${RUNS}/${started.session.id}/deal`;
  expect(await learners.newLearner()('POST', path, { batch: 1 })).toMatchObject({
    code: 'GAME_SESSION_NOT_FOUND',
  });
  const after = (hours: number) =>
    setNow(learner.id, new Date(Date.parse(started.session.startedAt) + hours * 3_600_000));
  after(23);
  expect(await call('deal', { batch: 1 })).toMatchObject({ deal: started.deal });
  after(46);
  expect(await call('deal', { batch: 1 })).toMatchObject({ deal: started.deal });
  after(71);
  expect(await call('deal', { batch: 1 })).toMatchObject({ code: 'GAME_SESSION_EXPIRED' });
});

test('what is kept of runs stays small, however many are begun or dealt', async () => {
  const learner = await learnerWith(8);
  const begin = async () => (await start(learner, { gameId: 'consonant-2048' })).session.id;
  const first = await begin();
  for (let count = 0; count < 100; count++) await begin();
  expect(await learner('POST', `${RUNS}/${first}/deal`, { batch: 1 })).toMatchObject({ status: 404 });
  const { documents } = learners.context.database;
  expect(await documents.listIds(learner.id, 'game-run')).toHaveLength(100);

  const { started, call } = await startedRun(learner, { mode: 'infinite' });
  await documents.update(
    learner.id,
    'game-run',
    (run) => run && { ...run, deals: Array(500).fill(started.deal) },
    started.session.id,
  );
  expect(await call('deal', { batch: 501 })).toMatchObject({ deal: null, exhausted: true });
});

test('while a long run is checked, its player waits with the next one, and nobody else does', async () => {
  const [player, other] = [await learnerWith(8), await learnerWith(8)];
  const swap = { type: 'swap', from: { row: 0, col: 0 }, to: { row: 0, col: 1 }, elapsedMs: 0 };
  const done: string[] = [];
  const settle = async (name: string, learner: TestLearner, actions: number) => {
    const { call } = await startedRun(learner, { gameId: 'word-triple-match' });
    const events = Array(actions).fill({ t: 0, a: swap });
    return () => call('settle', { events, clientScore: 1, ending: 'lost' }).then(() => done.push(name));
  };
  const runs = [
    await settle('long', player, 3000),
    await settle('short', player, 1),
    await settle('other', other, 1),
  ];
  await Promise.all(runs.map((run) => run()));
  expect(done).toEqual(['other', 'long', 'short']);
});

test('who has too few words hears why', async () => {
  const newcomer = learners.newLearner();
  expect(await start(newcomer)).toMatchObject({
    kind: 'empty',
    empty: { emptyReason: 'no_learned_words', playableCount: 0, minRequired: 4 },
  });
  expect(await start(newcomer, { gameId: 'consonant-2048' })).toMatchObject({ kind: 'started' });

  const learner = await learnerWith(5);
  const tooFew = { emptyReason: 'not_enough_learned_words', learnedCount: 5, playableCount: 5 };
  expect(await start(learner, { gameId: 'word-triple-match' })).toMatchObject({
    empty: { ...tooFew, minRequired: 6 },
  });
  const { data } = await learner('POST', '/api/word-lists', { name: 'Empty', inputLocale: 'en' });
  await learner('PUT', '/api/study/current-word-list', { wordListId: data.id });
  expect(await start(learner)).toMatchObject({
    empty: { emptyReason: 'current_list_no_learned', wordListName: 'Empty' },
  });
  // พบ and เจอ both read "to meet; to find", and "after" is right for หลัง, too: one of them would be a trap.
  const alike = await learnerOf(['พบ', 'เจอ', 'หลัง', 'หลังจาก', 'น้ำ'].map((thai) => findWord(thai)!));
  expect(await start(alike)).toMatchObject({ empty: { learnedCount: 5, playableCount: 3 } });

  // A unit has its own words, learned or not.
  const source = { kind: 'unit', unitId: 'LEVEL_0_UNIT_1' };
  expect(await start(learner, { source })).toMatchObject({ kind: 'started' });
  expect(await start(learner, { source, gameId: 'syllable-match' })).toMatchObject({
    empty: { emptyReason: 'not_enough_learned_words' },
  });
});

test('the boards of a week fill several pages, and a run moves the learner up', async () => {
  const learner = await learnerWith(4);
  const board = async (query: string) =>
    schemas.GameLeaderboardResponseSchema.parse(
      await learner('GET', `/api/games/leaderboard?gameId=memory-match&${query}`),
    );
  const first = await board('type=weekly');
  expect(first).toMatchObject({
    variant: 'easy',
    periodStart: '2030-02-24T00:00:00.000Z',
    myRank: null,
    nextOffset: 50,
  });
  const second = await board('type=weekly&offset=50');
  const scores = [...first.entries, ...second.entries].map(({ score }) => score);
  expect(scores).toEqual(scores.toSorted((a, b) => b - a));
  expect(second.entries[0].rank).toBe(51);

  const { started, call } = await startedRun(learner);
  await call('settle', playBoard(started));
  for (const type of ['daily', 'weekly', 'all']) {
    const { myRank, myBestScore, totalPlayers } = await board(`type=${type}&limit=1`);
    expect(myBestScore).toBe(1200);
    expect(myRank).toBeLessThan(totalPlayers);
  }
  const { games } = await learner('GET', '/api/games/overview');
  const { myRank } = await board('type=weekly');
  expect(games[1]).toMatchObject({ weeklyBest: 1200, weeklyRank: myRank });
  travelTo(learner, 7);
  expect(await board('type=weekly')).toMatchObject({ myRank: null, myBestScore: null });
  expect(await board('type=all')).toMatchObject({ myBestScore: 1200 });
  expect(await learner('GET', '/api/games/leaderboard?gameId=wordle&variant=easy')).toMatchObject({
    status: 400,
  });
});
