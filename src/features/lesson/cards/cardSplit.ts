import type { CourseV3Card, CourseV3CardKind, CourseV3CardOf } from '@/features/courseContent/cardTypes';

/** Which kinds may stand in two panes on wide windows. */
export const COURSE_V3_CARD_SPLIT: {
  [Kind in CourseV3CardKind]: boolean | ((card: CourseV3CardOf<Kind>) => boolean);
} = {
  vocab: false,
  consonant: true,
  vowel: true,
  vowel_position: true,
  tone: true,
  phrase: true,
  grammar: true,
  theory: ({ builtin }) => builtin === 'toneRules',
  question: false,
  sentence: true,
  writing: true,
  ipa_board: false,
  contrast_drill: false,
  markdown: false,
  teach: false,
  note: false,
  vocab_builder: false,
  pattern: true,
  pattern_trainer: false,
  dialogue_trainer: true,
  dialogue: false,
  reading: true,
  talk_time: false,
  ai_report: true,
};

export function isSplitCard(card: CourseV3Card): boolean {
  const rule = COURSE_V3_CARD_SPLIT[card.kind] as boolean | ((card: CourseV3Card) => boolean) | undefined;
  return typeof rule === 'function' ? rule(card) : rule === true;
}
