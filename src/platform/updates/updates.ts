import * as Updates from 'expo-updates';

import type { UpdateService } from './types';

export const useUpdateState: UpdateService['useUpdateState'] = Updates.useUpdates;

export const runningUpdateId: UpdateService['runningUpdateId'] = () =>
  Updates.isEmbeddedLaunch ? null : Updates.updateId;

export const downloadUpdate: UpdateService['downloadUpdate'] = async () => {
  await Updates.fetchUpdateAsync();
};

export const reloadApp: UpdateService['reloadApp'] = () => Updates.reloadAsync();
