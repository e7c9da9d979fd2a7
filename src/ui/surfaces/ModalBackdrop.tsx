import { Pressable, type PressableProps } from 'react-native';

import { isSecondTap } from '../buttons/doubleTap';

/**
 * Catches the taps beside a dialog or sheet. A double tap on the button that opens it doesn't close it again. The Tab key
 * passes by: nobody would see where the focus is, and Escape closes what is open.
 */
export function ModalBackdrop({ onPress, ...pressable }: PressableProps) {
  return (
    <Pressable tabIndex={-1} {...pressable} onPress={(event) => !isSecondTap(event) && onPress?.(event)} />
  );
}
