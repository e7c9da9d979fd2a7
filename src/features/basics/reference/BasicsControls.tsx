import { use } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { FilterChips } from '@/ui/controls/FilterChips';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { useContentAreaWidth } from '@/ui/layout/contentColumns';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';

import { PageInsetContext } from '../widgets/ReferenceScroll';
import { BASICS_SEGMENTS, BASICS_TABS, type BasicsSegment, type BasicsTab } from './basicsRoute';
import type { BasicsSearch } from './useBasicsSearch';

interface BasicsControlsProps {
  segment: BasicsSegment;
  tab: BasicsTab;
  split: boolean;
  search: BasicsSearch;
  onChangeSegment: (segment: BasicsSegment) => void;
  onSelectTab: (tab: BasicsTab) => void;
}

const LONG_PLACEHOLDER_FROM_WIDTH = 560;

/** Above what the page shows: where to look, and for what. */
export function BasicsControls({
  segment,
  tab,
  split,
  search,
  onChangeSegment,
  onSelectTab,
}: BasicsControlsProps) {
  const { t } = useTranslation('basics');
  const inset = use(PageInsetContext);
  // On a phone lying on its side the charts would have hardly any height left.
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;
  const hasRoom = useContentAreaWidth() >= LONG_PLACEHOLDER_FROM_WIDTH && !split && !isLow;
  const half = isLow && { flex: 1 };
  return (
    <View style={{ gap: 12, paddingTop: 4, paddingHorizontal: inset, paddingBottom: 12 }}>
      <View style={[{ gap: 12 }, isLow && { flexDirection: 'row', alignItems: 'center' }]}>
        <View style={half}>
          <M3SegmentedControl
            value={segment}
            onChange={onChangeSegment}
            options={BASICS_SEGMENTS.map((value) => ({
              value,
              label: t(`segments.${value}`),
              testID: `basics-segment-${value}`,
            }))}
          />
        </View>
        {segment === 'reference' && (
          <View style={half}>
            <CardSearchBar
              testID="basics-search-input"
              value={search.query}
              onChangeText={search.type}
              onSubmitEditing={search.report}
              placeholder={t(hasRoom ? 'search.placeholder' : 'search.placeholderShort')}
            />
          </View>
        )}
      </View>
      {segment === 'reference' && (
        // The chips scroll to the page's edge.
        <View style={{ marginHorizontal: -inset }}>
          <FilterChips
            testID="basics-filters"
            items={BASICS_TABS.map((key) => ({
              key,
              label: t(`filters.${key}`),
              testID: `basics-filter-${key}`,
            }))}
            selectedKey={tab}
            onSelect={(key) => onSelectTab(key as BasicsTab)}
            edgePadding={inset}
          />
        </View>
      )}
    </View>
  );
}
