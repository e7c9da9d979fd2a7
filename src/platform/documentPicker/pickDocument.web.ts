import { chooseFiles } from './chooseFiles';
import type { PickDocument } from './types';

export const pickDocument: PickDocument = async (types) => {
  const [file] = await chooseFiles(types.join(), false);
  return file
    ? { uri: URL.createObjectURL(file), name: file.name, mimeType: file.type, size: file.size }
    : null;
};
