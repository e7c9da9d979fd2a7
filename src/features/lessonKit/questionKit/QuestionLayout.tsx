import type { ReactNode } from 'react';

import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';

import type { LevelColors } from '../frame/levelColors';
import { SessionFooter } from '../frame/sessionFooter';
import { QuestionBody } from './QuestionBody';
import { QuestionHero } from './QuestionHero';
import { SubmitPressable } from './SubmitPressable';

interface QuestionLayoutProps {
  question: Pick<CourseV3Question, 'type' | 'question'>;
  /** What the question is about. */
  questionCard?: ReactNode;
  audioOnly?: boolean;
  options: ReactNode;
  /** Below the options. */
  extraContent?: ReactNode;
  onCheck: () => void;
  checkDisabled: boolean;
  isChecked: boolean;
  levelTheme?: LevelColors;
  locale: LocaleV3;
  checkLabel?: string;
  checkTestID?: string;
}

/** A question with answers to choose from and a button that checks them. */
export function QuestionLayout({
  question,
  questionCard,
  audioOnly,
  options,
  extraContent,
  onCheck,
  checkDisabled,
  isChecked,
  levelTheme,
  locale,
  checkLabel,
  checkTestID,
}: QuestionLayoutProps) {
  return (
    <>
      <QuestionBody
        phoneFit={!isChecked}
        hero={
          <QuestionHero question={question} locale={locale} audioOnly={audioOnly}>
            {questionCard}
          </QuestionHero>
        }
      >
        {options}
        {extraContent}
      </QuestionBody>
      {!isChecked && (
        <SessionFooter>
          <SubmitPressable
            onPress={onCheck}
            disabled={checkDisabled}
            levelTheme={levelTheme}
            label={checkLabel ?? chromeV3(locale).submit}
            testID={checkTestID}
          />
        </SessionFooter>
      )}
    </>
  );
}
