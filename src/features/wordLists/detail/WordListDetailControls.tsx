import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { FilterChips } from '@/ui/controls/FilterChips';
import { Spinner } from '@/ui/states/Spinner';

import type { MasteryFilter } from '../types';

export interface SearchControl {
  visible: boolean;
  value: string;
  onChangeText: (text: string) => void;
  /** The entries are being loaded anew. */
  busy: boolean;
}

export interface FilterControl {
  visible: boolean;
  selected: MasteryFilter;
  onSelect: (filter: MasteryFilter) => void;
  busy: boolean;
}

interface WordListDetailControlsProps {
  layout: 'stack' | 'pane';
  /** Words of the whole list. */
  count: number;
  search: SearchControl;
  filter: FilterControl;
}

const SIDE = 20;
/** In less room the chips scroll instead of wrapping. */
const MIN_WRAPPING_WIDTH = 300;

export function WordListDetailControls({ layout, count, search, filter }: WordListDetailControlsProps) {
  const { t } = useTranslation('word-lists');
  return (
    <>
      {search.visible && (
        <View testID="word-list-search-wrap" style={{ marginHorizontal: SIDE, marginBottom: 12 }}>
          <CardSearchBar
            testID="word-list-search"
            value={search.value}
            onChangeText={search.onChangeText}
            placeholder={t('detail.searchPlaceholder')}
            rightAccessory={search.busy && <Spinner testID="word-list-search-busy" size="small" />}
          />
        </View>
      )}
      {filter.visible && <FilterRow isPane={layout === 'pane'} count={count} {...filter} />}
    </>
  );
}

interface FilterRowProps extends FilterControl {
  isPane: boolean;
  count: number;
}

function FilterRow({ isPane, count, selected, onSelect, busy }: FilterRowProps) {
  const { t } = useTranslation('word-lists');
  const [width, setWidth] = useState<number | null>(null);
  const scrolls = !isPane || (width !== null && width - 2 * SIDE < MIN_WRAPPING_WIDTH);
  const items: { key: MasteryFilter; label: string; count?: number }[] = [
    { key: 'all', label: t('filterPills.all'), count },
    { key: 'not_learned', label: t('filterPills.notLearned') },
    { key: 'learning', label: t('filterPills.learning') },
    { key: 'familiar', label: t('filterPills.familiar') },
    { key: 'mastered', label: t('filterPills.mastered') },
  ];
  return (
    <View
      testID="word-list-filter-row"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        marginBottom: 12,
        paddingHorizontal: scrolls ? 0 : SIDE,
      }}
    >
      <View style={{ flexShrink: 1 }}>
        <FilterChips
          testID="mastery-filter-chips"
          items={items.map((item) => ({ ...item, testID: `mastery-filter-${item.key}` }))}
          selectedKey={selected}
          onSelect={(key) => onSelect(key as MasteryFilter)}
          scrollable={scrolls}
          edgePadding={SIDE}
        />
      </View>
      {busy && (
        <Spinner testID="mastery-filter-busy" size="small" style={{ marginRight: scrolls ? SIDE : 0 }} />
      )}
    </View>
  );
}
