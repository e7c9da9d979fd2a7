import { useEffect, useState } from 'react';
import { Animated, ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { KEYBOARD_DISMISS_MODE } from '@/platform/keyboard/dragDismissal';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { PromptSeedBar } from '../scenarios/PromptSeedBar';
import type { PromptSeedGroup } from '../scenarios/promptSeeds';
import type { CustomScenario } from '../types';

const FADE_MS = 200;

interface HeroEmptyStateProps {
  contentTopInset: number;
  customSeeds: CustomScenario[];
  /** Built-in topics name their group. */
  onSelectSeed: (text: string, group?: PromptSeedGroup) => void;
}

/** What to talk about, for who hasn't said anything yet. */
export function HeroEmptyState({ contentTopInset, customSeeds, onSelectSeed }: HeroEmptyStateProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const column = useColumnScrollStyles();
  const isCompact = useWindowSize().tier === 'compact';
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      duration: FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  return (
    <Animated.View testID="conversation-hero" style={{ flex: 1, opacity }}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={KEYBOARD_DISMISS_MODE}
        style={column.style}
        contentContainerStyle={[
          column.contentContainerStyle,
          {
            flexGrow: 1,
            // On phones the keyboard opens below, which would move everything.
            justifyContent: isCompact ? 'flex-start' : 'center',
            gap: 24,
            paddingTop: contentTopInset + 16,
            paddingBottom: 24,
            paddingHorizontal: 16,
          },
        ]}
      >
        <View style={{ width: '100%', maxWidth: 768, alignSelf: 'center', gap: 8 }}>
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={[displayTypography.title, { color: surface.text }]}
          >
            {t('promptSeed.welcome')}
          </Text>
          <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
            {t('promptSeed.placeholder')}
          </Text>
        </View>
        <PromptSeedBar customSeeds={customSeeds} onSelect={onSelectSeed} />
      </ScrollView>
    </Animated.View>
  );
}
