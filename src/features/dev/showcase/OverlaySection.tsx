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
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { Samples, Section } from './Section';

type Overlay = 'sheet' | 'actions' | 'single-select' | 'menu' | 'dialog' | 'confirm' | 'failing';

const BUTTONS: { overlay: Overlay; label: string }[] = [
  { overlay: 'sheet', label: 'Open SheetShell' },
  { overlay: 'actions', label: 'Open ActionSheetModal' },
  { overlay: 'single-select', label: 'Open ActionSheetModal (single choice)' },
  { overlay: 'dialog', label: 'Open DialogShell' },
  { overlay: 'confirm', label: 'Open ConfirmModal' },
  { overlay: 'failing', label: 'Open an overlay that fails' },
];

const SOURCE_LANGUAGES = ['Chinese', 'English', 'Thai'];

function askSystem() {
  appAlert('Leave the lesson?', 'Your answers so far are kept.', [
    { text: 'Stay', style: 'cancel' },
    { text: 'Leave', style: 'destructive', onPress: () => showToast('Left', 'info') },
  ]);
}

export function OverlaySection() {
  const { surface } = useAppTheme();
  const [open, setOpen] = useState<Overlay | null>(null);
  const [language, setLanguage] = useState(SOURCE_LANGUAGES[0]);
  const menuButton = useRef<View>(null);
  const close = () => setOpen(null);

  return (
    <Section title="Sheets, menus, dialogs and toasts">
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

      <SheetShell visible={open === 'sheet'} onRequestClose={close} title="Review settings">
        <Text style={{ padding: 16, fontSize: 15, color: surface.text }}>
          Drag the handle down, tap beside the sheet or go back to close it.
        </Text>
        <ToastAnchorView>
          <PrimaryButton
            tone="primary"
            testID="v3-showcase-sheet-toast"
            onPress={() => showToast('A toast that keeps clear of the button')}
          >
            Show a toast here
          </PrimaryButton>
        </ToastAnchorView>
      </SheetShell>
      <ActionSheetModal
        visible={open === 'actions'}
        onClose={close}
        title="Word list"
        cancelLabel="Cancel"
        actions={[
          { label: 'Rename', icon: 'edit', onPress: close },
          { label: 'Share', icon: 'link', disabled: true, onPress: close },
          { label: 'Delete', icon: 'delete', destructive: true, onPress: close },
        ]}
      />
      <ActionSheetModal
        visible={open === 'single-select'}
        onClose={close}
        title="Source language"
        cancelLabel="Cancel"
        actions={SOURCE_LANGUAGES.map((label) => ({
          label,
          selected: label === language,
          onPress: () => {
            setLanguage(label);
            close();
          },
        }))}
      />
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
