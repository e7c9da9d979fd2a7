import type { ReactNode } from 'react';

export interface ModalWindowProps {
  /** The system's "back"; on the web Escape and the browser's Back. */
  onRequestClose: () => void;
  children: ReactNode;
}
