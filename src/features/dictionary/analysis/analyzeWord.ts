import type { DictionaryAnalysis, DictionaryAnalysisRequest } from '@/features/words/types';
import { failureText } from '@/platform/failures';
import { readAiStream } from '@/services/aiStream';
import { ApiError, refusalText } from '@/services/apiErrors';
import { studyLogger } from '@/services/telemetry';

import { fetchAnalysis, streamAnalysis } from '../api';

interface AnalysisReader {
  signal: AbortSignal;
  /** Gets the analysis again and again while it grows. */
  show: (analysis: DictionaryAnalysis) => void;
  /** Gets the server's explanation, where it gives one. */
  fail: (message: string | null) => void;
}

/** Asks for the analysis as a stream, and at once when the stream fails. Never rejects. */
export async function analyzeWord(request: DictionaryAnalysisRequest, reader: AnalysisReader): Promise<void> {
  try {
    await showStream(request, reader);
  } catch (error) {
    await showWhole(request, reader, failureText(error));
  }
}

async function showStream(
  request: DictionaryAnalysisRequest,
  { signal, show, fail }: AnalysisReader,
): Promise<void> {
  let hasPartial = false;
  const end = await readAiStream((asking) => streamAnalysis(request, asking), {
    signal,
    show(partial) {
      hasPartial = true;
      show(partial);
    },
    afterConsent: 'stop',
  });
  if (end.kind === 'refused' && end.reason === 'quota') fail(end.message);
  if (end.kind !== 'complete') return;
  try {
    show(JSON.parse(end.text));
  } catch (error) {
    studyLogger.warn('Dictionary AI final JSON parse failed', {
      word: request.word.slice(0, 20),
      accumulatedLength: end.text.length,
      hasPartial,
      error: failureText(error),
    });
    if (!hasPartial) fail(null);
  }
}

async function showWhole(
  request: DictionaryAnalysisRequest,
  { show, fail }: AnalysisReader,
  reason: string,
): Promise<void> {
  const word = request.word.slice(0, 20);
  try {
    const { data } = await fetchAnalysis(request);
    studyLogger.warn('Dictionary AI stream failed, served by non-streaming fallback', { word, reason });
    show(data);
  } catch (error) {
    if (error instanceof ApiError && error.isConsentRequired) return;
    studyLogger.warn('Dictionary AI analysis failed', {
      word,
      error: refusalText(error, 'Analysis failed'),
      streamFailure: reason,
    });
    fail(null);
  }
}
