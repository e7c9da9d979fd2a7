import { Pressable, type PressableProps } from 'react-native';

/** Catches the taps beside a dialog or sheet. */
export function ModalBackdrop(props: PressableProps) {
  return <Pressable {...props} />;
}
