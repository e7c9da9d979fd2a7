import { View } from 'react-native';

import { toneColor } from '@/features/words/scriptColors';
import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import type { ToneName } from '@/ui/thai/script/toneTable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ToneContour } from '../ToneContour';

/** A tone's course above its short name. */
export function ToneCell({ tone, size = 28 }: { tone: ToneName; size?: number }) {
  const { t } = useTranslation('basics');
  const { isDark } = useAppTheme();
  const color = toneColor(tone, isDark);
  return (
    <View testID={`basics-tone-cell-${tone}`} style={{ alignItems: 'center', gap: 2 }}>
      <ToneContour tone={tone} size={size} color={color} />
      <Text numberOfLines={1} style={{ fontSize: 12, fontWeight: '600', color }}>
        {t(`tones.short.${tone}`)}
      </Text>
    </View>
  );
}
