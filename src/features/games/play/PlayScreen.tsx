import { useRef, useState } from 'react';
import type { View } from 'react-native';

import { useGameColors } from '@/features/exercises/keyboard/useGameColors';
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { assistRemaining, headerAssistKinds } from '@/features/gameKit/itemAllowances';
import type { Difficulty, GameId, ItemKind } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

import type { DisplayToggle, GameEffectsChannel } from '../boards/types';
import { DealCover } from '../chrome/DealCover';
import { GameHeader } from '../chrome/GameHeader';
import { GameScreen } from '../chrome/GameScreen';
import { PausedCover } from '../chrome/PausedCover';
import type { HeaderAssist } from '../chrome/types';
import { getGameDefinition } from '../gameDefinitions';
import type { GameSessionController } from '../session/types';
import { gameNeedsDeal } from '../session/useGameSession';
import type { useLeavingGame } from '../session/useLeavingGame';
import { type HelpPanel, PlayDialogs } from './PlayDialogs';
import { useGameMenu } from './useGameMenu';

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
  const { Board, SplitAside, headerAssist, pausedTimer } = definition;
  const reducedMotion = useReducedMotionFlag();
  const colors = useGameColors();
  const [panel, setPanel] = useState<HelpPanel>(null);
  const helpButton = useRef<View>(null);
  const hud = definition.hud(state, t);
  const menu = useGameMenu({
    definition,
    display,
    onToggleDisplay: props.onToggleDisplay,
    onRestart: () => leaving.askToLeave('restart'),
  });

  const askForHelp = () => {
    if (headerAssist === 'restart') leaving.askToLeave('restart');
    else if (headerAssist === 'peek') setPanel('peek');
    else if (getGameMeta(gameId).spellingAssistKinds.length > 0) setPanel('hint');
    else onUseItem('hint');
  };
  const helpRemaining = assistRemaining(session.items, headerAssistKinds(gameId, headerAssist));
  const assist: HeaderAssist | null = headerAssist && {
    kind: headerAssist,
    remaining: helpRemaining,
    disabled: headerAssist === 'peek' && helpRemaining === 0,
    anchorRef: helpButton,
    onPress: askForHelp,
  };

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
          <GameHeader
            title={t(getGameMeta(gameId).i18nKey)}
            counter={hud.counter}
            assist={assist}
            menu={menu}
            onClose={() => leaving.askToLeave('exit')}
            pauseControl={session}
          />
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
              pauseControl={session}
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
      <PlayDialogs {...props} panel={panel} onClosePanel={() => setPanel(null)} helpButton={helpButton} />
    </>
  );
}
