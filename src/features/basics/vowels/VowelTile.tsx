import type { RefObject } from 'react';
import { View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import type { VowelEntry } from '@/ui/thai/script/vowelGroups';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { VowelPairCell } from '../vowelCharts';
import { useRevealWhen } from '../widgets/revealing';

/** One way to write a tile's vowel. */
export interface VowelTileItem {
  /** The vowel's pattern. */
  key: string;
  display: string;
  /** How it is written before a final. */
  closedDisplay: string | null;
  audio: VowelEntry | null;
  /** Opens something in place of the sound. */
  onOpen?: () => void;
  badge?: string;
}

export const cellItem = ({ pattern, display, closedDisplay, audio }: VowelPairCell): VowelTileItem => ({
  key: pattern,
  display,
  closedDisplay,
  audio,
});

export type OpenRefs = Readonly<Record<string, RefObject<View | null>>>;

interface VowelTileProps {
  ipa: string;
  items: VowelTileItem[];
  highlighted: boolean;
  /** Also fades the tile. */
  obsoleteLabel?: string;
  onPlay: (item: VowelTileItem) => void;
  /** Of the buttons that open something, by the keys of their items. */
  openRefs: OpenRefs;
}

const WRAPPING_LINE = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' } as const;

/** A vowel's sound and how it is written. */
export function VowelTile(tile: VowelTileProps) {
  const { ipa, items, highlighted, obsoleteLabel } = tile;
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const target = useRevealWhen(highlighted, 'sight');
  const style: ViewStyle = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    flexGrow: 1,
    width: '100%',
    minHeight: 52,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: highlighted ? surface.text : 'transparent',
    backgroundColor: surface.muted,
    opacity: obsoleteLabel ? 0.6 : 1,
  };
  const content = (
    <>
      <IpaText fontSize={14} color={surface.mutedText} textAlign="left" style={{ width: 44 }}>
        {ipa}
      </IpaText>
      {items.length > 1 ? (
        // On phones they stand below each other.
        <View style={[WRAPPING_LINE, { flex: 1, minWidth: 0, columnGap: 8, paddingVertical: 6 }]}>
          {items.map((item) => (
            <ItemButton key={item.key} item={item} {...tile} />
          ))}
        </View>
      ) : (
        <ItemText item={items[0]} />
      )}
      {!!obsoleteLabel && (
        <Text style={{ marginLeft: 'auto', fontSize: 12, color: surface.mutedText }}>{obsoleteLabel}</Text>
      )}
    </>
  );

  const [only] = items;
  if (items.length > 1 || !only.audio) {
    return (
      <View ref={target} testID={items.length > 1 ? undefined : `basics-vowel-${only.key}`} style={style}>
        {content}
      </View>
    );
  }
  return (
    <BareButton
      ref={target}
      testID={`basics-vowel-${only.key}`}
      accessibilityLabel={t('a11y.playButton', { text: only.display })}
      onPress={() => tile.onPlay(only)}
      style={style}
    >
      {content}
    </BareButton>
  );
}

function ItemText({ item: { display, closedDisplay, badge } }: { item: VowelTileItem }) {
  const { surface } = useAppTheme();
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'baseline' }}>
        <ThaiRNText style={{ fontSize: 22, fontWeight: '600', color: surface.text }}>{display}</ThaiRNText>
        {!!closedDisplay && (
          <ThaiRNText style={{ fontSize: 18, color: surface.mutedText }}>{closedDisplay}</ThaiRNText>
        )}
      </View>
      {!!badge && <StatusBadge label={badge} surface="card" />}
    </>
  );
}

/** In a tile that holds several, each is a button of its own. */
function ItemButton({
  item,
  onPlay,
  openRefs,
}: { item: VowelTileItem } & Pick<VowelTileProps, 'onPlay' | 'openRefs'>) {
  const { t } = useTranslation('basics');
  const { key, display, audio, onOpen } = item;
  if (!onOpen && !audio) return <ItemText item={item} />;
  return (
    <BareButton
      ref={openRefs[key]}
      testID={`basics-vowel-${key}`}
      accessibilityLabel={t(onOpen ? 'a11y.openWordList' : 'a11y.playButton', { text: display })}
      hitSlop={{ top: 6, bottom: 6, left: 4, right: 4 }}
      onPress={onOpen ?? (() => onPlay(item))}
      style={[WRAPPING_LINE, { maxWidth: '100%', columnGap: 4, borderRadius: 8 }]}
    >
      <ItemText item={item} />
    </BareButton>
  );
}
