import type { ConversationFileRef } from '../types';

/** What the attach menu leads to, beside the app's own photo grid. */
export type AttachmentChoice = 'camera' | 'file';

export interface PendingImage {
  /** The picture on the device. */
  previewUri: string;
  ref: ConversationFileRef;
}

export interface FileToUpload {
  uri: string;
  name?: string;
  mimeType?: string;
  /** In bytes. */
  size?: number;
}

export type UploadFailureReason =
  | 'unsupported_type'
  | 'too_large'
  | 'storage_full'
  | 'rate_limited'
  | 'unauthorized'
  | 'network'
  | 'canceled'
  | 'unknown';
export type UploadResult =
  | { ok: true; file: ConversationFileRef }
  | { ok: false; reason: UploadFailureReason };

export type ImagePickFailureReason =
  | 'canceled'
  | 'permission_denied'
  | 'compress_failed'
  | 'unsupported_type'
  | 'unknown';
export type ImagePickResult =
  | { ok: true; image: { uri: string; format: 'jpeg'; size: number } }
  | { ok: false; reason: ImagePickFailureReason };

export type DocumentPickResult =
  | { ok: true; document: { uri: string; name: string; mimeType?: string; size?: number } }
  | { ok: false; reason: 'canceled' | 'unsupported_type' | 'unknown' };
