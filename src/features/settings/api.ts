import { apiClient } from '@/services/apiClient';
import { wholeBody } from '@/services/sendRequest';
import { trackCustomEvent } from '@/services/telemetry';
import { refusalCode, uploadFile } from '@/services/uploadFile';

export function updateDisplayName(name: string): Promise<unknown> {
  return apiClient.post('/api/auth/update-user', { name });
}

export function deleteAccount(): Promise<unknown> {
  return apiClient.delete('/api/user/delete-account');
}

const UPLOAD_PATH = '/api/feedback/upload';
/** Of a large screenshot. */
const SCREENSHOT_BYTES = 1_000_000;

/** Answers the address under which the server keeps the JPEG. */
export async function uploadFeedbackImage(uri: string, signal: AbortSignal): Promise<string> {
  const picture = { uri, name: 'feedback.jpg', type: 'image/jpeg' };
  const response = await uploadFile(UPLOAD_PATH, picture, { size: SCREENSHOT_BYTES, signal });
  if (!response.ok) {
    if (response.status === 403) trackCustomEvent('signature_upload_403', { pathname: UPLOAD_PATH });
    const answer = await wholeBody(response.text()).catch(() => '');
    const failure = new Error(`Upload failed (${response.status}): ${answer}`);
    throw Object.assign(failure, { code: refusalCode(answer) });
  }
  const reply = await wholeBody(response.json() as Promise<{ url?: string } | null>);
  if (!reply?.url) throw new Error('The upload was answered without an address');
  return reply.url;
}
