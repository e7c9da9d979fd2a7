import { getDocumentAsync } from 'expo-document-picker';

import type { PickDocument } from './types';

export const pickDocument: PickDocument = async (types) => {
  const { assets } = await getDocumentAsync({ type: [...types], copyToCacheDirectory: true });
  return assets?.[0] ?? null;
};
