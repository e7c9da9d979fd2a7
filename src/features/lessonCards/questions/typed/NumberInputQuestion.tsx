import { useEffect, useRef, useState } from 'react';
import { Animated, TextInput, View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useWrongShake } from '@/features/lessonKit/questionKit/useWrongShake';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { courseCardFillStyle } from '@/ui/rows/rowStyles';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useFocusRing } from '@/ui/surfaces/useFocusRing';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { requireWord } from '../unitReferences';

/** The learner hears a number and types it in digits. */
export function NumberInputQuestion({
  question,
  vocabIndex,
  locale,
  levelTheme,
  onAttempt,
  solved,
}: QuestionWidgetProps<'audio_to_number'>) {
  const { targetSlug, expected } = question;
  requireWord(vocabIndex, question, targetSlug, 'audio_to_number targetSlug 未命中词汇池');
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const { runShake, shakeStyle } = useWrongShake();
  const [value, setValue] = useState('');
  const [isWrong, setWrong] = useState(false);
  const typed = value.trim();

  const submit = () => {
    if (solved || !typed) return;
    const isRight = typed === expected;
    setWrong(!isRight);
    if (!isRight) runShake();
    onAttempt(isRight, typed, typed);
  };

  return (
    <>
      <QuestionBody
        hero={
          <QuestionHero question={question} locale={locale} audioOnly>
            <HeroAudio
              path={courseAudioAssetPath.vocab(targetSlug)}
              locale={locale}
              label={texts.playQuestionAudio}
              autoPlay
            />
          </QuestionHero>
        }
      >
        <View style={[courseCardFillStyle(surface, borderRadius.card), { padding: 20, gap: 12 }]}>
          <Text style={{ fontSize: 12, fontWeight: '500', color: surface.mutedText }}>
            {texts.enterHeardNumber}
          </Text>
          <Animated.View style={shakeStyle}>
            <NumberField
              value={value}
              onChangeText={(text) => {
                setValue(text);
                setWrong(false);
              }}
              onSubmit={submit}
              isWrong={isWrong}
              solved={solved}
              label={texts.enterHeardNumber}
            />
          </Animated.View>
          {isWrong && (
            <Text
              testID="course-v3-number-wrong"
              style={{ fontSize: 14, textAlign: 'center', color: surface.destructive }}
            >
              {texts.numberWrong}
            </Text>
          )}
        </View>
      </QuestionBody>
      {!solved && (
        <SessionFooter>
          <SubmitPressable onPress={submit} disabled={!typed} levelTheme={levelTheme} label={texts.submit} />
        </SessionFooter>
      )}
    </>
  );
}

interface NumberFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  isWrong: boolean;
  solved: boolean;
  label: string;
}

function NumberField({ value, onChangeText, onSubmit, isWrong, solved, label }: NumberFieldProps) {
  const { surface } = useAppTheme();
  const { focusProps, ringStyle } = useFocusRing();
  const field = useRef<TextInput>(null);
  // Brings up the number pad, which would cover the feedback.
  useEffect(() => {
    if (solved) field.current?.blur();
    else field.current?.focus();
  }, [solved]);
  return (
    <TextInput
      {...focusProps}
      ref={field}
      testID="course-v3-number-input"
      accessibilityLabel={label}
      keyboardType="number-pad"
      returnKeyType="done"
      value={value}
      onChangeText={onChangeText}
      onSubmitEditing={onSubmit}
      editable={!solved}
      style={[
        {
          paddingVertical: 14,
          paddingHorizontal: 16,
          borderRadius: 12,
          borderWidth: 1.5,
          borderColor: isWrong ? surface.destructive : surface.border,
          backgroundColor: isWrong ? surface.dangerBackground : surface.muted,
          fontFamily: SYSTEM_FONT,
          fontSize: 24,
          fontWeight: '600',
          textAlign: 'center',
          color: surface.text,
          opacity: solved ? 0.7 : 1,
        },
        ringStyle,
      ]}
    />
  );
}
