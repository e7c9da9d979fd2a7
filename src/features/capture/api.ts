import { apiClient } from '@/services/apiClient';

import type {
  CapCollectRequest,
  CapEnrichResult,
  CapEntry,
  CapEntryPage,
  CapSnapResponse,
  LensCapture,
  LensCapturePage,
  LensUpload,
} from './types';

const ENTRIES = '/api/cap/entries';
const SCANS = '/api/lens/captures';
const RECOGNITION_TIMEOUT_MS = 30_000;

function pageQuery(limit: number, cursor?: string | null): string {
  return `?limit=${limit}${cursor ? `&cursor=${encodeURIComponent(cursor)}` : ''}`;
}

export function snapPhoto(imageBase64: string, imageFormat: 'jpeg' | 'webp'): Promise<CapSnapResponse> {
  return apiClient.post('/api/cap/snap', { imageBase64, imageFormat }, { timeoutMs: RECOGNITION_TIMEOUT_MS });
}

export function enrichWord(globalWordId: string): Promise<CapEnrichResult> {
  const path = `/api/cap/enrich?globalWordId=${encodeURIComponent(globalWordId)}`;
  return apiClient.get(path, { timeoutMs: RECOGNITION_TIMEOUT_MS });
}

export function collectWord(
  request: CapCollectRequest,
): Promise<{ success?: boolean | null; isNewWord?: boolean | null } | undefined> {
  return apiClient.post('/api/cap/collect', request);
}

export function fetchCapEntries(limit: number, cursor?: string | null): Promise<CapEntryPage> {
  return apiClient.get(ENTRIES + pageQuery(limit, cursor));
}

export async function fetchCapEntry(entryId: string): Promise<CapEntry> {
  const reply = await apiClient.get<{ entry: CapEntry }>(`${ENTRIES}?entryId=${encodeURIComponent(entryId)}`);
  return reply.entry;
}

export async function deleteCapEntry(entryId: string): Promise<void> {
  await apiClient.delete(`${ENTRIES}?entryId=${encodeURIComponent(entryId)}`);
}

export function listLensCaptures({
  limit,
  cursor,
}: {
  limit: number;
  cursor?: string | null;
}): Promise<LensCapturePage> {
  return apiClient.get(SCANS + pageQuery(limit, cursor));
}

export async function getLensCapture(id: string): Promise<LensCapture> {
  const reply = await apiClient.get<{ capture: LensCapture }>(`${SCANS}/${encodeURIComponent(id)}`);
  return reply.capture;
}

export async function uploadLensCapture(upload: LensUpload): Promise<LensCapture> {
  const reply = await apiClient.post<{ capture: LensCapture }>(SCANS, upload);
  return reply.capture;
}

export async function deleteLensCapture(id: string): Promise<void> {
  await apiClient.delete(`${SCANS}/${encodeURIComponent(id)}`);
}

/** The reply is whatever came: see fetchSentenceTranslation. */
export function translateSentence(text: string, tokens: string[]): Promise<unknown> {
  return apiClient.post('/api/lens/sentence', { text, tokens });
}

/** At most 50 words. The reply is whatever came: see fetchWordBriefs. */
export function fetchBriefs(words: string[]): Promise<{ entries?: Record<string, unknown> | null }> {
  return apiClient.post('/api/dictionary/batch', { words });
}
