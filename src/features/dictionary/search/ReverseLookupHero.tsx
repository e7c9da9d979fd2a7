import { useRef } from 'react';
import { View } from 'react-native';

import type { ReverseLookupResult } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/numbers/DisplayNumber';
import { NUMBER_HERO_RULE_WIDTH } from '@/ui/numbers/NumberHero';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ENTRY_MARGIN } from '../components/entryMargin';
import { reverseCandidates } from '../entryRules';

const { md, sm, page, title } = displayTypography;
const HAN = /\p{Script=Han}/u;
const LONGEST_WORDS = [
  [6, md],
  [9, sm],
  [11, page],
] as const;
const LONGEST_CHINESE = [[4, md]] as const;

/** On a phone's width, words of more than six letters would break in two at the full size, as would five Chinese ones. */
function queryLook(query: string) {
  const longestWord = Math.max(...query.split(/\s+/).map((word) => word.length));
  const sizes = HAN.test(query) ? LONGEST_CHINESE : LONGEST_WORDS;
  const { fontSize, lineHeight, letterSpacing } =
    sizes.find(([letters]) => longestWord <= letters)?.[1] ?? title;
  return { ...title, fontSize, lineHeight, letterSpacing };
}

/** The Chinese or English query above the Thai words that were found for it. */
export function ReverseLookupHero({ result }: { result: ReverseLookupResult }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const count = reverseCandidates(result).length;
  const hero = useRef<View>(null);
  useContentFocus(hero, result.chinese);
  return (
    <View
      ref={hero}
      testID="reverse-lookup-hero"
      style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 20, marginHorizontal: ENTRY_MARGIN }}
    >
      <View style={{ flexShrink: 1, minWidth: 0, gap: 8 }}>
        <Text
          testID="reverse-lookup-hero-query"
          accessibilityRole="header"
          maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
          style={[queryLook(result.chinese), { color: surface.text }]}
        >
          {result.chinese}
        </Text>
        {count > 0 && (
          <Text testID="reverse-lookup-hero-count" style={{ fontSize: 14, color: surface.mutedText }}>
            {t('translation.foundThaiTranslations', { count })}
          </Text>
        )}
      </View>
      <View
        testID="reverse-lookup-hero-direction"
        style={{
          flexShrink: 0,
          gap: 2,
          paddingLeft: 16,
          borderLeftWidth: NUMBER_HERO_RULE_WIDTH,
          borderLeftColor: surface.text,
        }}
      >
        <Text style={{ ...title, fontSize: 22, lineHeight: 26, color: surface.text }}>
          {t('search.targetToThai')}
        </Text>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{t('search.autoDetected')}</Text>
      </View>
    </View>
  );
}
