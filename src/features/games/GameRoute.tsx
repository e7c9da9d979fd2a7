import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { type Difficulty, GAME_IDS, type GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { EmptyState } from '@/ui/states/PageFlowState';

import { GameStateHeader } from './chrome/GameStateHeader';
import { getGameDefinition } from './gameDefinitions';
import { GameSessionView } from './GameSessionView';
import { useGameExitGuard } from './session/useGameExitGuard';
import { useGameOverview } from './session/useGameOverview';
import { sourceFromRouteParams } from './session/useGameSession';
import type { DisplayToggle } from './types';

/** One game, from its introduction to its result. */
export function GameRoute() {
  const { gameId } = useLocalSearchParams();
  return isGameId(gameId) ? <GameSessionHost key={gameId} gameId={gameId} /> : <GameNotFound />;
}

export function isGameId(value: unknown): value is GameId {
  return (GAME_IDS as readonly unknown[]).includes(value);
}

function GameNotFound() {
  const { t } = useTranslation('games');
  const { leave } = useGameExitGuard({ active: false, onRequestExit() {} });
  return (
    <View style={{ flex: 1 }}>
      <GameStateHeader title={t('native.shell.notFound.title')} onClose={leave} />
      <EmptyState
        testID="game-not-found"
        icon="search_off"
        title={t('native.shell.notFound.title')}
        description={t('native.shell.notFound.description')}
        action={
          <PrimaryButton tone="primary" testID="game-not-found-back" onPress={leave}>
            {t('native.shell.notFound.back')}
          </PrimaryButton>
        }
      />
    </View>
  );
}

/** Keeps what outlives a run. A restart draws the game anew, with a run that begins at once. */
export function GameSessionHost({ gameId }: { gameId: GameId }) {
  const params = useLocalSearchParams();
  const overview = useGameOverview(gameId);
  const [view, setView] = useState({ key: 0, autoStart: false });
  const [difficulty, setDifficulty] = useState<Difficulty>();
  const [playsAllLearned, setPlaysAllLearned] = useState(false);
  const [display, setDisplay] = useState<Partial<Record<DisplayToggle, boolean>>>(() =>
    Object.fromEntries(
      getGameDefinition(gameId).displayToggles.map(({ key, defaultValue }) => [key, defaultValue]),
    ),
  );

  const { entry } = overview;
  const suggested = entry && (entry.last?.difficulty ?? getGameMeta(gameId).difficulties[0]);
  if (suggested && !difficulty) setDifficulty(suggested);

  const routeSource = sourceFromRouteParams(params);
  const source = playsAllLearned ? ({ kind: 'review' } as const) : routeSource;
  const drawAnew = (autoStart: boolean) => setView(({ key }) => ({ key: key + 1, autoStart }));
  const restart = () => drawAnew(true);
  const playAllLearned = () => {
    setPlaysAllLearned(true);
    restart();
  };

  return (
    <GameSessionView
      key={view.key}
      gameId={gameId}
      autoStart={view.autoStart}
      difficulty={difficulty}
      onDifficultyChange={setDifficulty}
      overview={overview}
      display={display}
      onToggleDisplay={(key) => setDisplay((last) => ({ ...last, [key]: !last[key] }))}
      onRestart={restart}
      onBeginAnew={() => drawAnew(false)}
      source={source}
      onPlayAllLearned={source.kind === 'unit' ? playAllLearned : undefined}
    />
  );
}
