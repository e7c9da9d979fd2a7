import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { useToast } from '@/stores/toastStore';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { partTestID } from '@/ui/layout/testIds';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

import { ToneContour } from '../ToneContour';
import type { DrillOption } from './types';

interface DrillReplayFeedbackProps {
  chosen: DrillOption;
  correct: DrillOption;
}

/** After a wrong answer: both words to hear again. */
export function DrillReplayFeedback({ chosen, correct }: DrillReplayFeedbackProps) {
  const { t } = useTranslation('basics');
  const { on } = useTonal();
  return (
    <View testID="basics-drill-replay" style={{ gap: 12 }}>
      <Text style={{ fontSize: 17, fontWeight: '600', color: on }}>{t('drill.replayTitle')}</Text>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <ReplayCard testID="basics-drill-replay-chosen" label={t('drill.yourChoice')} option={chosen} />
        <ReplayCard testID="basics-drill-replay-correct" label={t('drill.correctAnswer')} option={correct} />
      </View>
    </View>
  );
}

interface ReplayCardProps {
  testID: string;
  label: string;
  option: DrillOption;
}

export function ReplayCard({ testID, label, option: { thai, tone, audioUrl } }: ReplayCardProps) {
  const { t } = useTranslation(['basics', 'study']);
  const { on, container } = useTonal();
  const { playFromUrl } = useAudio();
  const toast = useToast();
  const play = async () => {
    if (!(await playFromUrl(audioUrl ?? ''))) toast.show(t('study:learn.playFailed'), 'error');
  };
  return (
    <View
      testID={testID}
      style={{
        flex: 1,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        padding: 12,
        borderRadius: borderRadius.lg,
        backgroundColor: hexToRgba(on, ON_ALPHA.cell),
      }}
    >
      <View style={{ flex: 1 }}>
        <Text style={{ fontSize: 12, color: hexToRgba(on, ON_ALPHA.label) }}>{label}</Text>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          <ThaiRNText numberOfLines={1} style={{ flexShrink: 1, fontSize: 22, fontWeight: '600', color: on }}>
            {thai}
          </ThaiRNText>
          {tone && <ToneContour isNamed tone={tone} size={18} color={on} />}
        </View>
      </View>
      <RoundButton
        testID={partTestID(testID, '-play')}
        accessibilityLabel={t('basics:a11y.playButton', { text: thai })}
        size={36}
        hitSlop={4}
        color={on}
        onPress={() => void play()}
      >
        <SolidPlayIcon color={container} size={16} />
      </RoundButton>
    </View>
  );
}
