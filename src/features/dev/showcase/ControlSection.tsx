import { useState } from 'react';

import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { TextLink } from '@/ui/buttons/TextLink';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { FilterChips } from '@/ui/controls/FilterChips';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { TonalSurface } from '@/ui/surfaces/TonalSurface';

import { Samples, Section } from './Section';

const SEGMENTS = [
  { value: 'a', label: 'Look up' },
  { value: 'b', label: 'Translate' },
  { value: 'c', label: 'Word bank' },
] as const;

const FILTERS = [
  { key: 'all', label: 'All' },
  { key: 'weak', label: 'Not yet remembered', count: 12 },
  { key: 'learned', label: 'Learned', count: 486 },
  { key: 'new', label: 'New', count: 0 },
  { key: 'closed', label: 'Closed', disabled: true },
  { key: 'mine', label: 'Added by me' },
  { key: 'shared', label: 'Shared with friends' },
].map((item) => ({ ...item, testID: `v3-showcase-filter-${item.key}` }));

export function ControlSection() {
  return (
    <>
      <Section title="Buttons">
        <Buttons />
      </Section>
      <Section title="Segments, filter chips and search">
        <Choices />
      </Section>
    </>
  );
}

function Buttons() {
  return (
    <>
      <PrimaryButton tone="primary" testID="v3-showcase-primary">
        Primary
      </PrimaryButton>
      <PrimaryButton tone="destructive" icon="delete">
        Destructive
      </PrimaryButton>
      <PrimaryButton tone="primary" loading>
        Loading
      </PrimaryButton>
      <PrimaryButton tone="primary" disabled>
        Disabled
      </PrimaryButton>
      <PrimaryButton variant="ghost" testID="v3-showcase-ghost">
        Ghost
      </PrimaryButton>
      <SecondaryPressable>Secondary</SecondaryPressable>
      <Samples>
        <PrimaryButton tone="primary" shape="pill" fit trailingIcon="arrow_forward">
          Pill
        </PrimaryButton>
        <PrimaryButton tone="primary" shape="compact" fit>
          Compact
        </PrimaryButton>
      </Samples>
      <TextLink>Text link</TextLink>
      <TonalSurface tonal="level2" style={{ padding: 16, gap: 12 }}>
        <PrimaryButton variant="tonal" testID="v3-showcase-tonal-button">
          Tonal (a capsule on a colour)
        </PrimaryButton>
      </TonalSurface>
    </>
  );
}

function Choices() {
  const [segment, setSegment] = useState<'a' | 'b' | 'c'>('a');
  const [tonalSegment, setTonalSegment] = useState<'a' | 'b' | 'c'>('a');
  const [filter, setFilter] = useState('all');
  const [query, setQuery] = useState('');
  return (
    <>
      <M3SegmentedControl value={segment} onChange={setSegment} options={SEGMENTS} />
      <TonalSurface tonal="success" style={{ padding: 16 }}>
        <M3SegmentedControl
          variant="tonal"
          value={tonalSegment}
          onChange={setTonalSegment}
          options={SEGMENTS}
        />
      </TonalSurface>
      <FilterChips
        testID="v3-showcase-filters"
        items={FILTERS}
        selectedKey={filter}
        onSelect={setFilter}
        edgePadding={4}
      />
      <FilterChips
        scrollable={false}
        items={FILTERS.map((item) => ({ ...item, testID: undefined }))}
        selectedKey={filter}
        onSelect={setFilter}
      />
      <CardSearchBar
        testID="v3-showcase-search"
        value={query}
        onChangeText={setQuery}
        placeholder="Search words"
      />
      <CardSearchBar surface="muted" value="ตลาด" placeholder="Search words" />
    </>
  );
}
