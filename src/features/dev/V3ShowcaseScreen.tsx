import { ScrollView } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ChoiceSection } from './showcase/ChoiceSection';
import { ColourSection } from './showcase/ColourSection';
import { ControlSection } from './showcase/ControlSection';
import { HeaderSection } from './showcase/HeaderSection';
import { NumberSection } from './showcase/NumberSection';
import { OverlaySection } from './showcase/OverlaySection';
import { RowSection } from './showcase/RowSection';
import { SoundSection } from './showcase/SoundSection';
import { StateSection } from './showcase/StateSection';
import { ThaiTextSection } from './showcase/ThaiTextSection';

/** Every shared widget in its variants, to be looked at side by side in both themes. */
export function V3ShowcaseScreen() {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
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
      <ChoiceSection />
      <ThaiTextSection />
      <SoundSection />
      <OverlaySection />
      <RowSection />
      <ControlSection />
      <NumberSection />
      <StateSection />
      <HeaderSection />
      <ColourSection />
    </ScrollView>
  );
}
