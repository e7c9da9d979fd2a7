/**
 * Plays runs of one game, one after another. The server plays each run again from its events, so what changed the game
 * is recorded with its exact time, and nothing else. In the replay further words come the moment the engine asks for
 * them; here they take a while, and until they are there nothing else may happen in the game.
 */
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId, ItemKind } from '@/features/gameKit/vocabulary';
import {
  type DealResponse,
  MAX_EVENTS,
  type SettleEnding,
  type SettleResponse,
  type StartSessionResponse,
} from '@/features/gameKit/wireSchemas';
import { randomUuid } from '@/platform/randomBytes/randomUuid';
import { isSameJson } from '@/platform/sameJson';
import {
  appLogger,
  trackGameRoundEnded,
  trackGameSessionExited,
  trackGameSessionStarted,
} from '@/services/telemetry';

import {
  dealGameSession,
  type GamesApiResult,
  settleGameSession,
  startGameSession,
  unexpectedGamesError,
} from '../api';
import { isEndedCard } from '../engines/cards';
import { applyAction, type EngineRun, takeDueStep } from '../engines/engineRun';
import { gameRules } from '../engines/gameEngines';
import type { GameAction, GameEffect, GameEvent } from '../engines/types';
import { assistAction, tryAssist } from './assistRules';
import { createGameAssists } from './gameAssists';
import { ANSWER_GAP_MS, type GameClock, withEventTimes } from './gameClock';
import { sendLifecycle, type SessionStore } from './sessionFields';
import { refundAbandonedStart, settleUnattended } from './settleUnattended';
import type { GameSessionActions, GameSessionOptions } from './types';

interface Run {
  sessionId: string;
  /** On the game clock. */
  startedAt: number;
  engine: EngineRun;
  events: GameEvent[];
  lastEventAt: number;
  lastAnswerAt: number;
  /** The engine's own steps were run up to here, ahead of their time when the run was to be settled. */
  ranUntil: number;
  /** Of the words that were dealt last. */
  batch: number;
  /** Asked for ahead of need. */
  nextDeal: { batch: number; reply: Promise<GamesApiResult<DealResponse>> } | null;
  isDealing: boolean;
  /** The server has no further words, unless infinite mode begins. */
  isExhausted: boolean;
  resolvedCards: Set<string>;
  isSettling: boolean;
  isSettled: boolean;
  lastEnding: SettleEnding;
  isExitReported: boolean;
}

type Started = Extract<StartSessionResponse, { kind: 'started' }>;

interface SessionHost {
  store: SessionStore;
  clock: GameClock;
  /** As the screen has them at this moment. */
  options: () => GameSessionOptions;
}

export function createGameSession(gameId: GameId, { store, clock, options }: SessionHost) {
  const { engine, config, hasPlayed, shouldPrefetchNextBoard } = gameRules(gameId);
  const { rulesVersion, hasInfinite } = getGameMeta(gameId);
  const analytics = { game: gameId, surface: 'native' };
  let run: Run | null = null;
  /** The same until a run is saved, so that a start whose reply got lost begins no second run. */
  let clientRequestId: string | null = null;
  let isStarting = false;
  let isClosed = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const phase = () => store.getState().lifecycle.phase;
  const send = sendLifecycle.bind(null, store);

  function currentRun(missing: '会话' | '局面' = '会话'): Run {
    if (!run) throw new Error(`${gameId} 这一局还没有${missing}`);
    return run;
  }

  const gameTime = (one: Run) => clock.now() - one.startedAt;
  /** As events have it: in the replay they come behind every step that came before them here. */
  const eventTime = (one: Run) => Math.max(one.ranUntil, Math.round(gameTime(one)));
  const awaitsWords = (one: Run) => !one.isExhausted && engine.needsDeal(one.engine.state);
  const isFull = (one: Run) => one.events.length >= MAX_EVENTS;
  const summaryEnding = (one: Run) => (engine.summarize(one.engine.state).won ? 'completed' : 'lost');

  const assists = createGameAssists({
    gameId,
    store,
    clock,
    sessionId: () => currentRun().sessionId,
    dryRun(kind) {
      const one = currentRun('局面');
      const now = eventTime(one);
      catchUp(one, now);
      const action = withEventTimes(gameId, assistAction(gameId, kind), now, one.lastEventAt);
      return tryAssist(engine, one.engine.state, kind, action);
    },
    apply: (kind) => play(currentRun(), assistAction(gameId, kind)),
  });

  // The engine

  function perform(effects: GameEffect[]): void {
    for (const effect of effects) {
      if (effect.type !== 'cardResolved') continue;
      const { result, ...details } = effect.outcome;
      trackGameRoundEnded({ ...analytics, outcome: result, ...details });
    }
    if (effects.length > 0) options().onEffects?.(effects);
  }

  function countResolved(one: Run): void {
    for (const card of engine.summarize(one.engine.state).cards) {
      if (!isEndedCard(card) || one.resolvedCards.has(card.cardId)) continue;
      one.resolvedCards.add(card.cardId);
      send({ type: 'cardResolved' });
    }
  }

  /** One step, of the player or of the engine itself. `onChange` comes before anyone hears of its effects. */
  function step(one: Run, action: GameAction, at: number, onChange?: () => void): void {
    const before = one.engine.state;
    const { run: after, effects } = applyAction(engine, one.engine, action, at);
    const hasChanged = !isSameJson(after.state, before);
    one.engine = hasChanged ? after : { ...after, state: before };
    if (hasChanged) {
      onChange?.();
      store.setState({ state: after.state });
      countResolved(one);
      if (hasPlayed && !hasPlayed(before) && hasPlayed(after.state)) send({ type: 'cardResolved' });
      prefetchBoard(one);
    }
    perform(effects);
  }

  function followUp(one: Run): void {
    const status = engine.status(one.engine.state);
    if (status === 'needs-revive') send({ type: 'needsRevive' });
    if (awaitsWords(one)) void deal(one);
    else if (status === 'ended') endGame(one);
  }

  /** Runs the engine's own steps that are due by then, each at the time for which it was set. */
  function catchUp(one: Run, until: number): void {
    while (!awaitsWords(one)) {
      const due = takeDueStep(one.engine, until);
      if (!due) return;
      one.engine = due.rest;
      step(one, due.step.action, due.step.dueAt);
      followUp(one);
    }
  }

  /** Whatever still waits, before a run is settled. */
  function flush(one: Run): void {
    clearTimeout(timer);
    for (let due = takeDueStep(one.engine, Infinity); due; due = takeDueStep(one.engine, Infinity)) {
      one.engine = due.rest;
      one.ranUntil = due.step.dueAt;
      step(one, due.step.action, due.step.dueAt);
    }
  }

  function runDueSteps(): void {
    clearTimeout(timer);
    if (!run || isClosed || clock.isPaused()) return;
    catchUp(run, gameTime(run));
    const { steps } = run.engine;
    if (steps.length === 0 || clock.isPaused() || awaitsWords(run)) return;
    const next = Math.min(...steps.map(({ dueAt }) => dueAt));
    timer = setTimeout(runDueSteps, Math.max(0, next - gameTime(run)));
  }

  clock.shown.subscribe((now, before) => {
    if (now.paused !== before.paused) runDueSteps();
  });

  /** What the player does, or has paid for. */
  function play(one: Run, action: GameAction): void {
    const now = eventTime(one);
    catchUp(one, now);
    if (one.isSettling || awaitsWords(one)) return;
    const timed = withEventTimes(gameId, action, now, one.lastEventAt);
    const isAnswer = engine.isAnswerAction(one.engine.state, timed);
    if (isAnswer && now - one.lastAnswerAt < ANSWER_GAP_MS[gameId]) return;
    step(one, timed, now, () => {
      one.events.push({ t: now, a: timed });
      one.lastEventAt = now;
      if (isAnswer) one.lastAnswerAt = now;
      if (action.type === 'enterInfinite') one.isExhausted = false;
    });
    followUp(one);
    if (isFull(one)) settleAfterAssists(summaryEnding(one));
    else runDueSteps();
  }

  // Starting

  async function start(): Promise<void> {
    if (isStarting) return;
    isStarting = true;
    send({ type: 'start' });
    clientRequestId ??= randomUuid();
    store.setState({ error: null, empty: null });
    const { difficulty, mode = 'training', source } = options();
    try {
      const reply = await startGameSession({
        gameId,
        clientRequestId,
        rulesVersion,
        ...(difficulty && { difficulty }),
        mode,
        source,
      }).finally(() => (isStarting = false));
      if (isClosed) {
        if (reply.ok && reply.data.kind === 'started') {
          void refundAbandonedStart(gameId, reply.data.session.id);
        }
      } else if (!reply.ok) {
        store.setState({ error: reply.error });
        send({ type: 'startFailed', message: reply.error.message });
      } else if (reply.data.kind === 'empty') {
        store.setState({ empty: reply.data.empty });
        send({ type: 'empty' });
      } else begin(reply.data);
    } catch (failure) {
      const error = unexpectedGamesError(failure, 'game-start', { gameId, sourceKind: source.kind });
      store.setState({ error });
      send({ type: 'startFailed', message: error.message });
    }
  }

  function begin({ session, deal: firstDeal }: Started): void {
    const { id: sessionId, difficulty, mode, seed, items } = session;
    const state = engine.init({ deal: firstDeal, config, difficulty: difficulty ?? undefined, mode, seed });
    clearTimeout(timer);
    assists.reset();
    clock.continueAfterBackground();
    run = {
      sessionId,
      startedAt: clock.now(),
      engine: { state, steps: [] },
      events: [],
      lastEventAt: 0,
      lastAnswerAt: -Infinity,
      ranUntil: 0,
      batch: 1,
      nextDeal: null,
      isDealing: false,
      isExhausted: false,
      resolvedCards: new Set(),
      isSettling: false,
      isSettled: false,
      lastEnding: 'exited',
      isExitReported: false,
    };
    store.setState({ state, items, result: null, playedMs: null, runOver: false });
    send({ type: 'started', sessionId });
    trackGameSessionStarted(analytics);
    if (engine.status(state) === 'needs-revive') send({ type: 'needsRevive' });
  }

  // Further words

  function prefetchBoard(one: Run): void {
    if (!shouldPrefetchNextBoard?.(one.engine.state)) return;
    const batch = one.batch + 1;
    if (one.nextDeal?.batch === batch) return;
    const reply = dealGameSession(one.sessionId, { batch });
    // Whoever needs the words hears of a failure then.
    reply.catch(() => {});
    one.nextDeal = { batch, reply };
  }

  async function deal(one: Run): Promise<void> {
    if (one.isDealing) return;
    one.isDealing = true;
    store.setState({ error: null });
    const pausesClock = gameId === 'crossword';
    if (pausesClock) clock.pause('dialog');
    const batch = one.batch + 1;
    const ahead = one.nextDeal;
    one.nextDeal = null;
    const request = ahead?.batch === batch ? ahead.reply : dealGameSession(one.sessionId, { batch });
    /** The player may have ended the run meanwhile. */
    const isAwaited = () => one === run && phase() === 'playing';
    try {
      const reply = await request.finally(() => {
        one.isDealing = false;
        if (pausesClock) clock.resume('dialog');
      });
      if (!isAwaited()) return;
      if (reply.ok) takeWords(one, batch, reply.data);
      else store.setState({ error: reply.error });
    } catch (failure) {
      if (!isAwaited()) return;
      const context = { gameId, sessionId: one.sessionId, batch };
      store.setState({ error: unexpectedGamesError(failure, 'game-deal', context) });
    }
  }

  function takeWords(one: Run, batch: number, { deal: words }: DealResponse): void {
    if (!words) {
      one.isExhausted = true;
      runOutOfWords(one);
      return;
    }
    const state = engine.append(one.engine.state, words);
    one.batch = batch;
    one.engine = { ...one.engine, state };
    store.setState({ state });
    const status = engine.status(state);
    if (status === 'needs-revive') send({ type: 'needsRevive' });
    if (status === 'ended') endGame(one);
    else {
      runDueSteps();
      assists.retry();
    }
  }

  function runOutOfWords(one: Run): void {
    if (!hasInfinite && options().settlesOnBoard) {
      endGame(one);
      return;
    }
    const { infiniteUsed } = engine.summarize(one.engine.state);
    send({ type: 'exhausted', hasInfinite: hasInfinite && !infiniteUsed });
    if (phase() === 'settling') settleAfterAssists(summaryEnding(one));
  }

  // The end

  function endGame(one: Run): void {
    if (!options().settlesOnBoard) {
      settleAfterAssists(summaryEnding(one));
      return;
    }
    if (phase() === 'reviving') send({ type: 'revived' });
    store.setState({ runOver: true });
  }

  function settleAfterAssists(ending: SettleEnding): void {
    const one = currentRun();
    assists.whenDone(() => void settle(one, ending));
  }

  async function settle(one: Run, ending: SettleEnding): Promise<void> {
    if (one.isSettling || one.isSettled) return;
    flush(one);
    one.lastEnding = ending;
    store.setState(({ playedMs }) => ({ playedMs: playedMs ?? Math.round(gameTime(one)) }));
    if (phase() === 'reviving') send({ type: 'revived' });
    send({ type: 'settle' });
    const open = assists.unconfirmed();
    if (open) {
      const context = { gameId, sessionId: one.sessionId, kind: open.kind };
      appLogger.warn('游戏道具未确认，暂不结算', context);
      store.setState({ error: open.error });
      send({ type: 'settleFailed', message: open.error.message });
      return;
    }
    one.isSettling = true;
    store.setState({ error: null });
    try {
      takeResult(one, await sendRun(one, ending).finally(() => (one.isSettling = false)));
    } catch (failure) {
      const context = { gameId, sessionId: one.sessionId, ending };
      const error = unexpectedGamesError(failure, 'game-settle', context);
      store.setState({ error });
      send({ type: 'settleFailed', message: error.message });
    }
  }

  function sendRun({ sessionId, engine: { state }, events }: Run, ending: SettleEnding) {
    const request = { events: [...events], clientScore: engine.summarize(state).score, ending };
    return phase() === 'exiting'
      ? settleUnattended(gameId, sessionId, request)
      : settleGameSession(sessionId, request);
  }

  function takeResult(one: Run, reply: GamesApiResult<SettleResponse>): void {
    if (reply.ok) {
      one.isSettled = true;
      clientRequestId = null;
      store.setState({ result: reply.data });
      send({ type: 'settled' });
    } else {
      store.setState({ error: reply.error });
      send({ type: 'settleFailed', message: reply.error.message });
    }
  }

  function endRun(): void {
    const one = currentRun();
    assists.whenDone(() => {
      const giveUp = { type: 'giveUp', atMs: 0 };
      if (engine.actionSchema.safeParse(giveUp).success) play(one, giveUp);
      if (!store.getState().runOver) void settle(one, 'lost');
    });
  }

  function exit(): void {
    if (!run) return;
    const one = run;
    assists.whenDone(() => {
      if (!one.isExitReported) trackGameSessionExited(analytics);
      one.isExitReported = true;
      flush(one);
      send({ type: 'exit' });
      void settle(one, 'exited');
    });
  }

  const requestAssist = (kind: ItemKind, cardId?: string) => {
    const one = currentRun('局面');
    if (!isFull(one) && !awaitsWords(one)) assists.request(kind, cardId);
  };

  const actions: GameSessionActions = {
    start: () => void start(),
    retryStart: () => void start(),
    retryDeal: () => void deal(currentRun()),
    dispatch(action) {
      if (!clock.isPaused() && ['playing', 'reviving'].includes(phase())) play(currentRun('局面'), action);
    },
    requestAssist,
    retryAssist: assists.retry,
    revive: () => requestAssist('revive'),
    enterInfinite: () => requestAssist('infinite'),
    settle: () => settleAfterAssists(summaryEnding(currentRun())),
    endRun,
    retrySettle() {
      // An item that is still open is confirmed first. The score is on its way from here on.
      send({ type: 'settle' });
      settleAfterAssists(currentRun().lastEnding);
    },
    exit,
    pause: clock.pause,
    resume: clock.resume,
    continueAfterBackground: clock.continueAfterBackground,
  };

  return {
    actions,
    /** While a screen shows the runs. Gives back what ends it. */
    open() {
      isClosed = false;
      return () => {
        isClosed = true;
        clearTimeout(timer);
      };
    },
  };
}
