import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { QUESTION_TYPE_META } from '@/features/study/landing/focusPractice';
import { useTranslation } from '@/locales/i18n';
import { trackFocusPracticeCardClicked, trackFocusPracticeCardShown } from '@/services/telemetry';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { ROW_PADDING } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** Leads to practice with one type of question. */
export function FocusPracticeCard() {
  const { t } = useTranslation(['dashboard', 'study']);
  const { surface } = useAppTheme();
  const router = useRouter();
  const [pressed, setPressed] = useState(false);
  useEffect(() => trackFocusPracticeCardShown(), []);
  return (
    <PointerRowPressable
      testID="dashboard-focus-practice-card"
      accessibilityRole="button"
      accessibilityLabel={t('dashboard:focusPractice.cta')}
      onPress={() => {
        trackFocusPracticeCardClicked();
        router.push('/study/focus-practice');
      }}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      style={{
        gap: 12,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 12,
        borderRadius: 16,
        backgroundColor: pressed ? surface.pressedBackground : undefined,
      }}
    >
      <Text style={{ fontSize: 14, color: surface.mutedText }}>
        {t('dashboard:focusPractice.description')}
      </Text>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
        {QUESTION_TYPE_META.map(({ type, labelKey }) => (
          <View
            key={type}
            style={{
              paddingHorizontal: 10,
              paddingVertical: 4,
              borderRadius: 999,
              backgroundColor: surface.muted,
            }}
          >
            <Text style={{ fontSize: 12, color: surface.text }}>{t(labelKey)}</Text>
          </View>
        ))}
      </View>
      <PrimaryButton fit decorative tone="primary" shape="pill" testID="dashboard-focus-practice-cta">
        {t('dashboard:focusPractice.cta')}
      </PrimaryButton>
    </PointerRowPressable>
  );
}
