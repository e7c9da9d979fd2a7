import { type ReactNode, useEffect, useId } from 'react';
import { Modal } from 'react-native';

import { useBackHandler } from '../backHandler/useBackHandler';
import type { ModalWindowProps } from './types';

/** A transparent layer over the whole page, present while it is mounted. */
export function ModalWindow({ onRequestClose, children }: ModalWindowProps) {
  useBackHandler(true, onRequestClose);
  // The back handlers know this layer by the beginning of its id, and leave others to themselves.
  const id = `modal-window-${useId()}`;
  return (
    <Modal transparent animationType="none" id={id}>
      <NamedByTitle layerId={id}>{children}</NamedByTitle>
    </Modal>
  );
}

/** Screen readers announce the layer by its first heading. Inside it, since the layer mounts its content late. */
function NamedByTitle({ layerId, children }: { layerId: string; children: ReactNode }) {
  useEffect(() => {
    const layer = document.getElementById(layerId);
    const title = layer?.querySelector('h1, [role="heading"]');
    if (!layer || !title) return;
    title.id ||= `${layerId}-title`;
    layer.setAttribute('aria-labelledby', title.id);
  }, [layerId]);
  return children;
}
