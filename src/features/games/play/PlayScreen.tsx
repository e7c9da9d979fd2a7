import { useRef, useState } from 'react';
import type { View } from 'react-native';

import { useGameColors } from '@/features/exercises/keyboard/useGameColors';
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { Difficulty, GameId, ItemKind } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { isSameJson } from '@/platform/sameJson';
import { ListDetailSplitContext } from '@/ui/layout/listDetail';
import { useCardSplitWindow } from '@/ui/states/questionColumn';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

import { DealCover } from '../chrome/DealCover';
import { GameHeader } from '../chrome/GameHeader';
import { GameScreen } from '../chrome/GameScreen';
import { PausedCover } from '../chrome/PausedCover';
import { getGameDefinition } from '../gameDefinitions';
import type { GameSessionController } from '../session/types';
import { gameNeedsDeal } from '../session/useGameSession';
import type { useLeavingGame } from '../session/useLeavingGame';
import type { DisplayToggle, GameEffectsChannel } from '../types';
import { PlayDialogs } from './PlayDialogs';
import { useGameMenu } from './useGameMenu';
import { useHelpButton } from './useHelpButton';

export interface PlayScreenProps {
  gameId: GameId;
  difficulty?: Difficulty;
  display: Partial<Record<DisplayToggle, boolean>>;
  onToggleDisplay: (key: DisplayToggle) => void;
  session: GameSessionController;
  /** The engine's. */
  state: object;
  effects: GameEffectsChannel;
  leaving: ReturnType<typeof useLeavingGame>;
  /** Plays a card's sound. */
  onReplay: (cardId: string) => void;
  onUseItem: (kind: ItemKind, cardId?: string) => void;
}

/** A running game. */
export function PlayScreen(props: PlayScreenProps) {
  const { gameId, display, session, state, effects, leaving, onReplay, onUseItem } = props;
  const { t } = useTranslation('games');
  const definition = getGameDefinition(gameId);
  const { Board, SplitAside, pausedTimer } = definition;
  const reducedMotion = useReducedMotionFlag();
  const isSplit = useCardSplitWindow() !== null;
  const colors = useGameColors();
  const helpButton = useRef<View>(null);
  const hud = definition.hud(state, t);
  const counter = useSteady(hud.counter);
  const { items, pause, resume } = session;
  const pauseControl = { pause, resume };
  const { askToLeave } = leaving;
  const askToRestart = () => askToLeave('restart');
  const menu = useGameMenu({
    definition,
    display,
    onToggleDisplay: props.onToggleDisplay,
    onRestart: askToRestart,
  });
  const { assist, panel, closePanel } = useHelpButton({
    gameId,
    items,
    anchorRef: helpButton,
    onUseItem,
    onRestart: askToRestart,
  });

  const isWaitingForWords =
    session.phase === 'playing' &&
    !session.runOver &&
    gameNeedsDeal(gameId, state) &&
    // This game shows its own dialog between two levels.
    (gameId !== 'word-triple-match' || session.error !== null);

  const boardProps = {
    state,
    dispatch: session.dispatch,
    effects,
    paused: session.paused,
    reducedMotion,
    colors,
    display,
    onSettle: session.runOver ? session.settle : undefined,
  };
  return (
    <>
      <GameScreen
        gameId={gameId}
        header={
          // Its controls stand above the edges of both columns.
          <ListDetailSplitContext value={isSplit}>
            <GameHeader
              title={t(getGameMeta(gameId).i18nKey)}
              counter={counter}
              assist={assist}
              menu={menu}
              onClose={() => askToLeave('exit')}
              pauseControl={pauseControl}
            />
          </ListDetailSplitContext>
        }
        hud={hud}
        effects={effects}
        wordOf={(cardId) => definition.resultWord(state, cardId)}
        reducedMotion={reducedMotion}
        recentWords={definition.recentWords(state)}
        reserveRecentRow={definition.recentRow}
        pageScroll={definition.pageScroll === true}
        onReplay={onReplay}
        renderBoard={(boardSize, layout, short, onMinHeight) => (
          <>
            <Board {...boardProps} {...{ boardSize, layout, short, onMinHeight }} />
            <DealCover
              gameId={gameId}
              layout={layout}
              boardSize={boardSize}
              waiting={isWaitingForWords}
              dealError={session.error}
              onRetry={session.retryDeal}
              onEnd={session.settle}
              pauseControl={pauseControl}
            />
            {session.heldAfterBackground && (
              <PausedCover
                gameId={gameId}
                layout={layout}
                seconds={pausedTimer?.(state)?.seconds ?? null}
                onContinue={session.continueAfterBackground}
              />
            )}
          </>
        )}
        renderAside={
          SplitAside &&
          ((width, short, height) => <SplitAside {...boardProps} {...{ width, short, height }} />)
        }
      />
      <PlayDialogs
        {...props}
        pauseControl={pauseControl}
        panel={panel}
        onClosePanel={closePanel}
        helpButton={helpButton}
      />
    </>
  );
}

/** The same record until it says something else. The header, which shows it, is costly to draw with every move. */
function useSteady<Value>(value: Value): Value {
  const [steady, setSteady] = useState(value);
  if (isSameJson(steady, value)) return steady;
  setSteady(value);
  return value;
}
