import { type RefObject, useState } from 'react';
import type { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { assistRemaining } from '@/features/gameKit/itemAllowances';
import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { useTranslation } from '@/locales/i18n';
import { useCardSplitWindow } from '@/ui/states/questionColumn';

import { CrosswordAllCluesSheet } from '../boards/crossword/CrosswordAllCluesSheet';
import { ExitDialog } from '../chrome/ExitDialog';
import { HintMenu } from '../chrome/HintMenu';
import { InfiniteDialog } from '../chrome/InfiniteDialog';
import { PeekDialog } from '../chrome/PeekDialog';
import { ReviveDialog } from '../chrome/ReviveDialog';
import { getGameDefinition } from '../gameDefinitions';
import { useAfterHandoff } from '../session/useDialogPause';
import type { PauseControl } from '../types';
import type { PlayScreenProps } from './PlayScreen';
import { TripleLevelClear } from './TripleLevelClear';
import type { HelpPanel } from './useHelpButton';

interface PlayDialogsProps extends PlayScreenProps {
  pauseControl: PauseControl;
  panel: HelpPanel;
  onClosePanel: () => void;
  helpButton: RefObject<View | null>;
}

/** Everything that opens above a running game. */
export function PlayDialogs(props: PlayDialogsProps) {
  const { gameId, session, state, leaving, onUseItem, panel, onClosePanel, difficulty, pauseControl } = props;
  const { phase, items, assistPending, error, settle } = session;
  const definition = getGameDefinition(gameId);
  const remaining = (kind: 'revive' | 'peek') => assistRemaining(items, [kind]);
  // Phones show one dialog at a time.
  const isFree = useAfterHandoff(!leaving.question.visible);
  return (
    <>
      <ReviveDialog
        gameId={gameId}
        visible={phase === 'reviving'}
        remaining={remaining('revive')}
        onRevive={() => onUseItem('revive')}
        onEndRun={session.endRun}
        busy={assistPending}
        pauseControl={pauseControl}
      />
      <InfiniteDialog
        visible={phase === 'infinitePrompt' && isFree}
        onEnterInfinite={() => onUseItem('infinite')}
        onSettle={settle}
        busy={assistPending}
        pauseControl={pauseControl}
      />
      {getGameMeta(gameId).spellingAssistKinds.length > 0 && <Hints {...props} />}
      {definition.headerAssist === 'peek' && (
        <PeekDialog
          visible={panel === 'peek'}
          remaining={remaining('peek')}
          difficulty={difficulty}
          onConfirm={() => {
            onClosePanel();
            onUseItem('peek');
          }}
          onClose={onClosePanel}
          pauseControl={pauseControl}
        />
      )}
      {gameId === 'word-triple-match' && (
        <TripleLevelClear state={state} dealError={error} onSettle={settle} pauseControl={pauseControl} />
      )}
      <UnconfirmedItem {...props} />
      <ExitDialog gameId={gameId} resolvedCards={session.resolvedCards} {...leaving.question} />
    </>
  );
}

/** The help of the games that ask for spelling. */
function Hints(props: PlayDialogsProps) {
  const { gameId, session, state, onUseItem, panel, onClosePanel, helpButton, pauseControl } = props;
  const [showsClues, setShowsClues] = useState(false);
  const isSplit = useCardSplitWindow() !== null;
  // Beside the board the clues are always in sight.
  const hasClueList = gameId === 'crossword' && !isSplit;
  return (
    <>
      <HintMenu
        gameId={gameId}
        visible={panel === 'hint'}
        items={session.items}
        target={getGameDefinition(gameId).hintTarget?.(state) ?? null}
        anchorRef={helpButton}
        onUse={onUseItem}
        onClose={onClosePanel}
        onShowAllClues={hasClueList ? () => setShowsClues(true) : undefined}
        pauseControl={pauseControl}
      />
      {hasClueList && (
        <CrosswordAllCluesSheet
          visible={showsClues}
          state={state}
          dispatch={session.dispatch}
          onClose={() => setShowsClues(false)}
          pauseControl={pauseControl}
        />
      )}
    </>
  );
}

/** The connection broke while an item was being spent: the game waits until it is clear whether it counted. */
function UnconfirmedItem({ session, leaving }: PlayScreenProps) {
  const { t } = useTranslation('games');
  const isDue = useAfterHandoff(session.phase === 'playing' && session.assistUnconfirmed);
  return (
    <ExitConfirmModal
      visible={isDue && !leaving.question.visible}
      icon="wifi_off"
      title={t('native.dialogs.assistUnconfirmed.title')}
      description={t('native.dialogs.assistUnconfirmed.body')}
      continueLabel={t('native.status.deal.retry')}
      exitLabel={t('native.status.deal.end')}
      onCancel={session.retryAssist}
      onConfirm={session.settle}
    />
  );
}
