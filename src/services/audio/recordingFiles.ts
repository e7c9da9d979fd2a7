import { failureText } from '@/platform/failures';
import { fileStore } from '@/platform/fileStore/fileStore';

import { audioLogger } from '../telemetry/loggers';

export function readRecordingAsBase64(address: string): Promise<string> {
  return fileStore.readBase64(address);
}

/** `failureMessage` says in the log what the deletion was for. */
export function releaseRecording(address: string, failureMessage: string): void {
  try {
    fileStore.deleteFile(address);
  } catch (error) {
    audioLogger.warn(failureMessage, { uri: address, error: failureText(error) });
  }
}
