import { type ReactNode, useEffect, useId, useState } from 'react';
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
      <LayerContent layerId={id}>{children}</LayerContent>
    </Modal>
  );
}

/** Does what the layer needs once it is there. Inside it, since the layer mounts its content late. */
function LayerContent({ layerId, children }: { layerId: string; children: ReactNode }) {
  // The layer takes the focus from it in a moment.
  const [opener] = useState(() => document.activeElement);
  useEffect(() => {
    const layer = document.getElementById(layerId);
    if (!layer) return;
    nameLayer(layer, opener);
    // Nobody pressed anything to open it: its first control, focused and ringed, would look chosen.
    if (document.activeElement === document.body) focusOnce(layer);
  }, [layerId, opener]);
  return children;
}

/** Screen readers announce the layer by its first heading, or else by the button that has opened it. */
function nameLayer(layer: HTMLElement, opener: Element | null): void {
  const title = layer.querySelector('h1, [role="heading"]');
  if (!title) {
    const name = opener !== document.body && (opener?.getAttribute('aria-label') || opener?.textContent);
    if (name) layer.setAttribute('aria-label', name);
    return;
  }
  title.id ||= `${layer.id}-title`;
  layer.setAttribute('aria-labelledby', title.id);
}

/** From there the Tab key goes on to the controls, and never back to the layer itself. */
function focusOnce(layer: HTMLElement): void {
  layer.tabIndex = -1;
  layer.style.outline = 'none';
  layer.focus();
  layer.addEventListener('blur', () => layer.removeAttribute('tabindex'), { once: true });
}
