import { ScrollView } from 'react-native';

import { CLIENT_VERSION } from '@/platform/clientVersion';
import { getSystemVersion } from '@/platform/device/systemVersion';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { Text } from '@/ui/text/Text';
import { THAI_FONT_FAMILY, useThaiFontStore } from '@/ui/thai/thaiFontStore';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { addLog } from './addLog';
import { AudioDebugCard } from './AudioDebugCard';
import { LetterTests } from './LetterTests';
import { LineTests } from './LineTests';
import { OptionTiles } from './OptionTiles';
import { ProductionSurfaceMatrix } from './ProductionSurfaceMatrix';
import { TestCard } from './TestCard';
import { ThaiRNTextMatrix } from './ThaiRNTextMatrix';

/** Where Thai is cut off on a device, from the system's own text to the app's pages. Sizes go to the console. */
export function ThaiDebugScreen() {
  const { surface, isDark } = useAppTheme();
  const insets = useSafeAreaInsets();
  const fontStyle = useThaiFontStore((state) => state.fontStyle);
  return (
    <>
      <SubpageTopBar title="Thai Text Debug" mode="detail" />
      <ScrollView
        testID="thai-debug"
        style={{ flex: 1, backgroundColor: surface.appBackground }}
        contentContainerStyle={{ padding: 16, paddingBottom: insets.bottom + 80 }}
      >
        <Text style={{ fontSize: 12, lineHeight: 18, color: surface.mutedText }}>
          {`Platform: ${CLIENT_VERSION.platform} | Version: ${getSystemVersion()}`}
        </Text>
        <Text
          style={{
            marginBottom: 16,
            fontSize: 12,
            lineHeight: 18,
            fontWeight: '700',
            color: isDark ? PALETTE.HEX_60A5FA : PALETTE.HEX_2563EB,
          }}
        >
          {`Store fontStyle: ${fontStyle} → regular family: ${THAI_FONT_FAMILY[fontStyle].regular}`}
        </Text>
        <LineTests />
        <LetterTests />
        <TestCard
          number={8}
          title="ThaiRNText font matrix"
          desc="Same high-risk Thai string rendered through ThaiRNText for each configured font preset."
        >
          <ThaiRNTextMatrix surface={surface} addLog={addLog} />
        </TestCard>
        <TestCard
          number={9}
          title="Production surface matrix"
          desc="Covers the Thai display contexts used across study, training, dictionary, tutor, and compact grids."
        >
          <ProductionSurfaceMatrix surface={surface} isDark={isDark} />
        </TestCard>
        <TestCard
          number={10}
          title="Selection option grid"
          desc="Mirrors letter-training answer buttons. Short consonants with descenders must not clip."
        >
          <OptionTiles />
        </TestCard>
        <AudioDebugCard addLog={addLog} />
      </ScrollView>
    </>
  );
}
