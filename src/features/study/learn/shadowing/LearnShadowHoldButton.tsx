import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useHoldToRecord } from '@/features/exercises/speaking/useHoldToRecord';
import { useTranslation } from '@/locales/i18n';
import { showToast } from '@/stores/toastStore';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearnShadowingState } from './useLearnShadowing';

const RING = 4;

interface LearnShadowHoldButtonProps {
  shadowing: LearnShadowingState;
  locale: LocaleV3;
  /** Of the circle with its ring. */
  size: number;
}

/** Records the word for as long as it is held. */
export function LearnShadowHoldButton({ shadowing, locale, size }: LearnShadowHoldButtonProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const { evaluating, canEvaluate, recordingUnavailable, handleRecordStart, handleRecordEnd } = shadowing;
  const disabled = evaluating || !canEvaluate || recordingUnavailable;
  const { panHandlers } = useHoldToRecord({
    disabled,
    locale,
    onRecordStart: handleRecordStart,
    onRecordEnd: handleRecordEnd,
    onTooShort: () => showToast(t('learn.holdToRecord'), 'info'),
  });
  return (
    <View style={{ alignItems: 'center', gap: 2 }}>
      <View
        {...panHandlers}
        testID="study-shadow-hold"
        accessible
        accessibilityRole="button"
        accessibilityLabel={
          recordingUnavailable ? chromeV3(locale).recordingUnsupported : t('learn.shadowing')
        }
        accessibilityHint={recordingUnavailable ? undefined : t('learn.shadowingHint')}
        aria-disabled={disabled}
        style={[
          panHandlers.style,
          {
            width: size,
            height: size,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: size / 2,
            borderWidth: RING,
            borderColor: surface.appBackground,
            backgroundColor: recordingUnavailable ? surface.muted : surface.text,
            opacity: disabled && !recordingUnavailable ? 0.5 : 1,
          },
        ]}
      >
        <VelmarionIcon
          name={recordingUnavailable ? 'mic_off' : 'mic'}
          size={28}
          color={recordingUnavailable ? surface.mutedText : surface.appBackground}
          accessibilityLabel=""
        />
      </View>
      <Text numberOfLines={1} style={{ fontSize: 11, color: surface.mutedText }}>
        {t('learn.shadowing')}
      </Text>
    </View>
  );
}
