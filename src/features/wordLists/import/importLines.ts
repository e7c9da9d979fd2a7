// The text that a learner pastes to fill a word list: one Thai word a line, with a translation of their own if they like.
// The server reads it with the same functions.
import type { AppLocale } from '@/locales/localeStore';

export const IMPORT_PREVIEW_PAGE_SIZE = 50;
export const IMPORT_BATCH_SIZE = 50;
/** Lines above which the import takes a while. */
export const IMPORT_WARN_THRESHOLD = 1000;
/** New words above which the text has to be shortened. */
export const IMPORT_HARD_LIMIT = 5000;
/** The server shortens definitions to so many characters. */
export const USER_TRANSLATION_MAX = 20;
/** Batches in a row without a valid word that end an import. */
export const MAX_CONSECUTIVE_ALL_INVALID = 3;

/** Letters, vowels, marks, ๆ and digits; no other sign of the Thai block. */
const WORD_CHARACTER = '[\\u0E01-\\u0E2E\\u0E30-\\u0E3A\\u0E40-\\u0E4E\\u0E50-\\u0E59]';
export const THAI_ONLY_REGEX = new RegExp(`^${WORD_CHARACTER}+$`);
const LEADING_WORD = new RegExp(`^${WORD_CHARACTER}*`);
const LEADING_SEPARATORS = /^[\s,，|\-、;；:：]+/;
/** They come along with words that are copied from web pages. */
const UNSEEN_SIGNS = /[\u200B\u200E\u200F\u2060\uFEFF]/g;
const THAI_BLOCK = /[\u0E00-\u0E7F]/;
const HAN = /\p{Script=Han}/u;

export interface LineTranslation {
  text: string;
  lang: AppLocale;
}

export type ParsedImportLine =
  | { kind: 'skip' }
  | { kind: 'error'; line: string; error: string }
  | { kind: 'word'; thai: string; lineTranslation?: LineTranslation };

/** Each in the language that the learner reads. */
export type TranslationOverrides = Record<string, { zh: string } | { en: string }>;

export interface ImportEdits {
  translationOverrides: TranslationOverrides;
  /** Words whose translation on the line was cleared. */
  suppressLineTranslations: string[];
}

export interface ImportBatch extends Partial<ImportEdits> {
  text: string;
}

/** What the learner typed over the previewed translations, by Thai word. */
export type OverrideTexts = Record<string, string>;

interface PreviewedWord {
  thai: string;
  lineTranslation?: string | null;
  primaryTranslation?: string | null;
}

/** For a trimmed line. */
export function isCommentLine(line: string): boolean {
  return line.startsWith('#') || line.startsWith('//');
}

/** A translation without what may stand before it on a line. */
export function withoutSeparators(text: string): string {
  return text.replace(LEADING_SEPARATORS, '').trim();
}

export function parseImportLine(rawLine: string): ParsedImportLine {
  const line = rawLine.replace(UNSEEN_SIGNS, '').trim();
  if (!line || isCommentLine(line)) return { kind: 'skip' };

  const thai = LEADING_WORD.exec(line)![0];
  const rest = line.slice(thai.length);
  if (!thai || (rest && !LEADING_SEPARATORS.test(rest))) {
    const [character] = rest;
    const position = thai.length + 1;
    return { kind: 'error', line, error: `仅允许泰文字符，第 ${position} 个字符 "${character}" 不合法` };
  }
  const text = withoutSeparators(rest);
  const strayThai = THAI_BLOCK.exec(text)?.[0];
  if (strayThai) {
    const error = `译文不能包含泰文（"${strayThai}"）：每行只写一个泰文词，词内不能有空格`;
    return { kind: 'error', line, error };
  }
  if (!text) return { kind: 'word', thai };
  return { kind: 'word', thai, lineTranslation: { text, lang: HAN.test(text) ? 'zh' : 'en' } };
}

function meaningfulLines(text: string): string[] {
  return text
    .split('\n')
    .map((line) => line.trim())
    .filter((line) => line && !isCommentLine(line));
}

export function countMeaningfulLines(text: string): number {
  return meaningfulLines(text).length;
}

/** Line numbers count from 1, blank and comment lines too. */
export function dropImportLines(text: string, lineNumbers: number[]): string {
  const dropped = new Set(lineNumbers);
  return text
    .split('\n')
    .filter((_, index) => !dropped.has(index + 1))
    .join('\n');
}

export function chunkImportText(text: string, chunkSize: number): string[] {
  if (chunkSize <= 0) throw new Error(`chunkSize must be positive, got ${chunkSize}`);
  const lines = meaningfulLines(text);
  const chunks: string[] = [];
  for (let start = 0; start < lines.length; start += chunkSize) {
    chunks.push(lines.slice(start, start + chunkSize).join('\n'));
  }
  return chunks;
}

function baselineOf({ lineTranslation, primaryTranslation }: PreviewedWord): string {
  return lineTranslation ?? primaryTranslation ?? '';
}

/** What a previewed word's field shows. */
export function effectiveTranslation(word: PreviewedWord, overrideTexts: OverrideTexts): string {
  return overrideTexts[word.thai] ?? baselineOf(word);
}

export function nextOverrideTexts(
  overrideTexts: OverrideTexts,
  word: PreviewedWord,
  typed: string,
): OverrideTexts {
  const { [word.thai]: _before, ...others } = overrideTexts;
  return typed === baselineOf(word) ? others : { ...others, [word.thai]: typed };
}

/** Whether the word gets a definition of the learner's own. */
export function hasUserDefinition(word: PreviewedWord, overrideTexts: OverrideTexts): boolean {
  const typed = overrideTexts[word.thai];
  return typed === undefined ? Boolean(word.lineTranslation) : typed.trim() !== '';
}

export function buildOverridePayload(overrideTexts: OverrideTexts, locale: AppLocale): ImportEdits {
  const translationOverrides: TranslationOverrides = {};
  const suppressLineTranslations: string[] = [];
  for (const [thai, typed] of Object.entries(overrideTexts)) {
    const text = typed.trim();
    if (text) translationOverrides[thai] = locale === 'zh' ? { zh: text } : { en: text };
    else suppressLineTranslations.push(thai);
  }
  return { translationOverrides, suppressLineTranslations };
}

/**
 * Sends each override with the batch in which its word comes first. One translation of a word counts, so those on the
 * lines of other batches are suppressed.
 */
export function planImportBatches(
  batchTexts: string[],
  translationOverrides: TranslationOverrides,
  suppressLineTranslations: string[],
): ImportBatch[] {
  const batches = batchTexts.map((text) =>
    text
      .split('\n')
      .map(parseImportLine)
      .filter((line) => line.kind === 'word'),
  );
  const firstBatch = new Map<string, number>();
  const firstTranslated = new Map<string, number>();
  for (const [index, lines] of batches.entries()) {
    for (const { thai, lineTranslation } of lines) {
      if (!firstBatch.has(thai)) firstBatch.set(thai, index);
      if (lineTranslation && !firstTranslated.has(thai)) firstTranslated.set(thai, index);
    }
  }
  const hasOverride = (thai: string) => Object.hasOwn(translationOverrides, thai);
  const ownerBatch = (thai: string) => (hasOverride(thai) ? firstBatch : firstTranslated).get(thai);

  return batchTexts.map((text, index) => {
    const overrides = Object.entries(translationOverrides).filter(([thai]) => firstBatch.get(thai) === index);
    const translated = batches[index].filter((line) => line.lineTranslation).map(({ thai }) => thai);
    const suppressed = [...new Set(translated)].filter(
      (thai) => suppressLineTranslations.includes(thai) || ownerBatch(thai) !== index,
    );
    return {
      text,
      ...(overrides.length > 0 && { translationOverrides: Object.fromEntries(overrides) }),
      ...(suppressed.length > 0 && { suppressLineTranslations: suppressed }),
    };
  });
}
