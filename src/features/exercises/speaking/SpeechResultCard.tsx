import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { isSpeechFailure, SPEECH_PASS_SCORE, type SpeechOutcome, speechResultLine } from './speechScore';

/** The last recording's score, below the record button. */
export function SpeechResultCard({ outcome, locale }: { outcome: SpeechOutcome; locale: LocaleV3 }) {
  const { surface } = useAppTheme();
  const { success, danger } = useStatusTonal();
  const texts = chromeV3(locale);
  // Below a long sentence nobody would see it.
  const scrollToEnd = useCourseV3ScrollControl();
  useEffect(() => afterTwoFrames(scrollToEnd), [scrollToEnd]);
  const card = { padding: 16, borderRadius: borderRadius.card };
  if (isSpeechFailure(outcome)) {
    return (
      <View
        testID="course-v3-speech-failed"
        style={[card, { borderWidth: StyleSheet.hairlineWidth, borderColor: surface.border }]}
      >
        <Text style={{ fontSize: 14, textAlign: 'center', color: surface.mutedText }}>
          {outcome.errorMessage ?? texts.evalUnavailable}
        </Text>
      </View>
    );
  }
  const { container, on } = outcome.score >= SPEECH_PASS_SCORE ? success : danger;
  return (
    <View
      testID="course-v3-speech-scored"
      aria-live="polite"
      style={[card, { alignItems: 'center', gap: 8, backgroundColor: container }]}
    >
      <DisplayNumber value={outcome.score} size="sm" color={on} />
      {outcome.recognizedText !== '' && (
        <Text style={{ fontSize: 14, textAlign: 'center', color: on }}>
          {texts.recognizedPrefix}
          <ThaiRNText style={{ fontSize: 14, color: on }}>{outcome.recognizedText}</ThaiRNText>
        </Text>
      )}
      <Text style={{ fontSize: 14, lineHeight: 20, textAlign: 'center', color: on }}>
        {speechResultLine(texts, outcome)}
      </Text>
    </View>
  );
}
