import { File } from 'expo-file-system';

import type { UploadFile } from './types';

/** Adds a file of the device to a form, as its field "file". */
export async function appendUploadFile(form: FormData, { uri, name, type }: UploadFile): Promise<void> {
  // The platform's fetch takes no { uri } parts. It reads the bytes when it sends, and encodes the name for the address
  // bar: the server decodes it.
  form.append('file', { name, type, bytes: () => new File(uri).bytes() } as unknown as Blob);
}
