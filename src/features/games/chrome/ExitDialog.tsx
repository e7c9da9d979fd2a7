import type { GameId } from '@/features/gameKit/vocabulary';
import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { useTranslation } from '@/locales/i18n';

import { exitDescription } from './exitDescription';

interface ExitDialogProps {
  gameId: GameId;
  visible: boolean;
  intent: 'exit' | 'restart';
  resolvedCards: number;
  /** Back to the game. */
  onContinue: () => void;
  onConfirm: () => void;
}

export function ExitDialog({
  gameId,
  visible,
  intent,
  resolvedCards,
  onContinue,
  onConfirm,
}: ExitDialogProps) {
  const { t } = useTranslation('games');
  return (
    <ExitConfirmModal
      visible={visible}
      icon={intent === 'exit' ? 'exit_to_app' : 'replay'}
      title={t(`native.shell.${intent}.title`)}
      description={
        intent === 'exit' ? exitDescription(gameId, resolvedCards, t) : t('native.shell.restart.description')
      }
      continueLabel={t('native.shell.exit.continue')}
      exitLabel={t(`native.shell.${intent}.confirm`)}
      onCancel={onContinue}
      onConfirm={onConfirm}
    />
  );
}
