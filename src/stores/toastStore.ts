/** The app's one toast. Any code may show it; `ui/toast` draws it. */

/** Decides how a screen reader announces the toast, not how it looks. */
export type ToastAction = 'success' | 'error' | 'info' | 'warning';

export interface ToastButton {
  label: string;
  onPress: () => void;
}

/** Replaced by every change, never changed in place. */
export interface ToastState {
  id: number;
  message: string;
  action: ToastAction;
  onPress?: () => void;
  actionButton?: ToastButton;
  /** Fading out. */
  hiding: boolean;
}

export interface ToastOptions {
  /** Milliseconds until the toast starts to fade. */
  duration?: number;
  onPress?: () => void;
  actionButton?: ToastButton;
}

const DEFAULT_DURATION_MS = 4000;
/** For toasts whose button undoes something. */
export const UNDO_TOAST_DURATION_MS = 5000;
export const TOAST_FADE_MS = 200;

let current: ToastState | null = null;
let lastId = 0;
let hideTimer: ReturnType<typeof setTimeout> | undefined;
let fadeTimer: ReturnType<typeof setTimeout> | undefined;
const renderers = new Set<() => void>();

export const getToast = () => current;

export function subscribeToast(renderer: () => void): () => void {
  renderers.add(renderer);
  return () => void renderers.delete(renderer);
}

function replaceToast(next: ToastState | null) {
  current = next;
  renderers.forEach((renderer) => renderer());
}

export function showToast(message: string, action: ToastAction = 'success', options: ToastOptions = {}) {
  if (renderers.size === 0) {
    console.warn('[toast] showToast called while no ToastProvider/ToastHost is mounted:', message);
  }
  clearTimeout(hideTimer);
  clearTimeout(fadeTimer);
  const { duration = DEFAULT_DURATION_MS, onPress, actionButton } = options;
  replaceToast({ id: ++lastId, message, action, onPress, actionButton, hiding: false });
  hideTimer = setTimeout(hideToast, duration);
}

export function hideToast() {
  if (!current || current.hiding) return;
  const { id } = current;
  clearTimeout(hideTimer);
  replaceToast({ ...current, hiding: true });
  fadeTimer = setTimeout(() => {
    if (current?.id === id) replaceToast(null);
  }, TOAST_FADE_MS);
}

const isShown = (id: number) => current?.id === id && !current.hiding;

export function pressToast(toast: ToastState) {
  toast.onPress?.();
  // Its own action may have shown another toast, which has to stay.
  if (isShown(toast.id)) hideToast();
}

export function pressToastButton(toast: ToastState) {
  if (!isShown(toast.id)) return;
  hideToast();
  toast.actionButton?.onPress();
}

const toastHandle = { show: showToast };

export const useToast = () => toastHandle;
