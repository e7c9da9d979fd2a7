import { appendUploadFile } from '@/platform/uploadFile/appendUploadFile';
import type { UploadFile } from '@/platform/uploadFile/types';

import { resolveApiUrl } from './aiFetch';
import { answerInTime, sendRequest } from './sendRequest';
import { tokenBridge, withAuthHeaders } from './tokenBridge';

interface Upload {
  /** In bytes, or a guess: a large file may take longer. */
  size: number;
  signal?: AbortSignal;
}

/** Of a refused upload, out of the reply's text; empty when it names none. */
export function refusalCode(answer: string): string {
  try {
    return String(JSON.parse(answer)?.code ?? '');
  } catch {
    return '';
  }
}

/** Sends a file of the device to the server, unsigned and without what other requests say of the app. */
export async function uploadFile(
  path: string,
  file: UploadFile,
  { size, signal }: Upload,
): Promise<Response> {
  const body = new FormData();
  await appendUploadFile(body, file);
  const headers = withAuthHeaders({}, tokenBridge.get());
  return answerInTime(
    (ownSignal) => sendRequest(resolveApiUrl(path), { method: 'POST', headers, body, signal: ownSignal }),
    { signal, bytesSent: size },
  );
}
