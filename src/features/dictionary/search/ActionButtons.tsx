import { ActivityIndicator, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { PRIMARY_BUTTON_HEIGHT, PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface AnalyzeButtonProps {
  isAnalyzing?: boolean;
  isStreaming?: boolean;
  hasAnalysis: boolean;
}

interface ActionButtonsProps extends AnalyzeButtonProps {
  /** Absent where there is no tutor to learn with. */
  onLearn?: () => void;
  learnDisabled: boolean;
  /** Absent for entries that AI wrote in the first place. */
  onAnalyze?: () => void;
  layout?: 'fill' | 'inline';
}

const CELL = { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 } as const;

/** What to do next with a word that was looked up. */
export function ActionButtons({
  onLearn,
  learnDisabled,
  onAnalyze,
  layout = 'fill',
  ...analysis
}: ActionButtonsProps) {
  const { t } = useTranslation('dictionary');
  if (!onLearn && !onAnalyze) return null;
  return (
    <View testID="dictionary-action-buttons" style={{ gap: 16 }}>
      {layout === 'inline' && <Hairline />}
      <View style={{ flexDirection: 'row', gap: 8 }}>
        {onLearn && (
          <View style={CELL}>
            <PrimaryButton
              tone="primary"
              testID="dictionary-action-learn-button"
              disabled={learnDisabled}
              onPress={onLearn}
            >
              {t('entry.goLearn')}
            </PrimaryButton>
          </View>
        )}
        {onAnalyze && <AnalyzeButton {...analysis} onPress={onAnalyze} />}
      </View>
    </View>
  );
}

function AnalyzeButton({
  isAnalyzing = false,
  isStreaming = false,
  hasAnalysis,
  onPress,
}: AnalyzeButtonProps & { onPress: () => void }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const isBusy = isAnalyzing || isStreaming;
  return (
    <BareButton
      testID="dictionary-action-analyze-button"
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={({ pressed }) => [
        CELL,
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 8,
          minHeight: PRIMARY_BUTTON_HEIGHT,
          paddingHorizontal: 16,
          borderRadius: borderRadius.button,
          backgroundColor: pressed ? surface.pressedBackground : surface.muted,
          opacity: isBusy ? 0.7 : 1,
        },
      ]}
    >
      {isBusy ? (
        <ActivityIndicator aria-hidden size="small" color={surface.mutedText} />
      ) : (
        <VelmarionIcon name="star" size={16} solid={hasAnalysis} color={surface.text} accessibilityLabel="" />
      )}
      <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>
        {isBusy ? t('analysis.analyzing') : t('entry.aiDeepAnalysis')}
      </Text>
    </BareButton>
  );
}
