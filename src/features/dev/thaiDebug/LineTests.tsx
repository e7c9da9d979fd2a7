/** Lines of text, from the system's own drawing to the app's. */
import type { ReactNode } from 'react';
import { Text as PlatformText, View, type LayoutChangeEvent, type TextStyle } from 'react-native';

import { Text } from '@/ui/text/Text';
import { THAI_FONT_FAMILY } from '@/ui/thai/thaiFontStore';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { logHeight } from './addLog';
import { GREETING, THAI_DEBUG_PHRASES } from './samples';
import { TestCard } from './TestCard';

const PHRASE: TextStyle = { fontSize: 18, color: PALETTE.HEX_1E293B };
const PLATFORM_PHRASE: TextStyle = { ...PHRASE, includeFontPadding: true, textAlignVertical: 'center' };

const SIZE_CLASSES = ['text-sm', 'text-base', 'text-lg', 'text-xl', 'text-2xl', 'text-3xl'];
const SIZE_PHRASE = `ใจ ใน โชคดี ${GREETING}`;

export function LineTests() {
  const { surface } = useAppTheme();
  return (
    <>
      <TestCard
        number={1}
        title="Plain platform text, system font"
        desc="No custom font, no utility classes, no wrapper. Clipping here is the system's own fault."
      >
        <Phrases test="T1">
          {(thai, onLayout) => (
            <PlatformText onLayout={onLayout} style={PLATFORM_PHRASE}>
              {thai}
            </PlatformText>
          )}
        </Phrases>
      </TestCard>
      <TestCard
        number={2}
        title="Plain platform text + NotoSansThaiLooped"
        desc="Standard Thai font applied directly, no wrapper."
        borderColor={PALETTE.HEX_A7F3D0}
      >
        <Phrases test="T2">
          {(thai, onLayout) => (
            <PlatformText
              onLayout={onLayout}
              style={[PLATFORM_PHRASE, { fontFamily: THAI_FONT_FAMILY.standard.regular }]}
            >
              {thai}
            </PlatformText>
          )}
        </Phrases>
      </TestCard>
      <TestCard
        number={3}
        title="ThaiRNText without utility classes"
        desc="Our wrapper with inline style only. Tests font selection + padding logic."
      >
        <Phrases test="T3">
          {(thai, onLayout) => (
            <ThaiRNText onLayout={onLayout} style={PHRASE}>
              {thai}
            </ThaiRNText>
          )}
        </Phrases>
      </TestCard>
      <TestCard
        number={4}
        title="ThaiRNText with utility classes"
        desc="Do the size classes inject a tight line height that clips?"
      >
        <View style={{ gap: 8 }}>
          {SIZE_CLASSES.map((size) => (
            <Sample key={size} caption={size} color={surface.secondary}>
              <ThaiRNText className={`${size} text-card-foreground`} onLayout={logHeight(`T4[${size}]`)}>
                {SIZE_PHRASE}
              </ThaiRNText>
            </Sample>
          ))}
        </View>
      </TestCard>
    </>
  );
}

interface PhrasesProps {
  test: string;
  children: (thai: string, onLayout: (event: LayoutChangeEvent) => void) => ReactNode;
}

function Phrases({ test, children }: PhrasesProps) {
  return (
    <View style={{ gap: 8 }}>
      {THAI_DEBUG_PHRASES.map(({ label, thai }, index) => (
        <Sample key={label} caption={label}>
          {children(thai, logHeight(`${test}[${index}]`))}
        </Sample>
      ))}
    </View>
  );
}

interface SampleProps {
  caption: string;
  color?: string;
  children: ReactNode;
}

/** Light in both themes, as are the fixed colours of the text. */
function Sample({ caption, color = PALETTE.HEX_F1F5F9, children }: SampleProps) {
  return (
    <View style={{ padding: 8, borderRadius: 6, backgroundColor: color }}>
      <Text style={{ fontSize: 10, lineHeight: 14, color: PALETTE.HEX_6B7280 }}>{caption}</Text>
      {children}
    </View>
  );
}
