import { create } from 'zustand';

import type { UpdateService, UpdateState } from './types';

/** A page is as new as its last load, so there is nothing to report unless a test says so with `setState`. */
export const useUpdateState = create<UpdateState>(() => ({
  isUpdateAvailable: false,
  isUpdatePending: false,
})) satisfies UpdateService['useUpdateState'];

export const runningUpdateId: UpdateService['runningUpdateId'] = () => null;

/** The browser fetches the new scripts when it loads the page again. */
export const downloadUpdate: UpdateService['downloadUpdate'] = async () => {
  useUpdateState.setState(({ availableUpdate }) => ({
    isUpdateAvailable: false,
    isUpdatePending: true,
    downloadedUpdate: availableUpdate,
  }));
};

export const reloadApp: UpdateService['reloadApp'] = async () => window.location.reload();
