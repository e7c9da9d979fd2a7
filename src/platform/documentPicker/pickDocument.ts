import { getDocumentAsync } from 'expo-document-picker';

import { inSystemWindow } from '../modalWindow/systemWindow';
import type { PickDocument } from './types';

export const pickDocument: PickDocument = async (types) => {
  const { assets } = await inSystemWindow(() =>
    getDocumentAsync({ type: [...types], copyToCacheDirectory: true }),
  );
  return assets?.[0] ?? null;
};
