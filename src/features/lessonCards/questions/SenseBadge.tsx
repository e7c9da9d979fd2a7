import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { SenseBack } from './answerFacts';

/** Says which of a word's meanings is asked for. */
export function SenseBadge({ senses, locale }: { senses: SenseBack; locale: LocaleV3 }) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const { boundOrdinal, senseCount, isNewSense, isUserDefinedCard } = senses;
  if (!isUserDefinedCard && senseCount <= 1) return null;

  const color = isNewSense ? surface.primary : surface.mutedText;
  const count = isNewSense ? texts.newSenseBadge : texts.senseBadge;
  return (
    <View style={{ alignItems: 'flex-end', gap: 4 }}>
      <View
        testID="sense-ordinal-badge"
        style={{
          paddingHorizontal: 10,
          paddingVertical: 4,
          borderRadius: 999,
          backgroundColor: isNewSense ? hexToRgba(surface.primary, 0.1) : surface.muted,
        }}
      >
        <Text style={{ fontSize: 12, fontWeight: '600', fontVariant: ['tabular-nums'], color }}>
          {isUserDefinedCard ? texts.userDefinedBadge : count(boundOrdinal, senseCount)}
        </Text>
      </View>
      {isNewSense && (
        <Text testID="new-sense-hint" style={{ fontSize: 12, color: surface.mutedText }}>
          {texts.newSenseHint}
        </Text>
      )}
    </View>
  );
}
