import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { focusControl } from '@/platform/focusInside/focusControl';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { MAI_MUAN_WORDS } from '../examples/exampleWords';
import { SPECIAL_VOWELS, VOWEL_PAIRS, type SpecialVowel, type VowelPairCell } from '../vowelCharts';
import { useVowelAudio } from './useVowelAudio';
import { cellItem, type OpenRefs, VowelTile, type VowelTileItem } from './VowelTile';
import { WordListSheet } from './WordListSheet';

const NO_REFS: OpenRefs = {};
const GAP = 8;

/** Neighbours that sound the same share a tile. */
const SPECIAL_GROUPS = SPECIAL_VOWELS.reduce<SpecialVowel[][]>((groups, vowel) => {
  const last = groups.at(-1);
  if (last?.[0].ipa === vowel.ipa) last.push(vowel);
  else groups.push([vowel]);
  return groups;
}, []);

interface VowelChartProps {
  /** The sound that was searched for. */
  highlightIpa: string | null;
}

export function VowelChart({ highlightIpa }: VowelChartProps) {
  const { t } = useTranslation('basics');
  const { playVowel } = useVowelAudio();
  const [isListOpen, setListOpen] = useState(false);
  const listButton = useRef<View>(null);

  const play = ({ audio }: VowelTileItem) => {
    if (audio) void playVowel(audio);
  };
  const closeList = () => {
    setListOpen(false);
    focusControl(listButton.current);
  };
  const specialItem = ({ pattern, display, audio, wordListId }: SpecialVowel): VowelTileItem => ({
    key: pattern,
    display,
    closedDisplay: null,
    audio,
    ...(wordListId === 'maiMuan' && {
      onOpen: () => setListOpen(true),
      badge: t('vowels.wordsBadge', { count: MAI_MUAN_WORDS.length }),
    }),
  });
  const pairTile = (cell: VowelPairCell) => (
    <View style={{ flex: 1, minWidth: 0 }}>
      <VowelTile
        ipa={cell.ipa}
        items={[cellItem(cell)]}
        highlighted={cell.ipa === highlightIpa}
        onPlay={play}
        openRefs={NO_REFS}
      />
    </View>
  );
  return (
    <View style={{ gap: GAP }}>
      <View style={{ flexDirection: 'row', gap: GAP }}>
        <Heading fill>{t('vowels.long')}</Heading>
        <Heading fill>{t('vowels.short')}</Heading>
      </View>
      {VOWEL_PAIRS.map(({ long, short }) => (
        <View key={long.ipa} style={{ flexDirection: 'row', gap: GAP }}>
          {pairTile(long)}
          {pairTile(short)}
        </View>
      ))}
      <View style={{ marginTop: 12 }}>
        <Heading>{t('vowels.special')}</Heading>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: GAP }}>
        {SPECIAL_GROUPS.map((group) => (
          <View key={group[0].pattern} style={{ flexGrow: 1, flexBasis: '48.5%', minWidth: 0 }}>
            <VowelTile
              ipa={group[0].ipa}
              items={group.map(specialItem)}
              highlighted={group[0].ipa === highlightIpa}
              obsoleteLabel={group[0].obsolete ? t('vowels.obsolete') : undefined}
              onPlay={play}
              openRefs={{ 'ใ◌': listButton }}
            />
          </View>
        ))}
      </View>
      <WordListSheet visible={isListOpen} onClose={closeList} anchorRef={listButton} />
    </View>
  );
}

function Heading({ fill = false, children }: { fill?: boolean; children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      aria-level={2}
      style={{ flex: fill ? 1 : undefined, fontSize: 13, fontWeight: '600', color: surface.text }}
    >
      {children}
    </Text>
  );
}
