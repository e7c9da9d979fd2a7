import type { ReactNode } from 'react';
import { View } from 'react-native';

import { courseV3WritingSoundAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3WritingCharacter } from '@/features/courseContent/cardTypes';
import { contractViolation } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { HeroCaption } from '@/features/lessonKit/frame/HeroText';
import { useShortWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import { useWrongShake } from '@/features/lessonKit/questionKit/useWrongShake';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { useCannotDraw } from '@/platform/gestures/useCannotDraw';
import { trackCourseV3WritingSkipped } from '@/services/telemetry';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiLetterDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SkipLink } from '../SkipLink';
import { type ParsedStrokeSvg, parseStrokeSvgNative } from './strokeSvg';
import { useWritingAttempts } from './useWritingAttempts';
import { WritingCanvas } from './WritingCanvas';

const FAILURES_BEFORE_SKIP = 3;

type WritingCheckQuestionProps = Pick<
  QuestionWidgetProps<'writing_check'>,
  'question' | 'locale' | 'levelTheme' | 'onAttempt' | 'solved'
> &
  Partial<Pick<QuestionWidgetProps, 'scoring'>>;

/** The learner writes a letter with a finger, each stroke in its order, direction and place. */
export function WritingCheckQuestion(props: WritingCheckQuestionProps) {
  const { id, character } = props.question;
  const { letter, strokeSvg } = character;
  const strokes = parseStrokeSvgNative(strokeSvg);
  if (!strokes) {
    return contractViolation('writing_check strokeSvg 缺失或解析失败', {
      questionId: id,
      letter,
      hasStrokeSvg: !!strokeSvg,
    });
  }
  // Another letter begins anew.
  return <CharacterCheck key={strokeSvg} {...props} strokes={strokes} />;
}

function CharacterCheck({
  question,
  locale,
  levelTheme,
  onAttempt,
  solved,
  scoring = 'completion',
  strokes,
}: WritingCheckQuestionProps & { strokes: ParsedStrokeSvg }) {
  const { letter } = question.character;
  const strokeCount = strokes.paths.length;
  const texts = chromeV3(locale);
  const isShortWide = useShortWideQuestion();
  const { runShake, shakeStyle } = useWrongShake();
  const writing = useWritingAttempts({
    strokePaths: strokes.paths,
    solved,
    onAttempt,
    onWrongStroke: runShake,
  });
  const { attempts, activeIndex, failCount, isOpen, hasInk } = writing;
  const activeAttempt = attempts[activeIndex];
  const { cannotDraw, canvasProps } = useCannotDraw();

  const skip = () => {
    const similarities = attempts.flatMap((attempt) => attempt?.similarity ?? []);
    trackCourseV3WritingSkipped({
      questionId: question.id,
      letter,
      strokeCount,
      failCount,
      bestSimilarity: similarities.length > 0 ? Math.max(...similarities) : null,
      scoring,
    });
    if (scoring === 'first-attempt') onAttempt(false);
    onAttempt(true);
  };

  return (
    <QuestionBody
      hero={
        <QuestionHero question={question} locale={locale}>
          <HeroCharacter character={question.character} locale={locale} isOneLine={isShortWide}>
            {`${activeIndex} / ${strokeCount}`}
            {activeAttempt && ` · ${Math.round(activeAttempt.similarity * 100)}%`}
          </HeroCharacter>
        </QuestionHero>
      }
    >
      <View
        style={{
          flexDirection: isShortWide ? 'row' : 'column',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 12,
        }}
      >
        <WritingCanvas
          strokes={strokes}
          letter={thaiLetterDisplayForm(letter)}
          attempts={attempts}
          activeIndex={activeIndex}
          inkColor={levelTheme.primary}
          isOpen={isOpen}
          onStroke={writing.addStroke}
          shakeStyle={shakeStyle}
          canvasProps={canvasProps}
        />
        <View style={{ flexDirection: isShortWide ? 'column' : 'row', justifyContent: 'center', gap: 12 }}>
          {strokeCount > 1 && (
            <ToolButton
              testID="course-v3-writing-undo"
              disabled={!hasInk || !isOpen}
              onPress={writing.undoStroke}
            >
              {texts.undo}
            </ToolButton>
          )}
          {activeAttempt && isOpen ? (
            <PrimaryButton
              tone="primary"
              shape="pill"
              fit
              levelTheme={levelTheme}
              testID="course-v3-writing-clear"
              onPress={writing.clearStrokes}
            >
              {texts.clear}
            </PrimaryButton>
          ) : (
            <ToolButton
              testID="course-v3-writing-clear"
              disabled={!hasInk || !isOpen}
              onPress={writing.clearStrokes}
            >
              {texts.clear}
            </ToolButton>
          )}
        </View>
      </View>
      {(failCount >= FAILURES_BEFORE_SKIP || cannotDraw) && isOpen && (
        <SkipLink testID="course-v3-writing-skip" fontSize={13} onPress={skip}>
          {texts.skipWriting}
        </SkipLink>
      )}
    </QuestionBody>
  );
}

interface HeroCharacterProps extends Pick<QuestionWidgetProps, 'locale'> {
  character: CourseV3WritingCharacter;
  isOneLine: boolean;
  /** How far the learner is. */
  children: ReactNode;
}

function HeroCharacter({ character, locale, isOneLine, children }: HeroCharacterProps) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  const { letter, sound } = character;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 }}>
      <View
        style={{ flexShrink: 1, flexDirection: isOneLine ? 'row' : 'column', columnGap: 12 }}
        testID="course-v3-writing-progress"
      >
        <ThaiRNText style={{ fontSize: 40, fontWeight: isDark ? '500' : '600', color: on }}>
          {thaiLetterDisplayForm(letter)}
        </ThaiRNText>
        <View style={{ justifyContent: 'center' }}>
          <HeroCaption>{children}</HeroCaption>
        </View>
      </View>
      <AudioButton size="lg" path={courseV3WritingSoundAssetPath(letter, sound.thai)} locale={locale} />
    </View>
  );
}

interface ToolButtonProps {
  onPress: () => void;
  disabled: boolean;
  children: string;
  testID: string;
}

function ToolButton({ onPress, disabled, children, testID }: ToolButtonProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      disabled={disabled}
      onPress={onPress}
      style={{
        minHeight: 48,
        alignItems: 'center',
        justifyContent: 'center',
        paddingHorizontal: 20,
        borderRadius: 999,
        backgroundColor: surface.muted,
        opacity: disabled ? 0.4 : 1,
      }}
    >
      <Text style={{ fontSize: 15, fontWeight: '600', color: surface.secondaryForeground }}>{children}</Text>
    </BareButton>
  );
}
