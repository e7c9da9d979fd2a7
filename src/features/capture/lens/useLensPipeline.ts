import { useEffect, useState } from 'react';

import { CapMLModule } from '@/platform/capMl/capMl';
import { failureCode } from '@/platform/failures';

import type { LensOcrPayload } from '../types';
import { trackLensOcrDone, trackLensOcrFailed, trackLensOpen } from './lensEvents';
import { buildLensTokens } from './lensTokens';
import { TokenizeError, tokenizeOcrText } from './tokenizeOcrText';

export type LensPipelineStatus = 'idle' | 'processing' | 'empty' | 'ready' | 'error';
/** Null for a failure that tells nothing of its cause. */
export type LensErrorKind = 'network' | 'server' | 'engine' | null;

export interface LensPipelineState extends LensOcrPayload {
  status: LensPipelineStatus;
  errorKind: LensErrorKind;
  /** Reads the same photo again. */
  retry: () => void;
}

type Shown = Omit<LensPipelineState, 'retry'>;

const NOTHING_READ: LensOcrPayload = { tokens: [], lines: [], alignQuality: 'none' };
const IDLE: Shown = { ...NOTHING_READ, status: 'idle', errorKind: null };

function errorKindOf(error: unknown): LensErrorKind {
  if (error instanceof TokenizeError) return error.kind;
  return failureCode(error)?.startsWith('OCR_') ? 'engine' : null;
}

function reportFailure(error: unknown, counts: { charCount: number | null; blockCount: number | null }) {
  trackLensOcrFailed({
    code: failureCode(error) ?? null,
    message: error instanceof Error ? error.name : typeof error,
    kind: error instanceof TokenizeError ? error.kind : null,
    ...counts,
  });
  console.warn('[lens] pipeline failed', error, counts);
}

/** Reads a photo once. Says nothing any more when `signal` has been aborted. */
async function readPhoto(uri: string, signal: AbortSignal, show: (result: Shown) => void): Promise<void> {
  let counts: { charCount: number | null; blockCount: number | null } = { charCount: null, blockCount: null };
  trackLensOpen();
  try {
    const { blocks, fullText } = await CapMLModule.recognizeText(uri);
    if (signal.aborted) return; // another photo, or another try
    counts = { charCount: fullText.length, blockCount: blocks.length };
    const payload =
      blocks.length > 0 && fullText.trim()
        ? buildLensTokens(blocks, fullText, await tokenizeOcrText(fullText))
        : NOTHING_READ;
    if (signal.aborted) return;
    const status = payload.lines.length > 0 ? 'ready' : 'empty';
    show({ ...payload, status, errorKind: null });
    trackLensOcrDone({
      status,
      blockCount: blocks.length,
      tokenCount: payload.tokens.length,
      tappableCount: status === 'ready' ? payload.tokens.filter(({ tappable }) => tappable).length : 0,
      alignQuality: payload.alignQuality,
      charCount: fullText.length,
    });
  } catch (error) {
    if (signal.aborted) return;
    show({ ...NOTHING_READ, status: 'error', errorKind: errorKindOf(error) });
    reportFailure(error, counts);
  }
}

/** Turns a prepared photo into lines that can be tapped. */
export function useLensPipeline(uri: string | null, enabled = true): LensPipelineState {
  const photo = enabled ? uri || null : null;
  const [attempt, setAttempt] = useState(0);
  const [shown, setShown] = useState<Shown & { photo: string | null; attempt: number }>({
    ...IDLE,
    photo: null,
    attempt: 0,
  });

  useEffect(() => {
    if (!photo) return;
    const run = new AbortController();
    void readPhoto(photo, run.signal, (result) => setShown({ ...result, photo, attempt }));
    return () => run.abort();
  }, [photo, attempt]);

  const retry = () => setAttempt((before) => before + 1);
  if (!photo) return { ...IDLE, retry };
  const isCurrent = shown.photo === photo && shown.attempt === attempt;
  const { photo: _photo, attempt: _attempt, ...result } = shown;
  return isCurrent ? { ...result, retry } : { ...result, status: 'processing', errorKind: null, retry };
}
