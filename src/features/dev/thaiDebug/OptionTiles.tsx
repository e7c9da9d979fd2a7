import { Pressable, View } from 'react-native';

import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { PALETTE } from '@/ui/theme/palette';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { OPTION_TEST_CONSONANTS } from './samples';

/** As the answers of letter training; the first one is a chosen wrong answer. */
export function OptionTiles() {
  const { surface, isDark } = useAppTheme();
  const wrongFill = isDark ? hexToRgba(PALETTE.HEX_EF4444, 0.28) : hexToRgba(PALETTE.HEX_DC2626, 0.14);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
      {OPTION_TEST_CONSONANTS.map((letter, index) => {
        const isWrong = index === 0;
        return (
          <Pressable
            key={letter}
            accessibilityRole="button"
            style={[
              {
                width: '48%',
                flexGrow: 1,
                flexShrink: 1,
                alignItems: 'center',
                justifyContent: 'center',
                minHeight: 82,
                paddingVertical: 14,
                paddingHorizontal: 16,
                borderRadius: 16,
                backgroundColor: surface.secondary,
              },
              isWrong && {
                borderWidth: 1,
                borderColor: PALETTE.HEX_DC2626,
                backgroundColor: wrongFill,
              },
            ]}
          >
            <ThaiRNText
              preserveLineHeight
              style={{
                fontSize: 28,
                lineHeight: 42,
                textAlign: 'center',
                color: isWrong ? PALETTE.HEX_DC2626 : surface.text,
              }}
            >
              {letter}
            </ThaiRNText>
          </Pressable>
        );
      })}
    </View>
  );
}
