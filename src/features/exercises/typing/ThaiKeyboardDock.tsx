import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { View } from 'react-native';

import { useWideQuestion, WIDE_QUESTION_COLUMN_STYLE } from '@/features/lessonKit/frame/questionLayout';
import { useUiStore } from '@/stores/uiStore';
import { useToastBottomAnchor } from '@/ui/toast/toastAnchors';

import { ThaiKeyboard, type ThaiKeyboardProps } from '../keyboard/ThaiKeyboard';

type DockedKeyboard = Pick<ThaiKeyboardProps, 'onKey' | 'onBackspace' | 'hint' | 'compact' | 'labels'>;
type DockKeyboard = (keyboard: DockedKeyboard | null) => void;

/** Apart from the keyboard itself, so that an input isn't drawn again for what it docked. */
const DockKeyboardContext = createContext<DockKeyboard | null>(null);
const DockedKeyboardContext = createContext<DockedKeyboard | null>(null);

/** A screen on which Thai can be typed. The keyboard stands where the screen places `ThaiKeyboardDock`. */
export function ThaiKeyboardDockProvider({ children }: { children?: ReactNode }) {
  const [keyboard, setKeyboard] = useState<DockedKeyboard | null>(null);
  return (
    <DockKeyboardContext value={setKeyboard}>
      <DockedKeyboardContext value={keyboard}>{children}</DockedKeyboardContext>
    </DockKeyboardContext>
  );
}

/** Docks a keyboard, or none; the last one docked counts. */
export function useThaiKeyboardDock(): DockKeyboard {
  const dock = use(DockKeyboardContext);
  if (!dock) {
    throw new Error(
      'ThaiTypingInput 必须放在 ThaiKeyboardDockProvider 内，且宿主页面要渲染 <ThaiKeyboardDock />',
    );
  }
  return dock;
}

/** Stands at the bottom of the screen, outside of what scrolls. */
export function ThaiKeyboardDock() {
  const keyboard = use(DockedKeyboardContext);
  const isDocked = keyboard !== null;
  const setDocked = useUiStore((state) => state.setThaiKeyboardDocked);
  useEffect(() => {
    setDocked(isDocked);
    return () => setDocked(false);
  }, [isDocked, setDocked]);
  return keyboard && <DockedThaiKeyboard {...keyboard} />;
}

export function DockedThaiKeyboard(keyboard: DockedKeyboard) {
  const isWide = useWideQuestion();
  const onLayout = useToastBottomAnchor();
  return (
    <View testID="thai-keyboard-dock" onLayout={onLayout} style={isWide && WIDE_QUESTION_COLUMN_STYLE}>
      <ThaiKeyboard {...keyboard} />
    </View>
  );
}
