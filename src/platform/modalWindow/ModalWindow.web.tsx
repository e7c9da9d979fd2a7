import { useId } from 'react';
import { Modal } from 'react-native';

import { useBackHandler } from '../backHandler/useBackHandler';
import type { ModalWindowProps } from './types';

/** A transparent layer over the whole page, present while it is mounted. */
export function ModalWindow({ onRequestClose, children }: ModalWindowProps) {
  useBackHandler(true, onRequestClose);
  // The back handlers know this layer by the beginning of its id, and leave others to themselves.
  return (
    <Modal transparent animationType="none" id={`modal-window-${useId()}`}>
      {children}
    </Modal>
  );
}
