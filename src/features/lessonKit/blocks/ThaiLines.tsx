import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { thaiWeightOf } from '@/ui/thai/thaiFontStore';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LevelColors } from '../frame/levelColors';

const IPA_ALPHA = 0.8;
/** What Thai text keeps free beside itself, which would set it off from the lines below. */
const SIDE_ROOM = 3;

const TIERS = {
  sample: {
    thai: { fontSize: 24, lineHeight: 39, marginTop: 8 },
    ipa: { fontSize: 14, gap: 4 },
    translation: { fontSize: 14, marginTop: 4 },
  },
  chip: {
    thai: { fontSize: 20, lineHeight: 32.5, marginTop: 8 },
    ipa: { fontSize: 12, gap: 2 },
    translation: { fontSize: 12, marginTop: 2 },
  },
};

interface ThaiLinesProps {
  thai: string;
  ipa?: string;
  translation?: string;
  /** A sample's Thai can be selected, a chip's can't. */
  tier: keyof typeof TIERS;
  thaiStyle?: StyleProp<TextStyle>;
  ipaColor?: string;
  levelTheme?: LevelColors;
  align?: 'left' | 'center' | 'right';
}

/** A word with its reading and meaning below it. */
export function ThaiLines({
  thai,
  ipa,
  translation,
  tier,
  thaiStyle,
  ipaColor,
  levelTheme,
  align = 'center',
}: ThaiLinesProps) {
  const { surface } = useAppTheme();
  const sizes = TIERS[tier];
  const style: TextStyle = { color: surface.text, ...sizes.thai, ...StyleSheet.flatten(thaiStyle) };
  const fallbackIpaColor = levelTheme?.accentText ?? hexToRgba(surface.primaryAccent, IPA_ALPHA);
  return (
    <View style={{ alignSelf: 'stretch' }}>
      {tier === 'sample' ? (
        <SelectableThaiText
          text={thai}
          style={style}
          weight={thaiWeightOf(style.fontWeight)}
          textAlign={align}
          numberOfLines={0}
        />
      ) : (
        <ThaiRNText style={[style, { textAlign: align }, align === 'left' && { marginLeft: -SIDE_ROOM }]}>
          {thai}
        </ThaiRNText>
      )}
      <IpaText
        fontSize={sizes.ipa.fontSize}
        color={ipaColor ?? fallbackIpaColor}
        textAlign={align}
        style={{ marginTop: sizes.ipa.gap }}
      >
        {ipa}
      </IpaText>
      {!!translation && (
        <Text style={[sizes.translation, { textAlign: align, color: surface.mutedText }]}>{translation}</Text>
      )}
    </View>
  );
}
