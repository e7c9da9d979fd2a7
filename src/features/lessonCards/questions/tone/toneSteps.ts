import type { ToneDecision } from '@/features/courseContent/cardTypes';

import { TONE_MARK_GLYPH, type ToneDecisionTexts } from './toneDecisionTexts';

export interface ToneDecisionStep {
  key: 'mark' | 'class' | 'liveDead' | 'vowelLength' | 'tone';
  prompt: string;
  options: { value: string; label: string }[];
  /** The right option's value. */
  correct: string;
}

const optionsOf = <Value extends string>(labels: Record<Value, string>, order: Value[]) =>
  order.map((value) => ({ value, label: labels[value] }));

/** Only the decisions that this syllable's tone depends on. */
export function buildSteps(decision: ToneDecision, strings: ToneDecisionTexts): ToneDecisionStep[] {
  const { mark, initialClass, liveDead, vowelLength, tone } = decision;
  const { live, dead, short, long } = strings;
  const isUnmarked = mark === 'none';
  const steps: (ToneDecisionStep | false)[] = [
    {
      key: 'mark',
      prompt: strings.stepMark,
      options: optionsOf({ ...TONE_MARK_GLYPH, none: strings.markNone }, [
        'mai-ek',
        'mai-tho',
        'mai-tri',
        'mai-chattawa',
        'none',
      ]),
      correct: mark,
    },
    {
      key: 'class',
      prompt: strings.stepClass,
      options: optionsOf(strings.classLabels, ['B', 'A', 'C']),
      correct: initialClass,
    },
    isUnmarked && {
      key: 'liveDead',
      prompt: strings.stepLiveDead,
      options: optionsOf({ live, dead }, ['live', 'dead']),
      correct: liveDead,
    },
    isUnmarked &&
      initialClass === 'C' &&
      liveDead === 'dead' && {
        key: 'vowelLength',
        prompt: strings.stepVowelLength,
        options: optionsOf({ short, long }, ['short', 'long']),
        correct: vowelLength,
      },
    {
      key: 'tone',
      prompt: strings.stepTone,
      options: optionsOf(strings.toneLabels, ['mid', 'low', 'falling', 'high', 'rising']),
      correct: tone,
    },
  ];
  return steps.filter((step) => step !== false);
}

export function labelOfRightOption({ options, correct }: ToneDecisionStep): string {
  return options.find(({ value }) => value === correct)?.label ?? '';
}
