import { useEffect, useEffectEvent, useState } from 'react';

import { subscribeAppState } from '@/platform/appState/appState';
import { useLatest } from '@/platform/latest';
import { type PhotoAccess, type PhotoAsset, photoLibrary } from '@/platform/photoLibrary/photoLibrary';

const PAGE_SIZE = 60;

export type LibraryPermissionState = 'unknown' | 'granted' | 'limited' | 'denied' | 'blocked';

function permissionOf({ scope, canAskAgain }: PhotoAccess): LibraryPermissionState {
  if (scope === 'none') return canAskAgain ? 'denied' : 'blocked';
  return scope === 'limited' ? 'limited' : 'granted';
}

interface Shown {
  photos: PhotoAsset[];
  cursor: string | null;
  hasMore: boolean;
}

const NO_PHOTOS: Shown = { photos: [], cursor: null, hasMore: true };

/** The device's photos while a picker is open, newest first. */
export function usePhotoPages() {
  const [permission, setPermission] = useState<LibraryPermissionState>('unknown');
  const [shown, setShown] = useState(NO_PHOTOS);
  const [running, setRunning] = useState<'first' | 'more' | null>(null);
  const [hasLoaded, setHasLoaded] = useState(false);
  const latest = useLatest();

  async function loadFirst() {
    const signal = latest.begin();
    setRunning('first');
    try {
      const page = await photoLibrary.listPhotos({ first: PAGE_SIZE, after: null });
      if (signal.aborted) return; // a newer load, or closed
      setShown({ photos: page.assets, cursor: page.endCursor, hasMore: page.hasNextPage });
      setHasLoaded(true);
    } catch (error) {
      console.warn('[library-picker] getAssetsAsync failed', error);
    }
    if (!signal.aborted) setRunning(null);
  }

  async function loadMore() {
    const { cursor, hasMore } = shown;
    if (!hasMore || !cursor || running) return;
    const signal = latest.begin();
    setRunning('more');
    try {
      const page = await photoLibrary.listPhotos({ first: PAGE_SIZE, after: cursor });
      if (signal.aborted) return;
      setShown(({ photos }) => ({
        photos: [...photos, ...page.assets],
        cursor: page.endCursor,
        hasMore: page.hasNextPage,
      }));
    } catch (error) {
      console.warn('[library-picker] pagination failed', error);
    }
    if (!signal.aborted) setRunning(null);
  }

  function apply(access: PhotoAccess) {
    setPermission(permissionOf(access));
    if (access.scope !== 'none') void loadFirst();
  }
  const refuse = (error: unknown) => {
    console.warn('[library-picker] photo access failed', error);
    setPermission('denied');
  };
  const requestAccess = (options?: { more?: boolean }) =>
    void photoLibrary.requestAccess(options).then(apply, refuse);

  const open = useEffectEvent(() => requestAccess());
  const returned = useEffectEvent(() => {
    if (permission === 'denied' || permission === 'blocked')
      void photoLibrary.readAccess().then(apply, refuse);
  });
  const changed = useEffectEvent(() => {
    if (hasLoaded) void loadFirst();
  });
  useEffect(() => {
    open();
    const endings = [
      subscribeAppState((state) => {
        if (state === 'active') returned();
      }),
      photoLibrary.subscribeChanges(() => changed()),
    ];
    return () => endings.forEach((end) => end());
  }, []);

  return { permission, photos: shown.photos, running, loadMore: () => void loadMore(), requestAccess };
}
