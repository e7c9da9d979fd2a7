/** What the app and the server tell each other while a list is filled from pasted text. */
import type { BilingualText } from '@/features/words/types';

export interface ImportPreviewWord {
  /** From 1, in the pasted text. */
  lineNumber: number;
  thai: string;
  /** May be empty. */
  ipa: string;
  /** "ai_pending": what it means and how it sounds is filled in by the import. */
  source: 'database' | 'ai_pending';
  entryKind?: 'sentence' | null;
  senseCount: number;
  /** From 0. */
  defaultSenseIndex: number;
  senses: BilingualText[];
  /** As the learner wrote it on the line. */
  lineTranslation?: string | null;
  primaryTranslation?: string | null;
}

export interface ImportPreviewPage {
  words: ImportPreviewWord[];
  pagination: { page: number; totalPages: number; total: number };
  summary: {
    newWords: number;
    alreadyInList: number;
    duplicateLines: number;
    fromDatabase: number;
    pendingAi: number;
    sentences: number;
  };
  /** Lines that the import has to leave out. */
  skipLineNumbers: number[];
}

/** What the server says of lines that it can't read. */
export interface PreviewNotes {
  parseErrors?: { lineNumber: number; error: string }[] | null;
  warnings?: string[] | null;
}

export type ImportPreview =
  | { success: true; data: ImportPreviewPage & PreviewNotes }
  | { success: false; error?: unknown; data?: PreviewNotes | null };

export interface BatchNotes {
  /** `line` is the line's text. */
  parseErrors?: { line: string; error: string }[] | null;
  /** Words without reading or meaning, since neither could be found. */
  enrichErrors?: { thai: string; error: string }[] | null;
}

export interface ImportBatchResult extends BatchNotes {
  imported: number;
  /** They stood in the list already. */
  skipped: number;
  overridesApplied?: number | null;
  overridesTruncated?: number | null;
  overridesSkipped?: { thai: string; reason: string }[] | null;
  unimported?: { thai: string }[] | null;
  /** There whenever words are `unimported`. */
  unimportedNotice?: string | null;
}

export type ImportBatchReply =
  | { success: true; data: ImportBatchResult }
  | { success: false; error?: unknown; code?: unknown };
