import { useEffect, useState } from 'react';

import type { Difficulty, GameId } from '@/features/gameKit/vocabulary';
import type { SessionSource } from '@/features/gameKit/wireSchemas';
import { loadTexts, useTranslation } from '@/locales/i18n';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { LoadingState } from '@/ui/states/PageFlowState';

import { getGameDefinition } from './gameDefinitions';
import { GameIntro } from './intro/GameIntro';
import { NotEnoughWords, StateFrame } from './intro/NotEnoughWords';
import { StartError } from './intro/StartError';
import { PlayScreen } from './play/PlayScreen';
import { GameResult } from './result/GameResult';
import { useWeeklyRankAtStart } from './result/useWeeklyRankAtStart';
import type { GameOverviewHandle, GameSessionController } from './session/types';
import { summarizeGame, useGameSession } from './session/useGameSession';
import { useItemRequests } from './session/useItemRequests';
import { useLeavingGame } from './session/useLeavingGame';
import { createEffectsChannel, useRunSounds } from './session/useRunSounds';
import type { DisplayToggle } from './types';
import { UnauthorizedRedirect } from './UnauthorizedRedirect';

export interface GameSessionViewProps {
  gameId: GameId;
  /** Begins without a press. */
  autoStart: boolean;
  /** Always there in a run of a game that has difficulties. */
  difficulty?: Difficulty;
  onDifficultyChange: (difficulty: Difficulty) => void;
  overview: GameOverviewHandle;
  display: Partial<Record<DisplayToggle, boolean>>;
  onToggleDisplay: (key: DisplayToggle) => void;
  onRestart: () => void;
  /** Back to the introduction. */
  onBeginAnew: () => void;
  source: SessionSource;
  /** There while the words come from a lesson. */
  onPlayAllLearned?: () => void;
}

/** One game, from its introduction to its result, and again. */
export function GameSessionView(props: GameSessionViewProps) {
  const { gameId, autoStart, difficulty, overview, source, onPlayAllLearned } = props;
  const definition = getGameDefinition(gameId);
  const { pausedTimer } = definition;
  const [effects] = useState(createEffectsChannel);
  const session = useGameSession(gameId, {
    difficulty,
    source,
    onEffects: effects.send,
    settlesOnBoard: definition.settlesOnBoard,
    holdAfterBackground: pausedTimer && ((state) => pausedTimer(state) !== null),
  });
  const { phase, state, result, error, empty } = session;
  const replay = useRunSounds(effects.channel, state ? definition.audioCards(state) : []);
  const leaving = useLeavingGame(session, props.onRestart);
  const useItem = useItemRequests(session);
  const rankAtStart = useWeeklyRankAtStart(gameId, phase);

  // The menu of a running game has them, and the board would wait for them.
  useEffect(() => void loadTexts('settings'), []);
  const { start } = session;
  useEffect(() => {
    if (autoStart) start();
  }, [autoStart, start]);
  const { reload } = overview;
  useEffect(() => {
    if (phase === 'settled') reload();
  }, [phase, reload]);
  // Who was sent off to learn words may have enough of them now.
  useOnReturn(() => {
    if (phase === 'empty') props.onBeginAnew();
  });

  if (phase === 'idle' || (phase === 'starting' && !result)) {
    return (
      <GameIntro
        gameId={gameId}
        difficulty={difficulty}
        onDifficultyChange={props.onDifficultyChange}
        overview={overview}
        starting={phase === 'starting'}
        onStart={start}
        onClose={leaving.leave}
      />
    );
  }
  if (phase === 'empty') {
    if (!empty) throw new Error(`${gameId} 空态没有 empty 数据`);
    const unit = onPlayAllLearned && { onPlayAllLearned };
    return <NotEnoughWords gameId={gameId} empty={empty} unit={unit} onClose={leaving.leave} />;
  }
  if (phase === 'startFailed') {
    if (!error) throw new Error(`${gameId} 开局失败没有错误`);
    if (error.kind === 'unauthorized') return <UnauthorizedRedirect />;
    return <StartError gameId={gameId} error={error} onRetry={session.retryStart} onClose={leaving.leave} />;
  }
  const isRestarting = leaving.isRestarting && phase !== 'settleFailed';
  if (isRestarting || phase === 'exiting' || !state) {
    return (
      // Its header takes the place of the game's, whose hints no longer count.
      <StateFrame gameId={gameId} onClose={leaving.leave}>
        <LoadingState testID={isRestarting ? 'game-restarting' : 'game-exiting'} />
      </StateFrame>
    );
  }
  if (phase === 'playing' || phase === 'reviving' || phase === 'infinitePrompt') {
    return (
      <PlayScreen
        {...props}
        session={session}
        state={state}
        effects={effects.channel}
        leaving={leaving}
        onReplay={replay}
        onUseItem={useItem}
      />
    );
  }
  return (
    <FinishedGame
      gameId={gameId}
      session={session}
      state={state}
      leaving={leaving}
      rankAtStart={rankAtStart}
      onReplay={replay}
    />
  );
}

interface FinishedGameProps {
  gameId: GameId;
  session: GameSessionController;
  state: object;
  leaving: ReturnType<typeof useLeavingGame>;
  rankAtStart: number | null;
  onReplay: (cardId: string) => void;
}

function FinishedGame({ gameId, session, state, leaving, rankAtStart, onReplay }: FinishedGameProps) {
  const { t } = useTranslation('games');
  const { phase, result, error, playedMs } = session;
  if (playedMs === null) throw new Error(`${gameId} 结算页没有已玩时长`);
  const { resultStats, resultWord } = getGameDefinition(gameId);
  const summary = summarizeGame(gameId, state);
  const isStarting = phase === 'starting';
  return (
    <GameResult
      gameId={gameId}
      phase={phase === 'settling' || phase === 'settleFailed' ? phase : 'settled'}
      result={result}
      error={error}
      stats={resultStats(summary, playedMs, t)}
      words={summary.cards.map(({ cardId, outcome }) => ({ ...resultWord(state, cardId), outcome }))}
      rankAtStart={rankAtStart}
      starting={isStarting}
      onReplay={onReplay}
      onRetrySettle={session.retrySettle}
      onPlayAgain={session.start}
      {...leaving.result}
    />
  );
}
