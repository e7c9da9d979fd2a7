import { apiClient } from '@/services/apiClient';

interface SharedRecording {
  globalWordId: string;
  /** A WAV file in base64. */
  audioData: string;
  score: number;
  /** The learner has just agreed that others may hear their recordings. */
  acceptConsent: boolean;
}

/** "pending": others hear it after a review. */
export function shareRecording(recording: SharedRecording): Promise<{ status: string }> {
  return apiClient.post('/api/pronunciations', recording);
}
