import { Stack } from 'expo-router';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';

import { usePageName } from '@/platform/pageFocus/pageFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import type { ThemeMode } from '@/ui/theme/themeMode';
import { useThemeStore } from '@/ui/theme/themeStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { BadgeSection } from './showcase/BadgeSection';
import { ChoiceSection } from './showcase/ChoiceSection';
import { ColourSection } from './showcase/ColourSection';
import { ControlSection } from './showcase/ControlSection';
import { FeedbackSection } from './showcase/FeedbackSection';
import { HeroSection } from './showcase/HeroSection';
import { LevelCardSection } from './showcase/LevelCardSection';
import { MoreOverlaySection } from './showcase/MoreOverlaySection';
import { NumberSection } from './showcase/NumberSection';
import { OptionSection } from './showcase/OptionSection';
import { OverlaySection } from './showcase/OverlaySection';
import { SoundSection } from './showcase/SoundSection';
import { ThaiTextSection } from './showcase/ThaiTextSection';

const TITLE = 'v3 Showcase';

/** The shared widgets in their variants, to be looked at side by side in both themes. */
export function V3ShowcaseScreen() {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  usePageName(TITLE);
  return (
    <ScrollView
      testID="v3-showcase"
      style={{ flex: 1, backgroundColor: surface.appBackground }}
      contentContainerStyle={{
        gap: 32,
        padding: 16,
        paddingTop: insets.top + 16,
        paddingBottom: insets.bottom + 48,
      }}
    >
      <Stack.Screen options={{ title: TITLE }} />
      <ThemePreview />
      <HeroSection />
      <NumberSection />
      <ColourSection />
      <ControlSection />
      <BadgeSection />
      <OverlaySection />
      <LevelCardSection />
      <OptionSection />
      <FeedbackSection />
      <ThaiTextSection />
      <SoundSection />
      <ChoiceSection />
      <MoreOverlaySection />
    </ScrollView>
  );
}

const THEMES: { value: ThemeMode; label: string }[] = [
  { value: 'system', label: 'System' },
  { value: 'light', label: 'Light' },
  { value: 'dark', label: 'Dark' },
];

/** For the whole app, as long as this page is open. */
function ThemePreview() {
  const previewMode = useThemeStore((state) => state.previewMode);
  const setPreviewMode = useThemeStore((state) => state.setPreviewMode);
  useEffect(() => () => useThemeStore.getState().clearPreviewMode(), []);
  return (
    <M3SegmentedControl
      value={previewMode ?? 'system'}
      onChange={(mode) => setPreviewMode(mode === 'system' ? null : mode)}
      options={THEMES.map((theme) => ({ ...theme, testID: `v3-showcase-theme-${theme.value}` }))}
    />
  );
}
