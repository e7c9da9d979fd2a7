import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { copyText } from '../clipboard/clipboard';
import { ModalWindow } from '../modalWindow/ModalWindow';
import type { SelectableTextMenuEvent, TextMenuLabels } from './types';

const MENU_WIDTH = 184;
const ROW_HEIGHT = 44;
const PADDING = 4;
const WINDOW_MARGIN = 8;
/** Room for the finger, or for the selected line. */
const GAP = 20;

interface TextMenuProps {
  /** Where in the window the text was pressed. */
  at: { x: number; y: number };
  selectedText: string;
  /** What is copied when nothing is selected. */
  wholeText: string;
  labels: TextMenuLabels;
  onAction?: (event: SelectableTextMenuEvent) => void;
  onClose: () => void;
}

/** What a selection or a long press on a text offers. */
export function TextMenu({ at, selectedText, wholeText, labels, onAction, onClose }: TextMenuProps) {
  const window = useWindowDimensions();
  const entries = [
    { action: 'copy', label: labels.copy },
    { action: 'dictionary', label: labels.dictionary },
    { action: 'ask-tiko', label: labels.askTiko },
    { action: 'cancel', label: labels.cancel },
  ] as const;
  const offered = entries.filter((entry) => entry.label);

  const height = offered.length * ROW_HEIGHT + 2 * PADDING;
  const above = at.y - GAP - height;
  const top = above >= WINDOW_MARGIN ? above : Math.min(at.y + GAP, window.height - height - WINDOW_MARGIN);
  const left = Math.min(
    Math.max(at.x - MENU_WIDTH / 2, WINDOW_MARGIN),
    window.width - MENU_WIDTH - WINDOW_MARGIN,
  );

  const choose = async (action: (typeof offered)[number]['action']) => {
    onClose();
    if (action === 'cancel') return;
    if (action !== 'copy') {
      onAction?.({ action, selectedText });
      return;
    }
    try {
      await copyText(selectedText.trim() || wholeText.trim());
      onAction?.({ action, selectedText });
    } catch {
      onAction?.({ action, selectedText, copyFailed: true });
    }
  };

  return (
    <ModalWindow onRequestClose={onClose}>
      <View
        testID="text-menu"
        role="menu"
        className="absolute rounded-xl border border-outline-200 bg-card shadow-lg"
        style={{ zIndex: 1, top, left, width: MENU_WIDTH, padding: PADDING }}
      >
        {offered.map(({ action, label }) => (
          <Pressable
            key={action}
            testID={`text-menu-${action}`}
            role="menuitem"
            className="justify-center rounded-lg px-3 active:bg-muted"
            style={{ height: ROW_HEIGHT }}
            onPress={() => void choose(action)}
          >
            <Text className="text-md text-card-foreground">{label}</Text>
          </Pressable>
        ))}
      </View>
      {/* Behind the menu, yet after it: the keyboard's focus goes to the menu first. */}
      <Pressable
        testID="text-menu-backdrop"
        accessibilityRole="button"
        accessibilityLabel={labels.cancel}
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, { zIndex: 0 }]}
        onPress={onClose}
      />
    </ModalWindow>
  );
}
