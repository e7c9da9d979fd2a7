import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_NUMBER_MAX_FONT_SCALE, displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';

import type { AnswerFeedbackProps } from './answerFeedbackProps';
import { ReportIssueMenu } from './ReportIssueMenu';
import { useCopyFeedbackWord } from './useCopyFeedbackWord';

const PILL: ViewStyle = {
  height: 40,
  borderRadius: 999,
  flexShrink: 0,
  alignItems: 'center',
  justifyContent: 'center',
};

const CHIP: ViewStyle = { ...PILL, width: 40 };

/** In narrower ones "You got it!" would break beside three chips. */
const NARROWEST_FOR_LARGE_TITLE = 375;

/** What a chip of the feedback is filled with. */
export const useChipFill = () => {
  const { on } = useTonal();
  return (pressed: boolean) => hexToRgba(on, pressed ? ON_ALPHA.pressed : ON_ALPHA.chip);
};

/** What every report about the question says. */
export function reportedItem(props: AnswerFeedbackProps) {
  const { wordInfo } = props;
  return {
    wordId: props.wordId,
    wordThai: wordInfo?.thai,
    wordIpa: wordInfo?.ipa,
    wordTranslation: wordInfo?.chinese,
    testedItem: props.testedItem,
    questionType: props.questionType,
    userAnswer: props.userAnswer,
    speechScore: props.speechScore,
    correctAnswer: props.correctAnswer,
    hiddenIssueTypes: props.reportHiddenIssueTypes,
  };
}

export function FeedbackDrawerHeader(props: AnswerFeedbackProps) {
  const { isCorrect, note, wordInfo, wordId, onSuspendWord, continueDisabled = false, center } = props;
  const { t } = useTranslation(['study', 'common']);
  const { on } = useTonal();
  const fill = useChipFill();
  const copyWord = useCopyFeedbackWord(wordInfo);
  const { width } = useWindowSize();
  const isTight = onSuspendWord !== undefined && width < NARROWEST_FOR_LARGE_TITLE;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View style={[CHIP, { backgroundColor: fill(false) }]}>
        <VelmarionIcon name={isCorrect ? 'check' : 'close'} size={22} color={on} accessibilityLabel="" />
      </View>
      <View style={{ flex: 1 }}>
        <Text
          testID="feedback-title"
          accessibilityRole="header"
          maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
          style={[isTight ? displayTypography.titleCompact : displayTypography.title, { color: on }]}
        >
          {isCorrect ? t('study:feedback.correct') : t('study:feedback.incorrect')}
        </Text>
        {isCorrect && !!note && (
          <Text style={{ fontSize: 13, color: hexToRgba(on, ON_ALPHA.secondary) }}>{note}</Text>
        )}
      </View>
      {onSuspendWord && (
        <HeaderChip
          testID="feedback-suspend-word"
          icon="check_circle"
          label={t('study:suspend.stopReviewing')}
          disabled={continueDisabled}
          onPress={() => onSuspendWord(wordInfo?.thai)}
        />
      )}
      {wordId !== undefined && (
        <ReportIssueMenu
          {...reportedItem(props)}
          inModal={center !== undefined}
          triggerIconColor={on}
          triggerStyle={({ pressed }) => [CHIP, { backgroundColor: fill(pressed) }]}
        />
      )}
      {wordInfo && (
        <HeaderChip
          testID="feedback-copy-word"
          icon="content_copy"
          label={t('study:feedback.copyWord')}
          onPress={() => void copyWord()}
        />
      )}
      {center && <ClosePill onPress={center.onClose}>{t('common:close')}</ClosePill>}
    </View>
  );
}

interface HeaderChipProps {
  icon: VelmarionIconName;
  label: string;
  disabled?: boolean;
  onPress: () => void;
  testID: string;
}

function HeaderChip({ icon, label, disabled = false, onPress, testID }: HeaderChipProps) {
  const { on } = useTonal();
  const fill = useChipFill();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [CHIP, { backgroundColor: fill(pressed), opacity: disabled ? 0.5 : 1 }]}
    >
      <VelmarionIcon name={icon} size={18} color={on} accessibilityLabel="" />
    </BareButton>
  );
}

function ClosePill({ onPress, children }: { onPress: () => void; children: ReactNode }) {
  const { on } = useTonal();
  const fill = useChipFill();
  return (
    <BareButton
      testID="feedback-sheet-close"
      onPress={onPress}
      style={({ pressed }) => [PILL, { paddingHorizontal: 16, backgroundColor: fill(pressed) }]}
    >
      <Text style={{ fontSize: 14, fontWeight: '600', color: on }}>{children}</Text>
    </BareButton>
  );
}
