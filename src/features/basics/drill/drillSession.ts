/** Builds the questions of one run. The same draws give the same run. */
import { buildCourseV3AudioUrl } from '@/features/course/assets/assetUrls';
import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { shuffleArray } from '@/features/gameKit/seededRandom';
import { resolvePublicMediaOrigin } from '@/services/mediaOrigin';
import { DOTTED_CIRCLE } from '@/ui/thai/glyphRules';
import { TONE_DIACRITICS, type ToneName } from '@/ui/thai/script/toneTable';
import { VOWEL_GROUPS } from '@/ui/thai/script/vowelGroups';

import { getLetterInfo, vocabImageUrl } from '../letterInfo';
import { defaultFillMode, groupsFor } from './drillGroups';
import type {
  DrillAudioRef,
  DrillConsonantFillItem,
  DrillFillMode,
  DrillKind,
  DrillOption,
  DrillPictureItem,
  DrillQuestion,
  DrillVowelFillItem,
  DrillWord,
  DrillWordSet,
  FillQuestion,
  ListenKind,
  ListenQuestion,
  PictureOption,
  PictureQuestion,
} from './types';

type Random = () => number;

const QUESTIONS = 10;

export interface DrillSessionOptions {
  /** Only this group. */
  groupId?: string;
  /** For words to fill in. */
  mode?: DrillFillMode;
  count?: number;
  random?: Random;
}

export function buildDrillSession(
  kind: DrillKind,
  { groupId, mode, count = QUESTIONS, random = Math.random }: DrillSessionOptions = {},
): DrillQuestion[] {
  switch (kind) {
    case 'picture':
      return pictureQuestions(groupId, count, random);
    case 'fill-consonant':
    case 'fill-vowel':
      return fillQuestions(mode ?? defaultFillMode(kind), groupId, count, random);
    default:
      return listenQuestions(kind, groupId, count, random);
  }
}

export function drillAudioUrl({ pool, key }: DrillAudioRef): string {
  const origin = resolvePublicMediaOrigin();
  switch (pool) {
    case 'vocab':
      return buildCourseV3AudioUrl(courseAudioAssetPath.vocab(key), {
        environment: 'prod',
        cdnOrigin: origin,
      });
    case 'dictionary':
      return `${origin}/thai/prod/audio/dictionary/v1/${key}.mp3`;
    case 'tts':
      return `${origin}/thai/prod/audio/tts/v3/${key}.mp3`;
  }
}

const ACCENTED_TONES = (['low', 'high', 'falling', 'rising'] as const).map(
  (tone) => [TONE_DIACRITICS[tone], tone] as const,
);
const toneByAccent: ReadonlyMap<string, ToneName> = new Map(ACCENTED_TONES);

/** Of the first syllable that has an accent. */
export function toneOfIpa(ipa: string): ToneName {
  const accent = [...ipa.normalize('NFD')].find((sign) => toneByAccent.has(sign));
  return accent === undefined ? 'mid' : toneByAccent.get(accent)!;
}

const wordOption = ({ thai, ipa, audio }: DrillWord) => ({
  id: thai,
  thai,
  ipa,
  tone: null,
  letterClass: null,
  audioUrl: drillAudioUrl(audio),
});

// Hear a word and pick it

export interface ListenEntry {
  groupId: string;
  set: DrillWordSet;
  word: DrillWord;
}

/** Each word of a group once, with the first set that it stands in. */
export function listenEntries(kind: ListenKind, groupId: string | undefined): ListenEntry[] {
  return groupsFor(kind, groupId).flatMap(({ id, sets }) => {
    const entries = new Map<string, ListenEntry>();
    for (const set of sets) {
      for (const word of set.words) {
        if (!entries.has(word.thai)) entries.set(word.thai, { groupId: id, set, word });
      }
    }
    return [...entries.values()];
  });
}

export function listenQuestions(
  kind: ListenKind,
  groupId: string | undefined,
  count: number,
  random: Random,
): ListenQuestion[] {
  const remaining = shuffleArray(listenEntries(kind, groupId), random);
  const questions: ListenQuestion[] = [];
  while (questions.length < count && remaining.length > 0) {
    const last = questions.at(-1)?.answerId;
    // Words of several groups shouldn't come up twice in a row.
    const next = Math.max(
      0,
      remaining.findIndex(({ word }) => word.thai !== last),
    );
    const [entry] = remaining.splice(next, 1);
    questions.push(listenQuestion(kind, entry, questions.length, random));
  }
  return questions;
}

export function listenOption(word: DrillWord, kind: ListenKind): DrillOption {
  return { ...wordOption(word), tone: kind === 'listen-tone' ? toneOfIpa(word.ipa) : null };
}

function listenQuestion(
  kind: ListenKind,
  { groupId, set, word }: ListenEntry,
  index: number,
  random: Random,
): ListenQuestion {
  return {
    type: 'listen',
    id: `${groupId}:${index}:${word.thai}`,
    kind,
    groupId,
    audioText: word.thai,
    audioUrl: drillAudioUrl(word.audio),
    answerId: word.thai,
    options: shuffleArray(
      set.words.map((one) => listenOption(one, kind)),
      random,
    ),
  };
}

// Hear a word and pick its picture

export function pictureOption(word: DrillWord): PictureOption {
  if (word.imageAssetId === null) {
    throw new Error(`听音选词的 ${word.thai} 缺配图，重跑 apps/web/scripts/gen-basics-data`);
  }
  return { ...wordOption(word), imageUrl: vocabImageUrl(word.imageAssetId), meaning: word.meaning };
}

export const pictureEntries = (groupId: string | undefined): { groupId: string; item: DrillPictureItem }[] =>
  groupsFor('picture', groupId).flatMap(({ id, items }) => items.map((item) => ({ groupId: id, item })));

export function pictureQuestions(
  groupId: string | undefined,
  count: number,
  random: Random,
): PictureQuestion[] {
  return shuffleArray(pictureEntries(groupId), random)
    .slice(0, count)
    .map(({ groupId: id, item: { target, distractors } }, index) => ({
      type: 'picture',
      id: `${id}:${index}:${target.thai}`,
      kind: 'picture',
      groupId: id,
      audioText: target.thai,
      audioUrl: drillAudioUrl(target.audio),
      answerId: target.thai,
      options: shuffleArray([target, ...distractors].map(pictureOption), random),
    }));
}

// Fill in what a written word lacks

export type FillEntry =
  | { kind: 'fill-consonant'; groupId: string; item: DrillConsonantFillItem }
  | { kind: 'fill-vowel'; groupId: string; item: DrillVowelFillItem };

export function fillKindsFor(mode: DrillFillMode): FillEntry['kind'][] {
  switch (mode) {
    case 'mixed':
      return ['fill-consonant', 'fill-vowel'];
    case 'consonant':
      return ['fill-consonant'];
    case 'vowel':
      return ['fill-vowel'];
    default:
      throw new Error(`填空出题范围 mode=${String(mode)} 不认识`);
  }
}

/** What there is to fill in: a shuffled list for each kind. */
export function fillSources(
  kinds: FillEntry['kind'][],
  groupId: string | undefined,
  random: Random,
): FillEntry[][] {
  return kinds.map((kind) => {
    const entries = groupsFor(kind, groupId).flatMap((group) =>
      group.items.map((item) => ({ kind, groupId: group.id, item }) as FillEntry),
    );
    return shuffleArray(entries, random);
  });
}

/** The first of each list, then the second of each, and so on. */
export function interleaveSources<Item>(lists: Item[][]): Item[] {
  const longest = Math.max(...lists.map(({ length }) => length));
  return Array.from({ length: longest }, (_, at) => lists.flatMap((list) => list.slice(at, at + 1))).flat();
}

export function fillQuestions(
  mode: DrillFillMode,
  groupId: string | undefined,
  count: number,
  random: Random,
): FillQuestion[] {
  return interleaveSources(fillSources(fillKindsFor(mode), groupId, random))
    .slice(0, count)
    .map((entry, index) => fillQuestionOf(entry, index, random));
}

export function fillQuestionOf(entry: FillEntry, index: number, random: Random): FillQuestion {
  return entry.kind === 'fill-consonant'
    ? consonantQuestion(entry.item, entry.groupId, index, random)
    : vowelQuestion(entry.item, entry.groupId, index, random);
}

export const fillWord = ({ thai, ipa, meaning, audio }: DrillWord): FillQuestion['word'] => ({
  thai,
  ipa,
  meaning,
  audioUrl: drillAudioUrl(audio),
});

/** What questions of both kinds have. */
function fillFields(item: DrillConsonantFillItem | DrillVowelFillItem, groupId: string, index: number) {
  const { word, blankStart, blankLength, answer } = item;
  return {
    type: 'fill',
    id: `${groupId}:${index}:${word.thai}`,
    groupId,
    word: fillWord(word),
    blankStart,
    blankLength,
    answerId: answer,
  } as const;
}

export function consonantOption(letter: string): DrillOption {
  const { initialSound, class: letterClass } = getLetterInfo(letter);
  return { id: letter, thai: letter, ipa: initialSound, tone: null, letterClass };
}

export function consonantQuestion(
  item: DrillConsonantFillItem,
  groupId: string,
  index: number,
  random: Random,
): FillQuestion {
  const { answer, candidates, tone, syllableType, toneMark, possibleClasses } = item;
  const { initialSound, class: answerClass } = getLetterInfo(answer);
  const classOf = (letter: string) => getLetterInfo(letter).class;
  return {
    ...fillFields(item, groupId, index),
    kind: 'fill-consonant',
    options: shuffleArray(candidates.map(consonantOption), random),
    explanation: {
      kind: 'consonant',
      sound: initialSound,
      tone,
      syllableType,
      toneMark,
      possibleClasses,
      answerClass,
      excluded: candidates.filter((letter) => !possibleClasses.includes(classOf(letter))),
      sameClassLetters: candidates.filter((letter) => classOf(letter) === answerClass),
    },
  };
}

/** The signs that stand with one letter, such as ◌ิ. */
const ipaByVowelMark: ReadonlyMap<string, string> = new Map(
  VOWEL_GROUPS.flatMap(({ vowels }) => vowels)
    .filter(({ pattern }) => pattern.length === 2 && pattern.startsWith(DOTTED_CIRCLE))
    .map(({ pattern, ipa }) => [pattern[1], ipa]),
);

export function vowelOption(mark: string): DrillOption {
  const ipa = ipaByVowelMark.get(mark);
  if (ipa === undefined) throw new Error(`元音填空题的候选 ${mark} 不在 vowels 里`);
  return { id: mark, thai: mark, ipa, tone: null, letterClass: null };
}

export function vowelQuestion(
  item: DrillVowelFillItem,
  groupId: string,
  index: number,
  random: Random,
): FillQuestion {
  return {
    ...fillFields(item, groupId, index),
    kind: 'fill-vowel',
    options: shuffleArray(item.candidates.map(vowelOption), random),
    explanation: { kind: 'vowel', ipa: item.word.ipa, answerIpa: item.answerIpa },
  };
}
