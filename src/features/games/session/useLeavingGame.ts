import { useEffect, useState } from 'react';

import { isInPlay } from './sessionFields';
import type { GameSessionController } from './types';
import { useDialogPause } from './useDialogPause';
import { useGameExitGuard } from './useGameExitGuard';

/** How long a run that won't count may keep the player waiting. */
export const EXIT_REFUND_WAIT_MS = 5000;

export type ExitIntent = 'exit' | 'restart';

/** All ways out of a run: none of them loses a score without asking. */
export function useLeavingGame(session: GameSessionController, onRestart: () => void) {
  const { phase, result, error } = session;
  /** What the open question is about. */
  const [intent, setIntent] = useState<ExitIntent | null>(null);
  const [isRestarting, setIsRestarting] = useState(false);
  const [leavesOnceSaved, setLeavesOnceSaved] = useState(false);
  const [unsavedChoice, setUnsavedChoice] = useState<'stay' | 'asking' | 'leave'>('stay');
  const hasWaited = useHasWaited(phase === 'exiting');

  const isAnswered = result !== null || error !== null;
  const isExitPending = phase === 'exiting' && !isAnswered && !hasWaited;
  const isUnsaved = phase === 'settleFailed' && error?.kind === 'network';
  const isSaving = phase === 'settling';

  useDialogPause(intent !== null, session);
  const { leave, discardPending } = useGameExitGuard({
    active: isInPlay(phase) || isExitPending || isSaving || (isUnsaved && unsavedChoice !== 'leave'),
    onRequestExit() {
      if (isInPlay(phase)) setIntent('exit');
      else if (isSaving) setLeavesOnceSaved(true);
      else if (isUnsaved) setUnsavedChoice('asking');
    },
  });

  // When no further words come, a run ends under the open question. The next one would begin with it.
  if (intent && !isInPlay(phase)) setIntent(null);
  // A score that couldn't be saved keeps the player here.
  if (phase === 'settleFailed' && isRestarting) setIsRestarting(false);
  if (phase === 'settleFailed' && leavesOnceSaved) setLeavesOnceSaved(false);

  const mustLeave =
    (phase === 'exiting' && !isRestarting && !isExitPending) ||
    (phase === 'settled' && leavesOnceSaved) ||
    (isUnsaved && unsavedChoice === 'leave');
  useEffect(() => {
    if (mustLeave) leave();
  }, [mustLeave, leave]);

  const canRestart = isRestarting && (phase === 'settled' || (phase === 'exiting' && isAnswered));
  useEffect(() => {
    if (canRestart) onRestart();
    // The host draws another view then.
  }, [canRestart, onRestart]);

  return {
    leave,
    isRestarting,
    askToLeave: setIntent,
    /** For the dialog that asks. */
    question: {
      visible: intent !== null,
      intent: intent ?? 'exit',
      onContinue() {
        discardPending();
        setIntent(null);
      },
      onConfirm() {
        setIntent(null);
        if (intent === 'restart') {
          discardPending();
          setIsRestarting(true);
        }
        session.exit();
      },
    },
    /** For the result page. */
    result: {
      onClose() {
        if (isUnsaved) setUnsavedChoice('leave');
        else if (isSaving) setLeavesOnceSaved(true);
        else leave();
      },
      confirmingLeave: unsavedChoice === 'asking',
      onConfirmingLeaveChange(isOpen: boolean) {
        if (!isOpen) discardPending();
        setUnsavedChoice(isOpen ? 'asking' : 'stay');
      },
    },
  };
}

function useHasWaited(isWaiting: boolean): boolean {
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setHasWaited(true), EXIT_REFUND_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return hasWaited;
}
