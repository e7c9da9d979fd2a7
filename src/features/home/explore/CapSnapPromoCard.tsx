import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PASS_THROUGH } from '@/platform/passThrough';
import { PageButton } from '@/ui/buttons/PageButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { LargeIconTile } from './AiTools';

interface CapSnapPromoCardProps {
  onPress: () => void;
  /** The button is as wide as its text. */
  fitCta?: boolean;
}

const RADIUS = 24;

/** Leads to the camera that reads Thai. */
export function CapSnapPromoCard({ onPress, fitCta = false }: CapSnapPromoCardProps) {
  const { t } = useTranslation('cap');
  const { surface, isDark } = useAppTheme();
  const [pressed, setPressed] = useState(false);
  const title = t('dashboard.promo.title');
  return (
    <View style={[appCardStyle(surface, isDark, 'default', RADIUS), { opacity: pressed ? 0.92 : 1 }]}>
      {/* Below what it holds, since a button can't hold buttons. */}
      <PageButton
        testID="explore-lens-card"
        accessibilityLabel={title}
        onPress={onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={[StyleSheet.absoluteFill, { borderRadius: RADIUS }]}
      />
      <View style={[PASS_THROUGH, { gap: 16, padding: 20 }]}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16, pointerEvents: 'none' }}>
          <LargeIconTile icon="document_scanner" />
          <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
            <Text style={{ fontSize: 11, fontWeight: '700', letterSpacing: 1, color: surface.mutedText }}>
              {t('dashboard.promo.eyebrow')}
            </Text>
            <Text style={[displayTypography.titleCompact, { color: surface.text }]}>{title}</Text>
          </View>
        </View>
        <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText, pointerEvents: 'none' }}>
          {t('dashboard.promo.description')}
        </Text>
        <PrimaryButton tone="primary" fit={fitCta} testID="explore-lens-cta" onPress={onPress}>
          {t('dashboard.promo.cta')}
        </PrimaryButton>
      </View>
    </View>
  );
}
