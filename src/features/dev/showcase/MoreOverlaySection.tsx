import { useRef, useState } from 'react';
import { View } from 'react-native';

import { showToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { appAlert } from '@/ui/dialog/appAlert';
import { ConfirmModal } from '@/ui/dialog/ConfirmModal';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { OverlayErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';

import { Samples, Section } from './Section';

type Overlay = 'menu' | 'dialog' | 'confirm' | 'failing';

const BUTTONS: { overlay: Overlay; label: string }[] = [
  { overlay: 'dialog', label: 'Open DialogShell' },
  { overlay: 'confirm', label: 'Open ConfirmModal' },
  { overlay: 'failing', label: 'Open an overlay that fails' },
];

function askSystem() {
  appAlert('Leave the lesson?', 'Your answers so far are kept.', [
    { text: 'Stay', style: 'cancel' },
    { text: 'Leave', style: 'destructive', onPress: () => showToast('Left', 'info') },
  ]);
}

export function MoreOverlaySection() {
  const [open, setOpen] = useState<Overlay | null>(null);
  const menuButton = useRef<View>(null);
  const close = () => setOpen(null);

  return (
    <Section title="Menus, dialogs and toasts">
      <Samples>
        {BUTTONS.map(({ overlay, label }) => (
          <SecondaryPressable
            key={overlay}
            testID={`v3-showcase-open-${overlay}`}
            onPress={() => setOpen(overlay)}
          >
            {label}
          </SecondaryPressable>
        ))}
        <View ref={menuButton} collapsable={false}>
          <SecondaryPressable testID="v3-showcase-open-menu" onPress={() => setOpen('menu')}>
            Open AnchoredMenu
          </SecondaryPressable>
        </View>
        <SecondaryPressable testID="v3-showcase-open-alert" onPress={askSystem}>
          Open an alert
        </SecondaryPressable>
        <SecondaryPressable
          testID="v3-showcase-show-toast"
          onPress={() =>
            showToast('Word removed from the list', 'success', {
              actionButton: { label: 'Undo', onPress: () => showToast('The word is back') },
            })
          }
        >
          Show a toast
        </SecondaryPressable>
      </Samples>

      <AnchoredMenu
        visible={open === 'menu'}
        onClose={close}
        anchor={{ ref: menuButton }}
        placement="bottom-start"
        actions={[
          { label: 'Rename', icon: 'edit', onPress: close },
          { label: 'Share', icon: 'link', disabled: true, onPress: close },
          { label: 'Delete', icon: 'delete', destructive: true, onPress: close },
        ]}
      />
      <DialogShell
        visible={open === 'dialog'}
        onRequestClose={close}
        footer={
          <>
            <PrimaryButton tone="primary" onPress={close}>
              Start
            </PrimaryButton>
            <DialogSecondaryButton onPress={close}>Later</DialogSecondaryButton>
          </>
        }
      >
        <DialogHeader
          icon="lightbulb"
          title="Seven words are due"
          description="A short review now keeps them in your memory."
        />
      </DialogShell>
      <ConfirmModal
        visible={open === 'confirm'}
        onConfirm={close}
        onCancel={close}
        icon="delete"
        title="Delete this word list?"
        message="Its 24 words stay in your vocabulary."
        confirmLabel="Delete"
        cancelLabel="Keep"
      />
      <OverlayErrorBoundary name="Showcase">{open === 'failing' && <FailingOverlay />}</OverlayErrorBoundary>
    </Section>
  );
}

/** Shows that one broken overlay leaves the rest of the page alone. */
function FailingOverlay(): never {
  throw new Error('This overlay always fails');
}
