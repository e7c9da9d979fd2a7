// What can be asked of a word's sounds: the consonant that begins a syllable, its vowel, or the consonant that ends it.
import type { SoundType } from '../../src/features/training/sounds/types';
import { FINAL_SOUND_BY_LETTER } from '../../src/ui/thai/script/finalConsonants';
import { ALL_INITIAL_SOUNDS, INITIAL_SOUND_BY_LETTER } from '../../src/ui/thai/script/initialConsonants';
import { VOWEL_GROUPS } from '../../src/ui/thai/script/vowelGroups';
import { signsOf } from '../content/course/spelling';
import type { BankSyllable, BankWord } from '../content/types';
import { syllableSounds } from '../thai/toneRules';

/** One sound in one word. */
export interface AskedSound {
  /** The letter, or the vowel by its pattern. */
  item: string;
  /** Where it is written, in UTF-16 units. */
  positions: number[];
  /** The reading with a blank for the sound. */
  maskedIpa: string;
  sound: string;
}

const BLANK = '_';

/** ห before a letter that it raises, and the อ of อยู่, aren't heard themselves. */
const UNHEARD_FIRST = /^[หอ](?=[งญณนมยรลฬว])/;

const longestFirst = [...ALL_INITIAL_SOUNDS].sort((a, b) => b.length - a.length);

function initialIn({ thai, ipa, initial }: BankSyllable): AskedSound | null {
  const item = initial.replace(UNHEARD_FIRST, '')[0];
  const position = thai.indexOf(item);
  // Readings don't write the sound of อ.
  const heard = longestFirst.find((sound) => ipa.startsWith(sound)) ?? 'ʔ';
  if (position < 0 || heard !== INITIAL_SOUND_BY_LETTER.get(item)) return null;
  const rest = heard === 'ʔ' ? ipa : ipa.slice(heard.length);
  return { item, positions: [position], maskedIpa: BLANK + rest, sound: heard };
}

function finalIn({ thai, ipa, finalLetter }: BankSyllable): AskedSound | null {
  const sound = finalLetter && FINAL_SOUND_BY_LETTER.get(finalLetter);
  if (!sound || !ipa.endsWith(sound)) return null;
  // Not the silent one that ends เซลล์.
  const position = thai.replace(`${finalLetter}์`, '  ').lastIndexOf(finalLetter);
  // In ผลไม้ the ล that ends the first syllable is written in the next one.
  if (position < 1) return null;
  return { item: finalLetter, positions: [position], maskedIpa: ipa.slice(0, -sound.length) + BLANK, sound };
}

const vowels = new Map(VOWEL_GROUPS.flatMap((group) => group.vowels).map((vowel) => [vowel.pattern, vowel]));

/** Only where the vowel looks as it does in the table: the ั of กัน isn't the ะ of กะ. */
function vowelIn({ thai, spoken, finalSound, classSource }: BankSyllable): AskedSound | null {
  const vowel = signsOf(thai)
    .map((sign) => vowels.get(sign.replace('-', '◌')))
    .find((one) => one !== undefined);
  if (!vowel || classSource === 'special') return null;
  const { pattern, ipa } = vowel;

  const sounds = syllableSounds(spoken);
  const whole = sounds.initial + sounds.vowel + sounds.final;
  // ฤ is its own consonant.
  const start = sounds.initial.length - (pattern.includes('◌') ? 0 : 1);
  const end = start + ipa.length;
  const vowelEnd = sounds.initial.length + sounds.vowel.length;
  if (!whole.startsWith(ipa, start) || (end !== vowelEnd && end !== whole.length)) return null;

  const [before, after = ''] = pattern.includes('◌') ? pattern.split('◌') : ['', pattern];
  // มือ needs an อ that มืด doesn't.
  const signs = [...after, ...(pattern === '◌ื' && !finalSound ? 'อ' : '')];
  const positions = before ? [0] : [];
  let from = pattern.includes('◌') ? before.length + 1 : 0;
  for (const sign of signs) {
    const position = thai.indexOf(sign, from);
    if (position < 0) return null;
    positions.push(position);
    from = position + 1;
  }
  return {
    item: pattern,
    positions,
    maskedIpa: whole.slice(0, start) + BLANK + whole.slice(end),
    sound: ipa,
  };
}

const soundIn: Record<SoundType, (syllable: BankSyllable) => AskedSound | null> = {
  initials: initialIn,
  vowels: vowelIn,
  finals: finalIn,
};

/** One for each syllable that has such a sound. */
export function askedSounds(type: SoundType, { syllables }: BankWord): AskedSound[] {
  let written = 0;
  return syllables.flatMap((syllable, at) => {
    const start = written;
    written += syllable.thai.length;
    const found = soundIn[type](syllable);
    if (!found) return [];
    const readings = syllables.map(({ ipa }, index) => (index === at ? found.maskedIpa : ipa));
    return {
      ...found,
      positions: found.positions.map((position) => start + position),
      maskedIpa: readings.join('-'),
    };
  });
}
