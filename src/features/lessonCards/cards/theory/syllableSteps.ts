/** The three steps that explain a Thai syllable. Texts are keys of the namespace "course". */

/** Consonant, vowel, final. */
export type SyllableRole = 'C' | 'V' | 'F';

export const ROLE_LABELS = {
  C: 'syllable.roleConsonant',
  V: 'syllable.roleVowel',
  F: 'syllable.roleFinal',
} as const satisfies Record<SyllableRole, string>;

const COME = { thai: 'มา', ipa: 'maa', meaning: 'syllableMobile.meaningCome' } as const;
const EAT = { thai: 'กิน', ipa: 'gin', meaning: 'syllableMobile.meaningEat' } as const;

export type SyllableExample = typeof COME | typeof EAT;

export interface SyllablePart {
  char: string;
  role: SyllableRole;
  /** Until it appears, in milliseconds. */
  delay: number;
  /** Not every syllable has it. */
  dashed?: boolean;
}

export const SYLLABLE_STEPS = [
  {
    label: 'syllable.fullSyllable',
    tip: 'syllable.tipThreeParts',
    parts: [
      { char: 'ก', role: 'C', delay: 0 },
      { char: '◌ิ', role: 'V', delay: 150 },
      { char: 'น', role: 'F', delay: 300, dashed: true },
    ],
    example: EAT,
  },
  {
    label: 'syllable.simpleSyllable',
    tip: 'syllable.tipSimple',
    parts: [
      { char: 'ม', role: 'C', delay: 0 },
      { char: 'า', role: 'V', delay: 200 },
    ],
    example: COME,
  },
  {
    label: 'syllable.fullSyllable',
    tip: 'syllable.tipFull',
    parts: [
      { char: 'ก', role: 'C', delay: 0 },
      { char: '◌ิ', role: 'V', delay: 150 },
      { char: 'น', role: 'F', delay: 300 },
    ],
    example: EAT,
  },
] as const satisfies readonly {
  label: string;
  tip: string;
  parts: readonly SyllablePart[];
  example: SyllableExample;
}[];
