import { Modal } from 'react-native';

import type { ModalWindowProps } from './types';

/** A transparent window over the whole app, without an animation of its own, present while it is mounted. */
export function ModalWindow({ onRequestClose, children }: ModalWindowProps) {
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={onRequestClose}
    >
      {children}
    </Modal>
  );
}
