import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3ChoiceOption } from '@/features/courseContent/cardTypes';
import { i18nPick, requireEntity } from '@/features/courseContent/contract';
import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { CardProgressCount } from '@/features/lessonKit/blocks/heroBlocks';
import type { VocabIndex } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ReadingQuizSession } from './useReadingQuizSession';

interface ReadingQuizProps {
  quiz: ReadingQuizSession;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  vocabIndex?: VocabIndex;
  onContinue: () => void;
}

function optionText(
  option: CourseV3ChoiceOption,
  vocabIndex: VocabIndex | undefined,
  locale: LocaleV3,
): string {
  if (option.slug === undefined) return i18nPick(option.text, locale);
  const { slug } = option;
  return requireEntity(vocabIndex?.get(slug), 'reading option slug 未命中 vocabIndex', { slug }).thai;
}

/** One question at a time, with the way to the others. */
export function ReadingQuiz({ quiz, locale, levelTheme, vocabIndex, onContinue }: ReadingQuizProps) {
  const { currentQuestion: question, currentSentence: sentence, total, submitted, score } = quiz;
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  if (!question) return null;
  const options = requireEntity(question.options, 'reading 内嵌题缺少 options', { questionId: question.id });
  const line = { locale, levelTheme };
  return (
    <View testID="course-v3-card-reading-quiz" style={{ gap: 16 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <CardProgressCount>{`${quiz.qIndex + 1} / ${total}`}</CardProgressCount>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>
          {`${texts.scoreLabel}：${submitted ? score : quiz.answeredCount} / ${total}`}
        </Text>
      </View>
      <Text style={{ fontSize: 14, fontWeight: '500', textAlign: 'center', color: surface.text }}>
        {i18nPick(question.question, locale)}
      </Text>
      {question.stimulus && <SpokenLine {...line} thai={question.stimulus.thai} />}
      {sentence && <SpokenLine {...line} thai={sentence.thai} />}
      <OptionGrid layout="full">
        {options.map((option) => (
          <QuestionOption
            key={`${question.id}/${option.id}`}
            text={optionText(option, vocabIndex, locale)}
            thaiFont={option.slug !== undefined}
            isSelected={quiz.selections[question.id] === option.id}
            isCorrect={option.isCorrect}
            isChecked={submitted}
            disabled={submitted}
            onPress={() => quiz.handleSelect(option.id)}
            testID={`course-v3-quiz-option-${option.id}`}
          />
        ))}
      </OptionGrid>
      <QuizButtons quiz={quiz} {...line} />
      {submitted && (
        <>
          <Score>{`${texts.scoreLabel} ${score} / ${total}`}</Score>
          <ContinueButton levelTheme={levelTheme} onPress={onContinue}>
            {texts.continue}
          </ContinueButton>
        </>
      )}
    </View>
  );
}

function Score({ children }: { children: string }) {
  const { surface } = useAppTheme();
  // On phones it comes below what is in sight.
  const scrollToEnd = useCourseV3ScrollControl();
  useEffect(() => afterTwoFrames(scrollToEnd), [scrollToEnd]);
  // The submit button has gone, and the focus with it.
  const area = useRef<View>(null);
  useContentFocus(area);
  return (
    <View
      ref={area}
      style={{ padding: 16, borderRadius: 16, backgroundColor: hexToRgba(surface.muted, 0.4) }}
    >
      <Text style={{ fontSize: 14, fontWeight: '500', textAlign: 'center', color: surface.text }}>
        {children}
      </Text>
    </View>
  );
}

type QuizButtonsProps = Pick<ReadingQuizProps, 'quiz' | 'locale' | 'levelTheme'>;

function QuizButtons({ quiz, locale, levelTheme }: QuizButtonsProps) {
  const texts = chromeV3(locale);
  const canSubmit = !quiz.submitted && quiz.allAnswered && quiz.isLastQuestion;
  return (
    <View style={{ flexDirection: 'row', gap: 12 }}>
      <View style={{ flex: 1 }}>
        <ContinueButton
          inline
          levelTheme={levelTheme}
          disabled={quiz.qIndex === 0}
          onPress={quiz.prev}
          testID="course-v3-quiz-prev"
        >
          {texts.previous}
        </ContinueButton>
      </View>
      <View style={{ flex: 1 }}>
        {canSubmit ? (
          <ContinueButton
            inline
            levelTheme={levelTheme}
            onPress={quiz.handleSubmit}
            testID="course-v3-quiz-submit"
          >
            {texts.submit}
          </ContinueButton>
        ) : (
          <ContinueButton
            inline
            levelTheme={levelTheme}
            disabled={quiz.isLastQuestion}
            onPress={quiz.next}
            testID="course-v3-quiz-next"
          >
            {texts.next}
          </ContinueButton>
        )}
      </View>
    </View>
  );
}

/** A line of the passage or about it that the question refers to. */
function SpokenLine({
  thai,
  locale,
  levelTheme,
}: Pick<ReadingQuizProps, 'locale' | 'levelTheme'> & { thai: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        padding: 8,
        borderRadius: 12,
        backgroundColor: hexToRgba(surface.mutedText, 0.08),
      }}
    >
      <AudioButton
        size="sm"
        path={courseAudioAssetPath.inlinePhrase(thai)}
        locale={locale}
        levelTheme={levelTheme}
      />
      <ThaiRNText style={{ flexShrink: 1, fontSize: 16, fontWeight: '500', color: surface.text }}>
        {thai}
      </ThaiRNText>
    </View>
  );
}
