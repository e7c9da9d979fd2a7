import { wholeBody } from '@/services/sendRequest';
import { refusalCode, uploadFile } from '@/services/uploadFile';

import type { FileToUpload, UploadFailureReason, UploadResult } from './types';
import { defaultUploadName, resolveMediaType } from './uploadType';

/** The largest file that the server takes. */
export const MAX_FILE_BYTES = 10_485_760;

const REASONS_BY_CODE: Partial<Record<string, UploadFailureReason>> = {
  too_large: 'too_large',
  STORAGE_FULL: 'storage_full',
  unsupported_type: 'unsupported_type',
  invalid_content: 'unsupported_type',
};

const failed = (reason: UploadFailureReason): UploadResult => ({ ok: false, reason });

/** Never rejects. */
export async function uploadConversationFile(
  { uri, name, mimeType, size }: FileToUpload,
  signal?: AbortSignal,
): Promise<UploadResult> {
  const type = resolveMediaType(mimeType, name);
  if (!type) return failed('unsupported_type');
  if (size !== undefined && size > MAX_FILE_BYTES) return failed('too_large');
  try {
    const file = { uri, name: name || defaultUploadName(type), type };
    const response = await uploadFile('/api/conversation/upload', file, {
      size: size ?? MAX_FILE_BYTES,
      signal,
    });
    if (response.ok) return { ok: true, file: await wholeBody(response.json()) };
    if (response.status === 401) return failed('unauthorized');
    if (response.status === 429) return failed('rate_limited');
    const answer = await wholeBody(response.text());
    return failed(REASONS_BY_CODE[refusalCode(answer)] ?? 'unknown');
  } catch {
    return failed(signal?.aborted ? 'canceled' : 'network');
  }
}
