import { useWindowDimensions, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useAudio } from '@/services/audio/useAudio';
import { captureError } from '@/services/telemetry';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { WIDE_CONTENT_MAX_WIDTH } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

import { feedbackCorrectMeaning, shouldStackCells } from './answerCellLayout';
import type { AnswerFeedbackProps } from './answerFeedbackProps';
import { type BigThaiWeight, FeedbackAnswerCells } from './FeedbackAnswerCells';
import { FeedbackWordRow } from './FeedbackWordRow';

interface BasicSegmentProps extends Pick<
  AnswerFeedbackProps,
  | 'isCorrect'
  | 'correctAnswer'
  | 'userAnswer'
  | 'wordInfo'
  | 'customContent'
  | 'extraContent'
  | 'wordAudio'
  | 'senseExample'
> {
  bigThaiWeight: BigThaiWeight;
  /** Of a drawer in the middle of the screen. */
  panelWidth?: number;
}

function usePanelWidth(given: number | undefined): number {
  const { width, tier } = useWindowSize();
  const { left, right } = useSafeAreaInsets();
  if (given !== undefined) return given;
  const free = width - left - right;
  return tier === 'compact' ? free : Math.min(free, WIDE_CONTENT_MAX_WIDTH);
}

function useDividerStyle(): ViewStyle {
  const { on } = useTonal();
  return { borderTopWidth: 1, borderTopColor: hexToRgba(on, ON_ALPHA.divider), paddingTop: 16 };
}

/** What the feedback says first: both answers, and the word that the question was about. */
export function BasicSegment({
  isCorrect,
  correctAnswer,
  userAnswer,
  wordInfo,
  customContent,
  extraContent,
  wordAudio,
  senseExample,
  bigThaiWeight,
  panelWidth,
}: BasicSegmentProps) {
  const { fontScale } = useWindowDimensions();
  const width = usePanelWidth(panelWidth);
  const divider = useDividerStyle();
  const shownAnswer = correctAnswer ?? wordInfo?.thai;
  const showsCells = !isCorrect && !customContent && !!shownAnswer;
  return (
    <View style={{ gap: 16 }}>
      {showsCells && (
        <FeedbackAnswerCells
          userAnswer={userAnswer}
          correctAnswer={shownAnswer}
          correctMeaning={feedbackCorrectMeaning(shownAnswer, wordInfo)}
          stack={shouldStackCells({ answers: [userAnswer, shownAnswer], panelWidth: width, fontScale })}
          bigThaiWeight={bigThaiWeight}
        />
      )}
      {customContent}
      {wordInfo && (
        <FeedbackWordRow
          wordInfo={wordInfo}
          wordAudio={wordAudio}
          isCorrect={isCorrect}
          bigThaiWeight={bigThaiWeight}
          style={showsCells && divider}
        />
      )}
      {senseExample && <SenseExample {...senseExample} />}
      {extraContent}
    </View>
  );
}

function SenseExample({ thai, translation }: { thai: string; translation: string }) {
  const { t } = useTranslation('study');
  const { on } = useTonal();
  const divider = useDividerStyle();
  const { play, playingText } = useAudio();
  const playback = useLatest();

  const speak = () => {
    const signal = playback.begin();
    play(thai).catch((error) => {
      if (signal.aborted) return;
      const message = `feedback: example audio playback failed (${thai}): ${failureText(error)}`;
      captureError(new Error(message), 'runtime', { text: thai });
    });
  };
  return (
    <View testID="sense-example" style={[{ gap: 4 }, divider]}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <Text style={{ fontSize: 12, fontWeight: '600', color: hexToRgba(on, ON_ALPHA.label) }}>
          {t('feedback.exampleLabel')}
        </Text>
        <BareButton
          testID="sense-example-play"
          accessibilityLabel={t('feedback.playExample')}
          hitSlop={11}
          onPress={speak}
        >
          <VelmarionIcon
            name={playingText === thai ? 'pause_circle' : 'play_circle'}
            size={22}
            color={on}
            accessibilityLabel=""
          />
        </BareButton>
      </View>
      <ThaiRNText style={{ fontSize: 22, fontWeight: '500', color: on }}>{thai}</ThaiRNText>
      <Text style={{ fontSize: 15, color: hexToRgba(on, ON_ALPHA.secondary) }}>{translation}</Text>
    </View>
  );
}
