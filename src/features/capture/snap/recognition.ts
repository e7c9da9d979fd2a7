/** From the bytes of a photo to a word card. */
import { fileStore } from '@/platform/fileStore/fileStore';
import { imageEditor, type ImageFormat } from '@/platform/imageEditor/imageEditor';
import { withTimeout as withDeadline } from '@/platform/withTimeout';
import { ApiError, TimeoutError } from '@/services/apiErrors';

import { snapPhoto } from '../api';
import type {
  CapEnrichResult,
  CapSnapResponse,
  CapSnapResult,
  CapWordCard,
  ServerWordCard,
  StampAspect,
} from '../types';

export interface SnapUpload {
  uri: string;
  base64: string;
  format: ImageFormat;
}

const UPLOAD_WIDTH = 1536;
export const UPLOAD_QUALITY = 0.92;
const TIMEOUT_MS = 30_000;
const TIMED_OUT = 'api_timeout';
const NO_MATCH = 'snap_no_match';

export function withTimeout<T>(operation: Promise<T>, ms: number): Promise<T> {
  return withDeadline(operation, ms, () => new Error(TIMED_OUT));
}

/** A photo as it was saved, a JPEG. */
export async function encodeFullImage(uri: string): Promise<SnapUpload> {
  return { uri, base64: await fileStore.readBase64(uri), format: 'jpeg' };
}

export async function encodeLibraryImage(uri: string): Promise<SnapUpload> {
  const image = await imageEditor.edit(uri, {
    resize: { width: UPLOAD_WIDTH },
    format: 'webp',
    quality: UPLOAD_QUALITY,
    base64: true,
  });
  return { uri: image.uri, base64: image.base64 ?? '', format: image.format };
}

export function normalizeWordCard(
  card: ServerWordCard,
  confidence?: number | null,
  needsEnrich?: boolean | null,
): CapWordCard {
  return {
    globalWordId: card.globalWordId,
    thai: card.thai,
    ipa: card.ipa ?? '',
    senses: card.senses ?? [],
    isAiGenerated: card.isAiGenerated ?? true,
    confidence: card.confidence ?? confidence,
    metadata: card.metadata ?? null,
    needsEnrich: card.needsEnrich ?? needsEnrich ?? false,
  };
}

/** Which facts about a word came, for the log. */
export function metadataKeys(card: { metadata?: object | null } | null | undefined): string[] {
  return Object.entries(card?.metadata ?? {})
    .filter(([, value]) => (Array.isArray(value) ? value.length > 0 : !!value))
    .map(([key]) => key);
}

function logReply(reply: CapSnapResponse, startedAt: number): void {
  const { success, matchMethod, wordCard, confidence, needsEnrich } = reply;
  console.warn('[cap-camera] /api/cap/snap response', {
    ms: Date.now() - startedAt,
    success,
    matchMethod,
    thai: wordCard?.thai,
    confidence,
    topLevelNeedsEnrich: needsEnrich,
    wordCardNeedsEnrich: wordCard?.needsEnrich,
    sensesLen: wordCard?.senses?.length ?? 0,
    firstExampleTh: wordCard?.senses?.[0]?.examples?.th,
    metadataKeys: metadataKeys(wordCard),
  });
}

/** No word was found; the server may say what to do. */
class NoMatchError extends Error {
  constructor(readonly snapMessage: string | undefined) {
    super(NO_MATCH);
  }
}

export async function recognizeSnap(upload: SnapUpload, aspect: StampAspect): Promise<CapSnapResult> {
  if (!upload.base64) throw new Error('manipulate_failed');
  const startedAt = Date.now();
  const reply = await withTimeout(snapPhoto(upload.base64, upload.format), TIMEOUT_MS);
  logReply(reply, startedAt);
  if (!reply.success || !reply.wordCard) throw new NoMatchError(reply.error?.message ?? undefined);
  return {
    wordCard: normalizeWordCard(reply.wordCard, reply.confidence, reply.needsEnrich),
    matchMethod: reply.matchMethod ?? null,
    category: reply.category ?? null,
    imageBase64: upload.base64,
    imageFormat: upload.format,
    backgroundRemoved: false,
    aspect,
  };
}

export type SnapFailure = { kind: 'consent' } | { kind: 'timeout' } | { kind: 'other'; message?: string };

/** What a failed recognition means to the learner. */
export function explainSnapFailure(error: unknown): SnapFailure {
  const isError = error instanceof Error;
  const snapMessage = error instanceof NoMatchError ? error.snapMessage : undefined;
  console.warn('[cap-camera] capture pipeline failed', {
    message: isError ? error.message : String(error),
    name: isError ? error.name : undefined,
    snapMessage,
  });
  if (error instanceof ApiError && error.status === 451) return { kind: 'consent' };
  if (error instanceof ApiError && error.isAiLocked) return { kind: 'other', message: error.userMessage };
  if (error instanceof TimeoutError || (isError && error.message === TIMED_OUT)) return { kind: 'timeout' };
  return { kind: 'other', message: snapMessage };
}

/** Whether the server can still add examples or facts to a card. */
export function isIncomplete({ globalWordId, needsEnrich, senses }: CapWordCard): boolean {
  return globalWordId !== '' && (needsEnrich === true || !senses[0]?.examples?.th);
}

/** The card with what the server has added, or null when that is nothing. */
export function enrichedCard(card: CapWordCard, { success, wordCard }: CapEnrichResult): CapWordCard | null {
  if (!success || !wordCard?.senses?.length) return null;
  return {
    ...card,
    senses: wordCard.senses,
    ipa: wordCard.ipa || card.ipa,
    metadata: wordCard.metadata ?? card.metadata ?? null,
    needsEnrich: false,
  };
}
