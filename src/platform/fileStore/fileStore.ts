import { Directory, File, Paths } from 'expo-file-system';

import type { FileStore } from './types';

export type { FileStore } from './types';

function withSlash(address: string): string {
  return address.endsWith('/') ? address : `${address}/`;
}

function fileToWrite(address: string): File {
  const file = new File(address);
  file.create({ intermediates: true, overwrite: true });
  return file;
}

export const fileStore: FileStore = {
  get cacheDirectory() {
    return withSlash(Paths.cache.uri);
  },
  get documentDirectory() {
    return withSlash(Paths.document.uri);
  },
  whenReady: async () => {},

  directoryExists: (address) => new Directory(address).exists,
  createDirectory: (address) => new Directory(address).create({ intermediates: true, idempotent: true }),
  deleteDirectory(address) {
    const directory = new Directory(address);
    if (directory.exists) directory.delete();
  },
  listDirectory: (address) => new Directory(address).list().map((entry) => entry.name),
  directorySize(address) {
    const directory = new Directory(address);
    return directory.exists ? (directory.size ?? 0) : 0;
  },

  fileExists: (address) => new File(address).exists,
  fileSize(address) {
    const file = new File(address);
    return file.exists ? file.size : 0;
  },
  writeBytes: (address, bytes) => fileToWrite(address).write(bytes),
  writeText: (address, text) => fileToWrite(address).write(text),
  writeBase64: (address, base64) => fileToWrite(address).write(base64, { encoding: 'base64' }),
  deleteFile(address) {
    const file = new File(address);
    if (file.exists) file.delete();
  },
  moveFile: (from, to) => new File(from).moveSync(new File(to), { overwrite: true }),

  takeForeignChange: () => false,

  readBytes: (address) => new File(address).bytes(),
  readText: (address) => new File(address).text(),
  readBase64: (address) => new File(address).base64(),
};
