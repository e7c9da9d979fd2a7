import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import type { RevealAnswer } from '@/features/lessonKit/questions/types';

/** The check button of questions that may offer to show the answer as long as the learner has none. */
export function checkButton(hasAnswer: boolean, revealAnswer: RevealAnswer | undefined, locale: LocaleV3) {
  return {
    label: revealAnswer && !hasAnswer ? revealAnswer.label : chromeV3(locale).submit,
    disabled: !hasAnswer && !revealAnswer,
    testID: revealAnswer ? 'study-learn-reveal' : 'course-v3-check',
  };
}
