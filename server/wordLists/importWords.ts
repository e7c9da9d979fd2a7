// Reads pasted words, one a line with the learner's own translation if they like, and puts them into a list.
import {
  parseImportLine,
  USER_TRANSLATION_MAX,
  withoutSeparators,
} from '../../src/features/wordLists/import/importLines';
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { toHant } from '../dictionary/chineseScripts';
import type { GlossLanguage } from '../dictionary/glosses';
import { canGuess, globalIdOf, guessWord } from '../dictionary/guessedWords';
import { letOthersIn } from '../session';
import { segmentThai } from '../speech/segmentThai';
import { typedThai } from '../thai/typedThai';
import { newEntry, type OwnDefinition, type StoredWordList } from './wordLists';

/** From so many words on, a line looks like a sentence. */
const SENTENCE_WORDS = 4;

interface ReadWord {
  /** From 1. */
  lineNumber: number;
  /** As typed: the app finds its own edits by it. */
  thai: string;
  /** As stored. */
  key: string;
  bankWord: BankWord | null;
  translation?: { text: string; lang: GlossLanguage };
  /** A later line, when only that one translates the word. */
  translatedOn?: number;
}

interface ReadText {
  /** Each word once. */
  words: ReadWord[];
  /** Lines that add nothing to the words. */
  repeated: number[];
  errors: { lineNumber: number; line: string; error: string }[];
}

type Texts = readonly [en: string, zh: string];

const inLanguage = ([en, zh]: Texts, language: GlossLanguage) => (language === 'en' ? en : zh);

function explainLine(line: string): Texts {
  if (!/^[\u0e00-\u0e7f]/.test(line)) {
    return ['The line has to begin with a Thai word', '每行要以泰文词开头'];
  }
  if (/[^\u0e00-\u0e7f][\u0e00-\u0e7f]/.test(line)) {
    return ['Write one Thai word a line, without spaces in it', '每行只写一个泰文词，词内不能有空格'];
  }
  return ['Put a space between the word and its translation', '泰文词和译文之间要用空格隔开'];
}

const NO_WORD: Texts = ['This is no word', '这不是一个词'];
const NO_MEANING: Texts = [
  'Not in the dictionary: write its translation after the word',
  '词典里没有这个词，请在词后写上译文',
];

/**
 * What the list would show anyway is no definition of the learner's own. The line has lost the hyphen with which some
 * meanings begin.
 */
function isMainMeaning(text: string, word: BankWord | null): boolean {
  if (!word) return false;
  const [{ zh, en }] = word.senses;
  return [zh, en, toHant(zh)].map(withoutSeparators).includes(text);
}

function readImport(text: string, language: GlossLanguage): ReadText {
  const words = new Map<string, ReadWord>();
  const repeated: number[] = [];
  const errors: ReadText['errors'] = [];
  text.split('\n').forEach((rawLine, index) => {
    const lineNumber = index + 1;
    const line = rawLine.trim();
    const parsed = parseImportLine(line);
    if (parsed.kind === 'skip') return;
    const refuse = (reason: Texts) => errors.push({ lineNumber, line, error: inLanguage(reason, language) });
    if (parsed.kind === 'error') return refuse(explainLine(parsed.line));
    const key = typedThai(parsed.thai);
    const bankWord = findWord(key);
    if (!bankWord && !canGuess(key)) return refuse(NO_WORD);

    const { lineTranslation } = parsed;
    const translation =
      lineTranslation && !isMainMeaning(lineTranslation.text, bankWord) ? lineTranslation : undefined;
    const known = words.get(key);
    if (!known) words.set(key, { lineNumber, thai: parsed.thai, key, bankWord, translation });
    else if (translation && !known.translation) {
      known.translation = translation;
      known.translatedOn = lineNumber;
    } else repeated.push(lineNumber);
  });
  return { words: [...words.values()], repeated, errors };
}

function isSentence({ key, bankWord }: ReadWord): boolean {
  return !bankWord && segmentThai(key).filter(({ kind }) => kind === 'word').length >= SENTENCE_WORDS;
}

/** So often others get their turn: thousands of lines take a second. */
const LINES_A_TURN = 100;

async function countSentences(words: ReadWord[]): Promise<number> {
  let count = 0;
  for (const [index, word] of words.entries()) {
    if (index % LINES_A_TURN === LINES_A_TURN - 1) await letOthersIn();
    if (isSentence(word)) count++;
  }
  return count;
}

function toPreviewWord(word: ReadWord, language: GlossLanguage) {
  const { lineNumber, thai, key, bankWord, translation } = word;
  const senses = bankWord?.senses.map(({ zh, en }) => ({ zh, en })) ?? [];
  return {
    lineNumber,
    thai,
    ipa: (bankWord ?? guessWord(key))?.ipa ?? '',
    source: bankWord ? 'database' : 'ai_pending',
    ...(isSentence(word) && { entryKind: 'sentence' }),
    senseCount: senses.length,
    defaultSenseIndex: 0,
    senses,
    ...(translation && { lineTranslation: translation.text }),
    ...(bankWord && { primaryTranslation: senses[0][language] }),
  };
}

export async function previewImport(
  text: string,
  list: StoredWordList,
  language: GlossLanguage,
  { page, limit }: { page: number; limit: number },
) {
  const { words, repeated, errors } = readImport(text, language);
  const listed = new Set(list.words.map((word) => word.globalWordId));
  const isListed = (word: ReadWord) => listed.has(globalIdOf(word.key));
  const present = words.filter(isListed);
  const added = words.filter((word) => !isListed(word));
  return {
    words: added.slice((page - 1) * limit, page * limit).map((word) => toPreviewWord(word, language)),
    pagination: { page, totalPages: Math.max(1, Math.ceil(added.length / limit)), total: added.length },
    summary: {
      newWords: added.length,
      alreadyInList: present.length,
      duplicateLines: repeated.length,
      fromDatabase: added.filter(({ bankWord }) => bankWord).length,
      pendingAi: added.filter(({ bankWord }) => !bankWord).length,
      sentences: await countSentences(added),
    },
    skipLineNumbers: [
      ...repeated,
      ...present.flatMap(({ lineNumber, translatedOn }) =>
        translatedOn ? [lineNumber, translatedOn] : lineNumber,
      ),
      ...errors.map(({ lineNumber }) => lineNumber),
    ].sort((a, b) => a - b),
    parseErrors: errors.map(({ lineNumber, error }) => ({ lineNumber, error })),
    warnings: added
      .filter(({ bankWord, translation }) => !bankWord && !translation)
      .map(({ thai }) => `"${thai}": ${inLanguage(NO_MEANING, language)}`),
  };
}

export interface ImportEdits {
  /** By the word as typed. */
  overrides: Record<string, OwnDefinition>;
  suppressed: string[];
}

/** Shown in lists, a definition has little room. */
function shortened(definition: OwnDefinition): OwnDefinition {
  const [[language, text]] = Object.entries(definition) as [GlossLanguage, string][];
  const letters = [...text];
  if (letters.length <= USER_TRANSLATION_MAX) return { [language]: text };
  return { [language]: letters.slice(0, USER_TRANSLATION_MAX).join('').trim(), note: text };
}

/** What a batch adds to a list, before looking at what the list holds. */
export function prepareImport(text: string, { overrides, suppressed }: ImportEdits, language: GlossLanguage) {
  const { words, repeated, errors } = readImport(text, language);
  const edits = new Map(Object.entries(overrides).map(([thai, own]) => [typedThai(thai), own]));
  const withoutTranslation = new Set(suppressed.map(typedThai));
  const entries: StoredWordList['words'] = [];
  const enrichErrors: { thai: string; error: string }[] = [];
  for (const word of words) {
    const { key, thai, bankWord, translation } = word;
    const typed =
      translation && !withoutTranslation.has(key) ? { [translation.lang]: translation.text } : null;
    const definition = edits.get(key) ?? typed;
    if (!definition && !bankWord) enrichErrors.push({ thai, error: inLanguage(NO_MEANING, language) });
    else entries.push(newEntry(globalIdOf(key), definition ? shortened(definition) : undefined));
  }
  const read = new Set(words.map(({ key }) => key));
  return {
    entries,
    repeated: repeated.length,
    parseErrors: errors.map(({ line, error }) => ({ line, error })),
    enrichErrors,
    overridesSkipped: Object.keys(overrides)
      .filter((thai) => !read.has(typedThai(thai)))
      .map((thai) => ({ thai, reason: 'key-not-matched' })),
  };
}
