// A syllable's reading ("náam") taken apart into its sounds.
import type { ToneName } from '../content/types';

export interface SpokenSyllable {
  /** "" when the syllable begins with its vowel. */
  onset: string;
  vowel: string;
  final: '' | 'k' | 't' | 'p' | 'm' | 'n' | 'ng' | 'y' | 'w';
  tone: ToneName;
}

const TONE_BY_ACCENT: Record<string, ToneName> = {
  '\u0300': 'low',
  '\u0301': 'high',
  '\u0302': 'falling',
  '\u030c': 'rising',
};

const ONSET = '(?:bp|dt|ch|[bdfgkpt])[lrw]|bp|dt|ch|ng|[bdfghjklmnprstwy]';
const VOWEL = 'ia|ʉa|ua|aa|ii|ʉʉ|uu|ee|ɛɛ|oo|ɔɔ|əə|[aiʉueɛoɔə]';
const SYLLABLE = new RegExp(`^(${ONSET})?(${VOWEL})(ng|[ktpmniyowu])?$`);

/** Glides are written as vowels after a vowel: "gài", "dtào". */
const FINAL_BY_LETTER: Record<string, SpokenSyllable['final']> = { i: 'y', o: 'w', u: 'w' };

/** Null for what is no Thai syllable. */
export function parseReading(reading: string): SpokenSyllable | null {
  const letters = reading.toLowerCase().normalize('NFD');
  const accent = /[\u0300\u0301\u0302\u030c]/.exec(letters)?.[0];
  const match = SYLLABLE.exec(letters.replace(/[\u0300-\u036f]/g, ''));
  if (!match) return null;
  const final = match[3] ?? '';
  return {
    onset: match[1] ?? '',
    vowel: match[2],
    final: FINAL_BY_LETTER[final] ?? (final as SpokenSyllable['final']),
    tone: accent ? TONE_BY_ACCENT[accent] : 'mid',
  };
}

export function isLongVowel(vowel: string): boolean {
  return vowel.length === 2;
}
