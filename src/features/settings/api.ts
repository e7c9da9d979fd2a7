import { appendUploadFile } from '@/platform/uploadFile/appendUploadFile';
import { apiClient, getApiBase, tokenBridge, withAuthHeaders } from '@/services/apiClient';
import { answerInTime, sendRequest, wholeBody } from '@/services/sendRequest';
import { trackCustomEvent } from '@/services/telemetry';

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
  const body = new FormData();
  await appendUploadFile(body, { uri, name: 'feedback.jpg', type: 'image/jpeg' });
  const headers = withAuthHeaders({}, tokenBridge.get());
  const response = await answerInTime(
    (ownSignal) =>
      sendRequest(getApiBase() + UPLOAD_PATH, { method: 'POST', headers, body, signal: ownSignal }),
    { signal, bytesSent: SCREENSHOT_BYTES },
  );
  if (!response.ok) {
    if (response.status === 403) trackCustomEvent('signature_upload_403', { pathname: UPLOAD_PATH });
    const answer = await wholeBody(response.text()).catch(() => '');
    throw new Error(`Upload failed (${response.status}): ${answer}`);
  }
  const reply = await wholeBody(response.json() as Promise<{ url?: string } | null>);
  if (!reply?.url) throw new Error('The upload was answered without an address');
  return reply.url;
}
