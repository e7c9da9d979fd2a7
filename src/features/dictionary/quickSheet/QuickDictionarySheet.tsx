import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { GestureRoot } from '@/platform/gestureRoot/GestureRoot';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { IconButton } from '@/ui/buttons/IconButton';
import { PanelContentArea } from '@/ui/layout/contentColumns';
import { WIDE_CONTENT_MAX_WIDTH } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { useSheetPanelStyle, useSheetSafeAreaSides } from '@/ui/sheet/sheetLayout';
import { SlidingPanel } from '@/ui/sheet/SlidingPanel';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { ModalBackdrop } from '@/ui/surfaces/ModalBackdrop';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastHost } from '@/ui/toast/ToastHost';

import { DictionaryScreenContent } from '../search/DictionaryScreenContent';

/** A longer drag of the header closes the sheet, as a fast one does. */
export const DISMISS_DISTANCE_THRESHOLD = 120;

const GAP_ABOVE = 8;

interface QuickDictionarySheetProps {
  visible: boolean;
  onClose: () => void;
}

/** The dictionary over whatever screen is in sight. */
export function QuickDictionarySheet({ visible, onClose }: QuickDictionarySheetProps) {
  // Mounted anew each time: every opening is a search of its own.
  return visible ? <OpenSheet onClose={onClose} /> : null;
}

/** A link out of the sheet leaves it behind. */
function useCloseOnNavigation(onClose: () => void): void {
  const path = usePathname();
  const [openedOn] = useState(path);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (path !== openedOn) close();
  }, [path, openedOn]);
}

function OpenSheet({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const { width, height } = useWindowSize();
  const insets = useSafeAreaInsets();
  const panelStyle = useSheetPanelStyle();
  const { frame, content } = useSheetSafeAreaSides();
  useCloseOnNavigation(onClose);

  function close(): void {
    dismissKeyboard();
    onClose();
  }

  return (
    <ModalWindow onRequestClose={close}>
      <GestureRoot>
        <View style={[styles.frame, { marginLeft: frame.left, marginRight: frame.right }]}>
          <View style={{ height: insets.top + GAP_ABOVE, pointerEvents: 'none' }} />
          <SlidingPanel
            startOffset={height}
            dismissDistance={DISMISS_DISTANCE_THRESHOLD}
            onRequestClose={close}
            header={<HandleAndTitle />}
            style={[
              styles.panel,
              panelStyle,
              {
                backgroundColor: surface.cardBackground,
                paddingLeft: content.left,
                paddingRight: content.right,
                paddingBottom: insets.bottom,
              },
            ]}
          >
            {/* Over the drag area, which keeps all touches that begin in it. */}
            <View style={[styles.close, { right: content.right + 9 }]}>
              <IconButton
                icon="close"
                testID="quick-dictionary-sheet-close"
                accessibilityLabel={t('close')}
                onPress={close}
              />
            </View>
            <PanelContentArea width={Math.min(width - insets.left - insets.right, WIDE_CONTENT_MAX_WIDTH)}>
              <DictionaryScreenContent />
            </PanelContentArea>
          </SlidingPanel>
        </View>
        {/* Behind the panel, yet after it: the keyboard's focus goes to the panel's controls first. */}
        <ModalBackdrop
          testID="quick-dictionary-sheet-backdrop"
          accessibilityRole="button"
          accessibilityLabel={t('close')}
          onPress={close}
          style={[styles.backdrop, { backgroundColor: surface.overlayBackground }]}
        />
      </GestureRoot>
      <ToastHost />
    </ModalWindow>
  );
}

function HandleAndTitle() {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <>
      <View testID="quick-dictionary-sheet-drag-handle" style={styles.handleZone}>
        <View
          testID="quick-dictionary-sheet-handle-bar"
          style={[styles.handle, { backgroundColor: surface.border }]}
        />
      </View>
      <Text accessibilityRole="header" style={[styles.title, { color: surface.text }]}>
        {t('title')}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, zIndex: 1, pointerEvents: 'box-none' },
  panel: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: borderRadius.sheet,
    borderTopRightRadius: borderRadius.sheet,
  },
  backdrop: { ...StyleSheet.absoluteFill, zIndex: 0, cursor: 'auto' },
  handleZone: { height: 48, alignItems: 'center', justifyContent: 'center' },
  handle: { width: 32, height: 4, borderRadius: 999 },
  title: { paddingHorizontal: 20, paddingBottom: 12, fontSize: 20, lineHeight: 28, fontWeight: '600' },
  // In line with the title.
  close: { position: 'absolute', top: 40 },
});
