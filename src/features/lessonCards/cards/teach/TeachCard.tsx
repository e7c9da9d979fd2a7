import { useState } from 'react';
import { View } from 'react-native';

import type { TeachStep } from '@/features/courseContent/cardTypes';
import { i18nPick, requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { CardProgressBar } from '@/features/lessonKit/blocks/heroBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { useCourseV3ScrollToTop } from '@/features/lessonKit/runtime/runtimeContext';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DiagramBlock } from './DiagramBlock';
import { MixedThaiText } from './MixedThaiText';
import { isQuizSolved, TeachQuiz } from './TeachQuiz';
import { TeachSample } from './TeachSample';

/** Explains a rule in small steps. Some go on only once their question is answered. */
export function TeachCard({ card, locale, levelTheme, onComplete }: CourseV3CardProps<'teach'>) {
  const { title, steps } = card;
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const scrollToTop = useCourseV3ScrollToTop();
  const [index, setIndex] = useState(0);
  const [chosen, setChosen] = useState<number | null>(null);
  const step = requireEntity(steps[index], 'teach 卡 steps 为空', { stepCount: steps.length });
  const { text, diagram, quiz } = step;
  const isLast = index === steps.length - 1;

  const goOn = () => {
    if (isLast) {
      onComplete();
      return;
    }
    setChosen(null);
    setIndex(index + 1);
    // The button stood at the end of the last step.
    scrollToTop();
  };
  return (
    <CardShell
      kind="teach"
      locale={locale}
      heroTitle={i18nPick(title, locale)}
      hero={
        <View style={{ gap: 12 }}>
          <CardProgressBar total={steps.length} currentIndex={index} />
          <StepSamples key={index} step={step} locale={locale} />
        </View>
      }
      footer={
        <ContinueButton
          levelTheme={levelTheme}
          testID={isLast ? undefined : 'course-v3-teach-next'}
          disabled={!!quiz && !isQuizSolved(quiz, chosen)}
          onPress={goOn}
        >
          {isLast ? texts.continue : texts.next}
        </ContinueButton>
      }
    >
      <View testID="course-v3-teach-step-text">
        <MixedThaiText
          text={i18nPick(text, locale)}
          weight="regular"
          style={{ fontSize: 16, lineHeight: 24, color: surface.text }}
        />
      </View>
      {diagram && <DiagramBlock key={index} diagram={diagram} locale={locale} levelTheme={levelTheme} />}
      {quiz && <TeachQuiz quiz={quiz} locale={locale} chosen={chosen} onChoose={setChosen} />}
    </CardShell>
  );
}

function StepSamples({ step, locale }: { step: TeachStep; locale: LocaleV3 }) {
  const { display, display2 } = step;
  if (!display) return null;
  if (!display2) return <TeachSample testID="course-v3-teach-sample" sample={display} locale={locale} />;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'stretch', gap: 12 }}>
      <TeachSample compare testID="course-v3-teach-sample" sample={display} locale={locale} />
      <TeachSample compare testID="course-v3-teach-sample2" sample={display2} locale={locale} />
    </View>
  );
}
