// Reads one spoken Thai syllable and says how it sounds and why it has its tone.

import { toneOf, TONE_DIACRITICS, type ToneMark } from '../../src/ui/thai/script/toneTable';
import type { BankSyllable, ConsonantClass, ToneName } from '../content/types';

const CLASS_LETTERS: Record<ConsonantClass, string> = {
  A: 'ขฃฉฐถผฝศษสห',
  B: 'กจฎฏดตบปอ',
  C1: 'งญณนมยรลฬวฤ',
  C2: 'คฅฆชซฌฑฒทธพฟภฮ',
};

const INITIAL_SOUNDS: Record<string, string> = {
  g: 'ก',
  k: 'ขฃคฅฆ',
  ng: 'ง',
  j: 'จ',
  ch: 'ฉชฌ',
  s: 'ซศษส',
  y: 'ญย',
  d: 'ดฎ',
  dt: 'ตฏ',
  t: 'ถฐทธฑฒ',
  n: 'นณ',
  b: 'บ',
  bp: 'ป',
  p: 'ผพภ',
  f: 'ฝฟ',
  m: 'ม',
  r: 'รฤ',
  l: 'ลฬ',
  w: 'ว',
  h: 'หฮ',
  '': 'อ',
};

const FINAL_SOUNDS: Record<string, string> = {
  ng: 'ง',
  m: 'ม',
  n: 'นณญรลฬ',
  k: 'กขคฆ',
  t: 'ดตจฏฐฑฒถทธศษสชซฌฎ',
  p: 'บปพฟภผ',
  o: 'ว',
  i: 'ย',
};

function byLetter<T extends string>(lettersByValue: Record<T, string>): Record<string, T> {
  const entries = Object.entries(lettersByValue) as [T, string][];
  return Object.fromEntries(
    entries.flatMap(([value, letters]) => [...letters].map((letter) => [letter, value])),
  );
}

const classByLetter = byLetter(CLASS_LETTERS);
const initialSoundByLetter = byLetter(INITIAL_SOUNDS);
const finalSoundByLetter = byLetter(FINAL_SOUNDS);

const SILENT_LETTERS = /[ก-ฮ][ิุ]?์/g;
const TONE_MARK = /[\u0E48-\u0E4B]/;
const PHINTHU = '\u0E3A';

// Two letters that are spoken together, or ห before a letter that it raises. A second ว or ง counts only when more
// follows: แก้ว and แห้ง end in it. The longer choice is tried first; the patterns below let it fall back: กลม, but กล.
const PAIR = 'ห[ญณนมยรลฬ]|ห[งว](?=.)|[กขคตปผพบดฟท]ร|[กขคปผพบฟ]ล|[กขค]ว(?=.)';
const ONSET = `(${PAIR}|[ก-ฮ])`;
const PLAIN_ONSET = `(อย|${PAIR}|[ก-ฮ])`; // อย is a pair only without a vowel before it: อยู่, but เอย
const ONSET_WITHOUT_WO = '(ห[งญณนมยรลฬ]|[กขคตปผพ]ร|[กขคปผพ]ล|[ก-ฮ])';
const FINAL = '([ก-ฮ])';

interface VowelPattern {
  shape: RegExp;
  vowel: string;
  /** The sound that the vowel sign itself ends in; such syllables are live. */
  ending?: string;
}

// The order matters: the first shape that fits wins.
const VOWEL_PATTERNS: VowelPattern[] = [
  { shape: new RegExp(`^เ${ONSET}ีย${FINAL}?$`), vowel: 'ia' },
  { shape: new RegExp(`^เ${ONSET}ือ${FINAL}?$`), vowel: 'ʉa' },
  { shape: new RegExp(`^${ONSET}ัว$`), vowel: 'ua' },
  { shape: new RegExp(`^เ${ONSET}าะ$`), vowel: 'ɔ' },
  { shape: new RegExp(`^เ${ONSET}า$`), vowel: 'a', ending: 'o' },
  { shape: new RegExp(`^เ${ONSET}อะ$`), vowel: 'ə' },
  { shape: new RegExp(`^เ${ONSET}อ${FINAL}?$`), vowel: 'əə' },
  { shape: new RegExp(`^เ${ONSET}ิ${FINAL}$`), vowel: 'əə' },
  { shape: new RegExp(`^เ${ONSET}(ย)$`), vowel: 'əə' },
  { shape: new RegExp(`^เ${ONSET}ะ$`), vowel: 'e' },
  { shape: new RegExp(`^เ${ONSET}็${FINAL}$`), vowel: 'e' },
  { shape: new RegExp(`^เ${ONSET}${FINAL}?$`), vowel: 'ee' },
  { shape: new RegExp(`^แ${ONSET}ะ$`), vowel: 'ɛ' },
  { shape: new RegExp(`^แ${ONSET}็${FINAL}$`), vowel: 'ɛ' },
  { shape: new RegExp(`^แ${ONSET}${FINAL}?$`), vowel: 'ɛɛ' },
  { shape: new RegExp(`^โ${ONSET}ะ$`), vowel: 'o' },
  { shape: /^โ(ห)([นมยร])$/, vowel: 'oo' }, // โหม ends in its second letter, but โหล
  { shape: new RegExp(`^โ${ONSET}${FINAL}?$`), vowel: 'oo' },
  { shape: new RegExp(`^[ไใ](${PAIR.replaceAll('(?=.)', '')}|[ก-ฮ])ย?$`), vowel: 'a', ending: 'i' },
  { shape: new RegExp(`^${PLAIN_ONSET}ำ$`), vowel: 'a', ending: 'm' },
  { shape: new RegExp(`^${PLAIN_ONSET}ะ$`), vowel: 'a' },
  { shape: new RegExp(`^${PLAIN_ONSET}ั${FINAL}$`), vowel: 'a' },
  { shape: new RegExp(`^${PLAIN_ONSET}า${FINAL}?$`), vowel: 'aa' },
  { shape: new RegExp(`^${PLAIN_ONSET}ิ${FINAL}?$`), vowel: 'i' },
  { shape: new RegExp(`^${PLAIN_ONSET}ี${FINAL}?$`), vowel: 'ii' },
  { shape: new RegExp(`^${PLAIN_ONSET}ึ${FINAL}?$`), vowel: 'ʉ' },
  { shape: new RegExp(`^${PLAIN_ONSET}ือ$`), vowel: 'ʉʉ' },
  { shape: new RegExp(`^${PLAIN_ONSET}ื${FINAL}$`), vowel: 'ʉʉ' },
  { shape: new RegExp(`^${PLAIN_ONSET}ุ${FINAL}?$`), vowel: 'u' },
  { shape: new RegExp(`^${PLAIN_ONSET}ู${FINAL}?$`), vowel: 'uu' },
  { shape: new RegExp(`^${ONSET}็อ${FINAL}?$`), vowel: 'ɔ' },
  { shape: new RegExp(`^${ONSET}อ${FINAL}?$`), vowel: 'ɔɔ' },
  { shape: new RegExp(`^${ONSET}รร${FINAL}$`), vowel: 'a' },
  { shape: new RegExp(`^${ONSET}ร(ร)$`), vowel: 'a' },
  { shape: new RegExp(`^${ONSET}ว${FINAL}$`), vowel: 'ua' },
  { shape: new RegExp(`^([ก-ฮ])(ร)$`), vowel: 'ɔɔ' },
  { shape: new RegExp(`^${ONSET_WITHOUT_WO}${FINAL}$`), vowel: 'o' },
];

// Thai has no way to write these short vowels.
const SHORT_BY_HABIT = new Set('เงิน เพิ่ง เปิ้ล เบิ้ล เคิ่น เกริ่น เริ่ด เลิ่ก'.split(' '));

/** The sounds of a syllable, in the letters of the readings. */
export interface SyllableSounds {
  initial: string;
  vowel: string;
  final: string;
}

interface ParsedSyllable {
  onset: string;
  sounds: SyllableSounds;
  finalLetter: string | null;
  /** The vowel sign itself ends in a consonant. */
  isClosedBySign: boolean;
  toneMark: string | null;
}

/** Drops the letters that a ์ silences. */
export function withoutSilentLetters(thai: string): string {
  return thai.replace(SILENT_LETTERS, '');
}

export function consonantClassOf(letter: string): ConsonantClass | null {
  return classByLetter[letter] ?? null;
}

function parse(spoken: string): ParsedSyllable {
  const toneMark = TONE_MARK.exec(spoken)?.[0] ?? null;
  const letters = spoken.replace(TONE_MARK, '').replace(PHINTHU, '');
  for (const { shape, vowel, ending } of VOWEL_PATTERNS) {
    const match = shape.exec(letters);
    if (match) {
      const [, onset, finalLetter = null] = match;
      // The raising ห and the อ of อยู่ are themselves silent.
      const sounded = onset.length > 1 && /^(ห|อย)/.test(onset) ? onset.slice(1) : onset;
      const initial = [...sounded].map((letter) => initialSoundByLetter[letter]).join('');
      const final = ending ?? (finalLetter ? finalSoundByLetter[finalLetter] : '');
      if (final === undefined) break;
      return {
        onset,
        sounds: { initial, vowel: SHORT_BY_HABIT.has(spoken) ? vowel[0] : vowel, final },
        finalLetter,
        isClosedBySign: ending !== undefined,
        toneMark,
      };
    }
  }
  throw new Error(`Not one spoken Thai syllable: ${spoken}`);
}

export function isOneSyllable(spoken: string): boolean {
  try {
    parse(withoutSilentLetters(spoken));
    return true;
  } catch {
    return false;
  }
}

export function syllableSounds(spoken: string): SyllableSounds {
  return parse(spoken).sounds;
}

export function toneFor(
  consonantClass: ConsonantClass,
  toneMark: string | null,
  syllableType: 'live' | 'dead',
  vowelLength: 'short' | 'long',
): ToneName {
  const type = syllableType === 'live' ? 'live' : (`dead-${vowelLength}` as const);
  return toneOf(consonantClass, toneMark as ToneMark, type);
}

function writeReading({ initial, vowel, final }: SyllableSounds, tone: ToneName): string {
  return `${initial}${vowel[0]}${TONE_DIACRITICS[tone]}${vowel.slice(1)}${final}`.normalize('NFC');
}

// In these pairs the ร is only written: ทราย, สร้าง, จริง.
const SILENT_RO = /^[เแโไใ]?([ทสศซจ]ร)(?=.)/;
const VOWEL_SIGN_ENDING = /^[ไใ]|^เ[ก-ฮ]+[\u0E48-\u0E4B]?า$|ำ$/;

/** Syllables with ไ, ใ, เ–า or ำ, which are live: the sound that closes them is part of the vowel sign. */
export function endsInVowelSign(written: string): boolean {
  return VOWEL_SIGN_ENDING.test(withoutSilentLetters(written));
}

function writtenInitial(written: string, spokenOnset: string): string {
  const beforeRue = /^[ก-ฮ]?ฤ/.exec(written)?.[0]; // ฤดู, อังกฤษ
  if (beforeRue) return beforeRue;
  if (spokenOnset === 'ด' && /^[เแโไใ]?ฑ/.test(written)) return 'ฑ'; // บัณฑิต
  const pair = SILENT_RO.exec(written)?.[1];
  return pair && spokenOnset.length === 1 && /[ซสศจ]/.test(spokenOnset) ? pair : spokenOnset;
}

function writtenFinal(written: string, finalSound: string, spokenLetter: string): string {
  const letters = [...withoutSilentLetters(written).replace(/^[เแโ]/, '')].slice(1).reverse();
  return letters.find((letter) => finalSoundByLetter[letter] === finalSound) ?? spokenLetter;
}

/**
 * Analyses one syllable. `spoken` says every sound (หฺนุก for the นุก of สนุก, น้าม for น้ำ, whose vowel is long);
 * `written` is what stands in the word. `previous` is the syllable before it, which may lend its class.
 */
export function analyseSyllable(
  spoken: string,
  written: string = spoken,
  previous: BankSyllable | null = null,
): BankSyllable {
  const clean = withoutSilentLetters(spoken);
  // The one word whose short falling vowel no rule gives.
  const isKo = clean === 'ก็';
  const { onset, sounds, finalLetter, isClosedBySign, toneMark } = parse(isKo ? 'ก็้อ' : clean);

  const isRaised = onset.length > 1 && onset.startsWith('ห');
  const isRaisedByPrevious = isRaised && !/^[เแโไใ]?ห/.test(written);
  const ownClass = classByLetter[onset[0]];
  const consonantClass = isRaisedByPrevious && previous ? previous.consonantClass : ownClass;

  const vowelLength = sounds.vowel.length > 1 ? 'long' : 'short';
  const endsInStop = ['k', 't', 'p'].includes(sounds.final);
  const syllableType = endsInStop || (sounds.final === '' && vowelLength === 'short') ? 'dead' : 'live';
  const tone = toneFor(ownClass, toneMark, syllableType, vowelLength);

  const writtenMark = TONE_MARK.exec(written)?.[0] ?? null;
  const isIrregular = isKo || writtenMark !== toneMark;
  const hasFinal = sounds.final !== '' && !isClosedBySign && !endsInVowelSign(written);
  const writtenFinalLetter =
    hasFinal && finalLetter ? writtenFinal(written, sounds.final, finalLetter) : null;

  return {
    thai: written,
    spoken: clean,
    ipa: writeReading(sounds, tone),
    tone,
    initial: isRaisedByPrevious ? onset.slice(1) : writtenInitial(written, onset),
    consonantClass,
    classSource: isIrregular ? 'special' : isRaisedByPrevious ? 'boss' : isRaised ? 'leading-h' : 'own',
    finalSound: hasFinal ? sounds.final : null,
    finalLetter: writtenFinalLetter,
    finalLetterClass: writtenFinalLetter ? classByLetter[writtenFinalLetter] : null,
    syllableType,
    vowelLength,
    toneMark: isKo ? null : toneMark,
  };
}
