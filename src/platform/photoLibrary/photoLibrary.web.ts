import { chooseFiles } from '../documentPicker/chooseFiles';
import type { PhotoAccess, PhotoAsset, PhotoLibrary } from './types';

export type { PhotoAccess, PhotoAsset, PhotoPage } from './types';

/** Journeys set it in the page, since browsers never refuse photos. */
declare global {
  var __VELMARION_PHOTO_ACCESS__: PhotoAccess | undefined;
}

/** Browsers show a page no photos but those that somebody chose in the file dialog. */
let chosen: PhotoAsset[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

const access = (): PhotoAccess =>
  globalThis.__VELMARION_PHOTO_ACCESS__ ?? { scope: 'limited', canAskAgain: true };

async function addPhotos(): Promise<void> {
  const files = await chooseFiles('image/*', true);
  if (files.length === 0) return;
  const photos = files.map((file) => ({ id: `photo-${++lastId}`, uri: URL.createObjectURL(file) }));
  chosen = [...photos, ...chosen];
  listeners.forEach((listener) => listener());
}

export const photoLibrary: PhotoLibrary = {
  async requestAccess({ more = false } = {}) {
    // Nobody waits for the dialog: some browsers never tell that it was closed.
    if (access().scope !== 'none' && (more || chosen.length === 0)) void addPhotos();
    return access();
  },
  readAccess: async () => access(),

  async listPhotos({ first, after }) {
    const start = chosen.findIndex(({ id }) => id === after) + 1;
    const assets = chosen.slice(start, start + first);
    return { assets, endCursor: assets.at(-1)?.id ?? null, hasNextPage: start + first < chosen.length };
  },

  subscribeChanges(onChange) {
    listeners.add(onChange);
    return () => void listeners.delete(onChange);
  },

  readLocalUri: async ({ uri }) => uri,

  async pickPhoto() {
    const [file] = await chooseFiles('image/*', false);
    return file ? URL.createObjectURL(file) : null;
  },

  async pickPhotos(limit) {
    const files = await chooseFiles('image/*', limit > 1);
    return files.slice(0, limit).map((file) => URL.createObjectURL(file));
  },

  forgetChosen() {
    chosen.forEach(({ uri }) => URL.revokeObjectURL(uri));
    chosen = [];
  },
};
