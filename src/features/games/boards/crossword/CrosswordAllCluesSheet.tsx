import { useEffect, useEffectEvent, useRef } from 'react';

import { useTranslation } from '@/locales/i18n';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';

import type { CrosswordAction } from '../../engines/crossword/engine';
import type { CrosswordSession } from '../../engines/crossword/session';
import { useAfterHandoff, useDialogPause } from '../../session/useDialogPause';
import type { PauseControl } from '../../types';
import { ClueList } from './ClueList';

interface CrosswordAllCluesSheetProps {
  visible: boolean;
  /** The engine's. */
  state: object;
  dispatch: (action: CrosswordAction) => void;
  onClose: () => void;
  pauseControl: PauseControl;
}

/** Where the clues don't stand beside the board. */
export function CrosswordAllCluesSheet(props: CrosswordAllCluesSheetProps) {
  const { visible, state, dispatch, onClose, pauseControl } = props;
  const { t } = useTranslation('games');
  useDialogPause(visible, pauseControl);
  // The menu that led here closes first.
  const isDue = useAfterHandoff(visible);

  const chosen = useRef<number | null>(null);
  const goToChosen = useEffectEvent(() => {
    const entry = chosen.current;
    chosen.current = null;
    if (entry !== null) dispatch({ type: 'selectEntry', entry, atMs: 0 });
  });
  // After the pause has ended: a game that stands still takes no action.
  useEffect(() => {
    if (!visible) goToChosen();
  }, [visible]);

  return (
    <SheetShell
      visible={visible && isDue}
      onRequestClose={onClose}
      title={t('crossword.allClues')}
      testID="crossword-all-clues"
    >
      <SheetScroll>
        <ClueList
          state={state as CrosswordSession}
          onSelect={(entry) => {
            chosen.current = entry;
            onClose();
          }}
        />
      </SheetScroll>
    </SheetShell>
  );
}
