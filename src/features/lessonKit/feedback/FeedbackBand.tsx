import { useEffect, useRef, useState } from 'react';
import { type TextStyle, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { useFirstFocus } from '@/platform/focusInside/useFirstFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useUiStore } from '@/stores/uiStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { WIDE_FOOTER_ACTION_WIDTH } from '@/ui/layout/layoutConstants';
import { WideFooterRow } from '@/ui/states/WideFooter';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useSessionRowStyle } from '../frame/questionLayout';
import { useWebEnterKey } from '../questionKit/webKeys';
import { ANSWER_TEXT_SIZE, feedbackCorrectMeaning, wrongAnswerLine } from './answerCellLayout';
import type { AnswerFeedbackProps } from './answerFeedbackProps';
import type { BigThaiWeight } from './FeedbackAnswerCells';
import { reportedItem, useChipFill } from './FeedbackDrawerHeader';
import { FeedbackWordRow } from './FeedbackWordRow';
import { lookupOnPress } from './lookUpAnswer';
import { ReportIssueMenu, type ReportMenuAction } from './ReportIssueMenu';
import { useAnswerFeedbackPresence } from './useAnswerFeedbackPresence';
import { useCopyFeedbackWord } from './useCopyFeedbackWord';

export interface FeedbackBandProps extends Pick<
  AnswerFeedbackProps,
  | 'isCorrect'
  | 'note'
  | 'correctAnswer'
  | 'userAnswer'
  | 'speechScore'
  | 'wordInfo'
  | 'wordAudio'
  | 'wordId'
  | 'testedItem'
  | 'questionType'
  | 'reportHiddenIssueTypes'
  | 'onContinue'
  | 'continueDisabled'
  | 'onSuspendWord'
  | 'onSkipCorrect'
  | 'haptic'
> {
  /** Opens what needs more room. */
  onExplain?: () => void;
  /** It is open. */
  explainOpen?: boolean;
  /** Shows the word also for a wrong answer. */
  answerAsWord?: boolean;
}

/** Says how an answer was in place of the session's footer, so that the question stays in sight. */
export function FeedbackBand(props: FeedbackBandProps) {
  const { isCorrect, haptic = true, wordId } = props;
  const { bottom } = useSafeAreaInsets();
  const isThaiKeyboardDocked = useUiStore((state) => state.thaiKeyboardDocked);
  useAnswerFeedbackPresence(isCorrect, haptic);
  const rowStyle = useSessionRowStyle();
  return (
    <WideFooterRow
      tone={isCorrect ? 'success' : 'danger'}
      testID="feedback-band"
      rowTestID="feedback-band-row"
      rowStyle={[{ gap: 8, paddingVertical: 12 }, rowStyle]}
      paddingBottom={isThaiKeyboardDocked ? 8 : Math.max(bottom, 16)}
    >
      <BandContent key={wordId} {...props} />
    </WideFooterRow>
  );
}

function BandContent(props: FeedbackBandProps) {
  const { onContinue, continueDisabled = false, explainOpen = false } = props;
  const [isMenuOpen, setMenuOpen] = useState(false);
  useWebEnterKey(onContinue, !continueDisabled && !explainOpen && !isMenuOpen);
  return (
    <>
      <View testID="feedback-band-top-row" style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <BandStatus {...props} />
        <BandActions {...props} onMenuOpenChange={setMenuOpen} />
      </View>
      <BandAnswer {...props} />
    </>
  );
}

const ROUND: ViewStyle = {
  width: 36,
  height: 36,
  borderRadius: 999,
  flexShrink: 0,
  alignItems: 'center',
  justifyContent: 'center',
};

function BandStatus({ isCorrect, note }: FeedbackBandProps) {
  const { t } = useTranslation('study');
  const { on } = useTonal();
  const fill = useChipFill();
  const verdict = isCorrect ? t('feedback.correct') : t('feedback.incorrect');
  // The focus goes to another place of the band, and would cut an alert short.
  useEffect(() => announce(verdict), [verdict]);
  return (
    <View
      testID="feedback-band-status"
      style={{ flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 }}
    >
      <View style={[ROUND, { backgroundColor: fill(false) }]}>
        <VelmarionIcon name={isCorrect ? 'check' : 'close'} size={20} color={on} accessibilityLabel="" />
      </View>
      <Text
        testID="feedback-title"
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={{ flexShrink: 1, fontSize: 22, fontWeight: '600', color: on }}
      >
        {verdict}
      </Text>
      {isCorrect && !!note && (
        <Text
          numberOfLines={1}
          style={{ flexShrink: 1, fontSize: 13, color: hexToRgba(on, ON_ALPHA.secondary) }}
        >
          {note}
        </Text>
      )}
    </View>
  );
}

function useMoreActions(props: FeedbackBandProps): ReportMenuAction[] {
  const { isCorrect, onContinue, onSkipCorrect, onSuspendWord, wordInfo, continueDisabled } = props;
  const hasQuickMode = isCorrect && onSkipCorrect !== undefined;
  // The name of the quick mode stands among texts that lessons don't need.
  const { t } = useTranslation(hasQuickMode ? ['study', 'training'] : ['study']);
  const copyWord = useCopyFeedbackWord(wordInfo);
  const actions: ReportMenuAction[] = [];
  if (hasQuickMode) {
    actions.push({
      key: 'skipCorrect',
      label: t('training:stats.skipCorrectLabel'),
      icon: 'fast_forward',
      onPress: () => {
        onSkipCorrect();
        onContinue();
      },
    });
  }
  if (onSuspendWord) {
    actions.push({
      key: 'suspend',
      label: t('study:suspend.stopReviewing'),
      icon: 'check_circle',
      disabled: continueDisabled,
      onPress: () => onSuspendWord(wordInfo?.thai),
    });
  }
  if (wordInfo) {
    actions.push({
      key: 'copy',
      label: t('study:feedback.copyWord'),
      icon: 'content_copy',
      onPress: () => void copyWord(),
    });
  }
  return actions;
}

function BandActions({
  onMenuOpenChange,
  ...props
}: FeedbackBandProps & { onMenuOpenChange: (open: boolean) => void }) {
  const { wordId, isCorrect, onSkipCorrect, onExplain, onContinue, continueDisabled } = props;
  const { t } = useTranslation(['study', 'common']);
  const { on } = useTonal();
  const fill = useChipFill();
  const moreActions = useMoreActions(props);
  const goOn = useRef<View>(null);
  useFirstFocus(goOn);
  return (
    // In reverse: from "Continue" the Tab key leads to "Explain", not away from the feedback.
    <View
      testID="feedback-band-actions"
      style={{ flexDirection: 'row-reverse', alignItems: 'center', gap: 8 }}
    >
      <View ref={goOn} style={{ width: WIDE_FOOTER_ACTION_WIDTH }}>
        <PrimaryButton
          variant="tonal"
          trailingIcon="arrow_forward"
          testID="feedback-continue-button"
          disabled={continueDisabled}
          onPress={() => onContinue()}
        >
          {t('common:continue')}
        </PrimaryButton>
      </View>
      {onExplain && (
        <BareButton
          testID="feedback-band-explain"
          onPress={onExplain}
          style={({ pressed }) => ({
            minHeight: 52,
            flexDirection: 'row',
            alignItems: 'center',
            gap: 6,
            paddingHorizontal: 16,
            borderRadius: 16,
            backgroundColor: fill(pressed),
          })}
        >
          <VelmarionIcon name="auto_awesome" size={16} color={on} accessibilityLabel="" />
          <Text style={{ fontSize: 15, fontWeight: '600', color: on }}>{t('study:feedback.explain')}</Text>
        </BareButton>
      )}
      {(wordId !== undefined || (isCorrect && onSkipCorrect)) && (
        <ReportIssueMenu
          {...reportedItem(props)}
          moreActions={moreActions}
          onOpenChange={onMenuOpenChange}
          hitSlop={4}
          triggerIconColor={on}
          triggerStyle={({ pressed }) => [ROUND, { backgroundColor: fill(pressed) }]}
        />
      )}
    </View>
  );
}

function BandAnswer(props: FeedbackBandProps) {
  const { isCorrect, answerAsWord = false, wordInfo, wordAudio, userAnswer } = props;
  const { isDark } = useAppTheme();
  const bigThaiWeight = isDark ? '500' : '600';
  const correctAnswer = props.correctAnswer ?? wordInfo?.thai;
  return (
    <View testID="feedback-band-answer-row">
      {isCorrect || answerAsWord
        ? wordInfo && (
            <FeedbackWordRow
              variant="band"
              wordInfo={wordInfo}
              wordAudio={wordAudio}
              isCorrect={isCorrect}
              bigThaiWeight={bigThaiWeight}
            />
          )
        : !!correctAnswer && (
            <BandAnswerLine
              userAnswer={userAnswer}
              correctAnswer={correctAnswer}
              correctMeaning={feedbackCorrectMeaning(correctAnswer, wordInfo)}
              bigThaiWeight={bigThaiWeight}
            />
          )}
    </View>
  );
}

interface BandAnswerLineProps {
  userAnswer?: string;
  correctAnswer: string;
  correctMeaning?: string;
  bigThaiWeight: BigThaiWeight;
}

export function BandAnswerLine({
  userAnswer,
  correctAnswer,
  correctMeaning,
  bigThaiWeight,
}: BandAnswerLineProps) {
  const { t } = useTranslation('study');
  const { on } = useTonal();
  const quiet: TextStyle = { color: hexToRgba(on, ON_ALPHA.label) };
  const said = [
    userAnswer !== undefined && `${t('feedback.yourAnswer')} ${userAnswer}`,
    `${t('feedback.correctAnswer')} ${correctAnswer}`,
    correctMeaning,
  ];
  return (
    <ThaiRNText
      testID="feedback-band-answer-line"
      accessibilityLabel={said.filter(Boolean).join(' ')}
      numberOfLines={2}
      style={{ fontSize: ANSWER_TEXT_SIZE, fontWeight: bigThaiWeight, color: on }}
    >
      {userAnswer !== undefined && (
        <>
          <Text
            testID="feedback-user-answer"
            onPress={lookupOnPress(userAnswer)}
            style={{ fontSize: 18, color: on, textDecorationLine: wrongAnswerLine(userAnswer) }}
          >
            {userAnswer}
          </Text>
          <Text style={[quiet, { fontSize: 18 }]}>{'  →  '}</Text>
        </>
      )}
      <Text
        testID="feedback-correct-answer"
        onPress={lookupOnPress(correctAnswer)}
        style={{ fontSize: ANSWER_TEXT_SIZE, color: on }}
      >
        {correctAnswer}
      </Text>
      {!!correctMeaning && (
        <Text style={[quiet, { fontSize: 14, fontWeight: '400' }]}>{`  ${correctMeaning}`}</Text>
      )}
    </ThaiRNText>
  );
}
