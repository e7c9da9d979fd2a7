import { fileStore } from '../fileStore/fileStore';

export interface PlayableAddress {
  url: string;
  /** Gives the browser its memory back; the address plays no more. */
  release(): void;
}

/** What the browser's audio element can play: files of the app's own store become addresses of the page. */
export async function toPlayableAddress(address: string): Promise<PlayableAddress> {
  if (!address.startsWith(fileStore.cacheDirectory) && !address.startsWith(fileStore.documentDirectory)) {
    return { url: address, release: () => {} };
  }
  const bytes = await fileStore.readBytes(address);
  const type = address.endsWith('.wav') ? 'audio/wav' : 'audio/mpeg';
  const url = URL.createObjectURL(new Blob([new Uint8Array(bytes)], { type }));
  return { url, release: () => URL.revokeObjectURL(url) };
}
