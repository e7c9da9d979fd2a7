import type {
  DictionaryEntry,
  DictionarySaveRequest,
  NormalizedEntry,
  ReverseLookupEntry,
  ReverseLookupResult,
} from '@/features/words/types';
import { containsThaiScript } from '@/ui/thai/glyphRules';

/** The server's cuts may hold blanks, hyphens and Latin pieces. */
export function isValidThaiSyllableSegment(text: string): boolean {
  return containsThaiScript(text);
}

export function filterValidThaiSyllableSegments(segments: string[]): string[] {
  return segments.filter(isValidThaiSyllableSegment);
}

export function normalizeLookupEntry(entry: DictionaryEntry, globalWordId?: string | null): NormalizedEntry {
  return {
    ...entry,
    syllables: filterValidThaiSyllableSegments(entry.syllables ?? []),
    wordParts: (entry.wordParts ?? []).filter((part) => isValidThaiSyllableSegment(part.thai)),
    globalWordId: globalWordId ?? entry.globalWordId,
  };
}

/** An AI entry has no identifier until it is saved. */
export function buildDictionarySaveRequest(entry: DictionaryEntry): DictionarySaveRequest {
  return entry.globalWordId ? { globalWordId: entry.globalWordId } : { thai: entry.thai, aiResult: true };
}

/** The Thai words found, also from a result in the older form. */
export function reverseCandidates(result: ReverseLookupResult): ReverseLookupEntry[] {
  return result.entries ?? (result.thai ?? []).map((thai) => ({ thai, origin: 'ai' }));
}
