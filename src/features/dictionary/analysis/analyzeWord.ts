import { ApiError } from '@/services/apiClient';
import { readStreamedJson } from '@/services/streamedJson';
import { studyLogger } from '@/services/telemetry';
import { useAiConsentStore } from '@/stores/aiConsentStore';

import { fetchAnalysis, streamAnalysis } from '../api';
import type { DictionaryAnalysis, DictionaryAnalysisRequest } from '../types';

interface AnalysisReader {
  signal: AbortSignal;
  /** Gets the analysis again and again while it grows. */
  show: (analysis: DictionaryAnalysis) => void;
}

/** Asks for the analysis as a stream, and at once when the stream fails. Never rejects. */
export async function analyzeWord(request: DictionaryAnalysisRequest, reader: AnalysisReader): Promise<void> {
  try {
    await showStream(request, reader);
  } catch (error) {
    if (reader.signal.aborted) return;
    await showWhole(request, reader, messageOf(error));
  }
}

async function showStream(
  request: DictionaryAnalysisRequest,
  { signal, show }: AnalysisReader,
): Promise<void> {
  const response = await streamAnalysis(request, signal);
  if (response.status === 451) {
    // The consent that we knew of is gone. Only without it does the dialog ask again.
    if (!signal.aborted) {
      useAiConsentStore.setState({ hasConsent: false, consentedAt: null, consentRequired: true });
    }
    return;
  }
  if (response.status === 403 || response.status === 429) return;
  if (!response.ok) throw new Error(`HTTP ${response.status}`);

  let hasPartial = false;
  const text = await readStreamedJson(response, (partial) => {
    hasPartial = true;
    show(partial);
  });
  if (signal.aborted) return;
  try {
    show(JSON.parse(text));
  } catch (error) {
    studyLogger.warn('Dictionary AI final JSON parse failed', {
      word: request.word.slice(0, 20),
      accumulatedLength: text.length,
      hasPartial,
      error: messageOf(error),
    });
  }
}

async function showWhole(
  request: DictionaryAnalysisRequest,
  { show }: AnalysisReader,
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
      error: error instanceof ApiError ? error.userMessage : 'Analysis failed',
      streamFailure: reason,
    });
  }
}

function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
