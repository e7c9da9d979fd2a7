import type { TakePhoto } from './types';

/** On a desktop a browser would only open its file dialog. */
export const takeWithSystemCamera: TakePhoto | null = null;
