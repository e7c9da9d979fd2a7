import { Modal } from 'react-native';

import { handleBack } from '../backHandler/backHandler';
import { useBackHandler } from '../backHandler/useBackHandler';
import type { ModalWindowProps } from './types';

/** A transparent window over the whole app, without an animation of its own, present while it is mounted. */
export function ModalWindow({ onRequestClose, children }: ModalWindowProps) {
  // Through the handlers, so that what has opened inside it closes first.
  useBackHandler(true, onRequestClose);
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={handleBack}
    >
      {children}
    </Modal>
  );
}
