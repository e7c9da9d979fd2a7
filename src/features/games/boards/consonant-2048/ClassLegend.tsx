import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogScroll, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { CONSONANT_2048_COLORS } from '@/ui/theme/thaiColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ALL_CLASSES } from '../../engines/consonant-2048/rules';

const LABELS = {
  A: 'consonant2048.legendA',
  B: 'consonant2048.legendB',
  C1: 'native.c2048.legendC1',
  C2: 'native.c2048.legendC2',
} as const;

const RULES = [
  ['consonant2048.ruleSameClassTitle', 'consonant2048.ruleSameClassDesc'],
  ['consonant2048.ruleCrossClassTitle', 'consonant2048.ruleCrossClassDesc'],
  ['consonant2048.rule4', 'native.c2048.ruleEndDesc'],
] as const;

/** What the colours mean, and the rules. */
export function ClassLegend() {
  const { t } = useTranslation('games');
  const { surface, resolvedTheme } = useAppTheme();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <View
      testID="c2048-legend"
      style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4 }}
    >
      {ALL_CLASSES.map((one) => (
        <View key={one} style={{ maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 5 }}>
          <View
            style={{
              width: 10,
              height: 10,
              borderRadius: 3,
              // The dark theme's colours are hardly lighter than what is behind them.
              borderWidth: resolvedTheme === 'dark' ? 1 : 0,
              borderColor: CONSONANT_2048_COLORS[one][resolvedTheme].on,
              backgroundColor: CONSONANT_2048_COLORS[one][resolvedTheme].container,
            }}
          />
          <Text maxFontSizeMultiplier={1.2} style={{ flexShrink: 1, fontSize: 12, color: surface.mutedText }}>
            {t(LABELS[one])}
          </Text>
        </View>
      ))}
      <BareButton
        testID="c2048-rules-open"
        hitSlop={8}
        onPress={() => setOpen(true)}
        style={{ marginLeft: 'auto' }}
      >
        <Text maxFontSizeMultiplier={1.2} style={{ fontSize: 12, fontWeight: '600', color: surface.text }}>
          {`${t('native.c2048.rules')} ›`}
        </Text>
      </BareButton>
      <DialogShell
        visible={isOpen}
        onRequestClose={close}
        testID="c2048-rules-dialog"
        footer={
          <PrimaryButton tone="primary" testID="c2048-rules-close" onPress={close}>
            {t('consonant2048.gotIt')}
          </PrimaryButton>
        }
      >
        <DialogScroll>
          <Text
            accessibilityRole="header"
            style={{ marginBottom: 12, fontSize: 18, fontWeight: '600', color: surface.text }}
          >
            {t('consonant2048.gameRules')}
          </Text>
          <View style={{ gap: 10 }}>
            {RULES.map(([title, description]) => (
              <View key={title} style={{ gap: 2 }}>
                <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>{t(title)}</Text>
                <Text style={{ fontSize: 13, color: surface.mutedText }}>{t(description)}</Text>
              </View>
            ))}
          </View>
        </DialogScroll>
      </DialogShell>
    </View>
  );
}
