import { Platform, Pressable, type PressableProps } from 'react-native';

import { isSecondTap } from '../buttons/doubleTap';

/**
 * In browsers the Tab key passes by: nobody would see where the focus is, and Escape closes what is open. On phones it
 * would keep Android's screen reader from pressing there.
 */
const TAB_INDEX = Platform.OS === 'web' ? -1 : undefined;

/** Catches the taps beside a dialog or sheet. A double tap on the button that opens it doesn't close it again. */
export function ModalBackdrop({ onPress, ...pressable }: PressableProps) {
  return (
    <Pressable
      tabIndex={TAB_INDEX}
      {...pressable}
      onPress={(event) => !isSecondTap(event) && onPress?.(event)}
    />
  );
}
