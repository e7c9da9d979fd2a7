import { launchImageLibraryAsync } from 'expo-image-picker';
import {
  addListener,
  getAssetInfoAsync,
  getAssetsAsync,
  getPermissionsAsync,
  type PermissionResponse,
  presentPermissionsPickerAsync,
  requestPermissionsAsync,
} from 'expo-media-library/legacy';

import { inSystemWindow } from '../modalWindow/systemWindow';
import type { PhotoAccess, PhotoLibrary } from './types';

export type { PhotoAccess, PhotoAsset, PhotoPage } from './types';

function toAccess({ accessPrivileges, granted, canAskAgain }: PermissionResponse): PhotoAccess {
  if (accessPrivileges === 'limited') return { scope: 'limited', canAskAgain };
  return { scope: accessPrivileges === 'all' || granted ? 'all' : 'none', canAskAgain };
}

const onlyPhotos = ['photo'] as const;

export const photoLibrary: PhotoLibrary = {
  async requestAccess({ more = false } = {}) {
    const access = toAccess(await requestPermissionsAsync(false, [...onlyPhotos]));
    if (more && access.scope === 'limited') await presentPermissionsPickerAsync([...onlyPhotos]);
    return access;
  },
  readAccess: async () => toAccess(await getPermissionsAsync(false, [...onlyPhotos])),

  async listPhotos({ first, after }) {
    const page = await getAssetsAsync({
      first,
      after: after ?? undefined,
      mediaType: 'photo',
      sortBy: [['creationTime', false]],
    });
    return { assets: page.assets, endCursor: page.endCursor || null, hasNextPage: page.hasNextPage };
  },

  subscribeChanges(onChange) {
    const subscription = addListener(onChange);
    return () => subscription.remove();
  },

  readLocalUri: async ({ id }) => (await getAssetInfoAsync(id)).localUri ?? null,

  async pickPhoto() {
    const { assets } = await inSystemWindow(() =>
      launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1, exif: false }),
    );
    return assets?.[0]?.uri ?? null;
  },

  async pickPhotos(limit) {
    const { assets } = await inSystemWindow(() =>
      launchImageLibraryAsync({
        mediaTypes: ['images'],
        quality: 0.8,
        exif: false,
        allowsMultipleSelection: true,
        selectionLimit: limit,
      }),
    );
    // Some systems' pickers know no limit.
    return (assets ?? []).slice(0, limit).map(({ uri }) => uri);
  },

  forgetChosen() {},
};
