import type { WordBrief } from '../types';
import type { LensSentenceState } from './useLensSentence';

/** What one photo has taught, for the next ones: a menu that is photographed again isn't translated again. */
export interface LensMemory {
  translations: Map<string, LensSentenceState>;
  briefs: Map<string, WordBrief>;
}

export const createLensMemory = (): LensMemory => ({ translations: new Map(), briefs: new Map() });
