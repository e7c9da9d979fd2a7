import { create } from 'zustand';

import type { TakePhoto } from '@/platform/camera/types';

type Photo = Awaited<ReturnType<TakePhoto>>;

interface CameraDialogState {
  /** Whom the dialog gives its photo; null while it is closed. */
  answer: ((photo: Photo) => void) | null;
}

export const useCameraDialogStore = create<CameraDialogState>()(() => ({ answer: null }));

export function closeCameraDialog(photo: Photo): void {
  useCameraDialogStore.getState().answer?.(photo);
  useCameraDialogStore.setState({ answer: null });
}

/** For devices without a camera app. Null when the learner took no photo. */
export function takePhotoInDialog(): Promise<Photo> {
  closeCameraDialog(null);
  return new Promise((answer) => useCameraDialogStore.setState({ answer }));
}
