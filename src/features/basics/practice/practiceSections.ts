import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import type { DrillKind } from '../drill/types';

interface Row {
  key: string;
  icon: VelmarionIconName;
}

interface DrillRowShape extends Row {
  drill: DrillKind;
  /** Names the sounds that the drill sets against each other, in place of a text. */
  listsContrasts?: true;
}

interface LinkRowShape extends Row {
  route: string;
}

interface SectionShape {
  key: string;
  rows: readonly (DrillRowShape | LinkRowShape)[];
}

/** All ways to practise the script, in the order of the page. */
export const PRACTICE_SECTIONS = [
  {
    key: 'consonants',
    rows: [
      { key: 'consonantListen', icon: 'hearing', drill: 'listen-consonant', listsContrasts: true },
      { key: 'consonantFill', icon: 'keyboard', drill: 'fill-consonant' },
      { key: 'initials', icon: 'abc', route: '/training/initials' },
      { key: 'finals', icon: 'trending_flat', route: '/training/finals' },
      { key: 'letterTraining', icon: 'school', route: '/training/letter-training' },
    ],
  },
  {
    key: 'vowels',
    rows: [
      { key: 'vowelLength', icon: 'hearing', drill: 'listen-vowel-length', listsContrasts: true },
      { key: 'vowelConfusable', icon: 'hearing', drill: 'listen-vowel-confusable', listsContrasts: true },
      { key: 'vowelFill', icon: 'keyboard', drill: 'fill-vowel' },
      { key: 'vowels', icon: 'mic', route: '/training/vowels' },
    ],
  },
  {
    key: 'tones',
    rows: [
      { key: 'toneListen', icon: 'graphic_eq', drill: 'listen-tone' },
      { key: 'wordPick', icon: 'hearing', drill: 'picture' },
      { key: 'syllable', icon: 'content_cut', route: '/training/syllable' },
    ],
  },
  {
    key: 'other',
    rows: [
      { key: 'typing', icon: 'keyboard', route: '/training/typing' },
      { key: 'consonant2048', icon: 'open_with', route: '/games/consonant-2048' },
    ],
  },
] as const satisfies readonly SectionShape[];

export type PracticeRowData = (typeof PRACTICE_SECTIONS)[number]['rows'][number];
export type DrillRowData = Extract<PracticeRowData, { drill: DrillKind }>;
export type LinkRowData = Extract<PracticeRowData, { route: string }>;
