import { Pressable, type PressableProps } from 'react-native';

import { isSecondTap } from '../buttons/doubleTap';

/** Catches the taps beside a dialog or sheet. A double tap on the button that opens it doesn't close it again. */
export function ModalBackdrop({ onPress, ...pressable }: PressableProps) {
  return <Pressable {...pressable} onPress={(event) => !isSecondTap(event) && onPress?.(event)} />;
}
