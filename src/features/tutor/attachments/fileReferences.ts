/** How a message names a file that the server keeps. */
import { openFoundUrl } from '@/platform/openUrl/openUrl';
import { findRedirectTarget } from '@/platform/redirectTarget/findRedirectTarget';
import { tokenBridge, withAuthHeaders } from '@/services/tokenBridge';

import type { ConversationFilePart, ConversationFileRef } from '../types';

export const R2_KEY_SCHEME = 'r2-key://';

export function isR2KeyReference(value: unknown): value is string {
  return typeof value === 'string' && value.startsWith(R2_KEY_SCHEME);
}

export function filePartOf({ fileKey, mediaType, fileName }: ConversationFileRef): ConversationFilePart {
  return { type: 'file', mediaType, url: `${R2_KEY_SCHEME}${fileKey}`, filename: fileName };
}

/** Where a file part's content is; null when it names none. `base` is the server's address, without a slash at its end. */
export function resolveFilePartOpenUrl(url: string | null | undefined, base = ''): string | null {
  if (!url) return null;
  if (!isR2KeyReference(url)) return url;
  const key = url.slice(R2_KEY_SCHEME.length);
  return key ? `${base}/api/conversation/file?key=${encodeURIComponent(key)}` : null;
}

/** Opens a file of the server outside the app, which couldn't name the session itself. */
export function openAuthedFile(url: string): Promise<void> {
  return openFoundUrl(() => findRedirectTarget(url, withAuthHeaders({}, tokenBridge.get())));
}
