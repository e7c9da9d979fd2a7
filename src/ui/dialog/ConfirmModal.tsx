import { PrimaryButton } from '../buttons/PrimaryButton';
import type { VelmarionIconName } from '../icons/VelmarionIcon';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from './DialogShell';

interface ConfirmModalProps {
  visible: boolean;
  onConfirm: () => void;
  onCancel: () => void;
  icon?: VelmarionIconName;
  title: string;
  message: string;
  confirmLabel: string;
  cancelLabel: string;
  /** The confirmed action is running. */
  loading?: boolean;
}

/** Asks before something that can't be undone. */
export function ConfirmModal({
  visible,
  onConfirm,
  onCancel,
  icon = 'help_outline',
  title,
  message,
  confirmLabel,
  cancelLabel,
  loading = false,
}: ConfirmModalProps) {
  return (
    <DialogShell
      testID="confirm-modal"
      visible={visible}
      onRequestClose={onCancel}
      footer={
        <>
          <DialogSecondaryButton testID="confirm-modal-cancel" onPress={onCancel} disabled={loading}>
            {cancelLabel}
          </DialogSecondaryButton>
          <PrimaryButton
            testID="confirm-modal-confirm"
            tone="destructive"
            loading={loading}
            onPress={onConfirm}
          >
            {confirmLabel}
          </PrimaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader icon={icon} tone="danger" title={title} description={message} />
      </DialogScroll>
    </DialogShell>
  );
}
