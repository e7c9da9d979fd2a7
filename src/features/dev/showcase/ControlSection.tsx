import { useState } from 'react';

import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { FilterChips } from '@/ui/controls/FilterChips';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { TonalSurface } from '@/ui/surfaces/TonalSurface';

import { Section } from './Section';

type Segment = 'a' | 'b' | 'c';

const SEGMENTS: { value: Segment; label: string }[] = [
  { value: 'a', label: '查词' },
  { value: 'b', label: '翻译' },
  { value: 'c', label: '词库' },
];
const TONAL_SEGMENTS: typeof SEGMENTS = [
  { value: 'a', label: '基础' },
  { value: 'b', label: '释义 3' },
  { value: 'c', label: 'AI 解析' },
];
const FILTERS = [
  { key: 'all', label: '全部' },
  { key: 'weak', label: '还没记住', count: 12 },
  { key: 'mine', label: '我的' },
];

export function ControlSection() {
  return (
    <>
      <Section title="按钮">
        <PrimaryButton tone="primary" testID="v3-showcase-primary">
          Primary
        </PrimaryButton>
        <PrimaryButton variant="ghost" testID="v3-showcase-ghost">
          Ghost
        </PrimaryButton>
        <SecondaryPressable>Secondary</SecondaryPressable>
        <TonalSurface tonal="level2" style={{ padding: 16, gap: 12 }}>
          <PrimaryButton variant="tonal" testID="v3-showcase-tonal-button">
            Tonal（色块里的胶囊）
          </PrimaryButton>
        </TonalSurface>
      </Section>
      <Section title="分段 / 筛选胶囊">
        <Choices />
      </Section>
    </>
  );
}

function Choices() {
  const [segment, setSegment] = useState<Segment>('a');
  const [tonalSegment, setTonalSegment] = useState<Segment>('a');
  const [filter, setFilter] = useState('all');
  return (
    <>
      <M3SegmentedControl value={segment} onChange={setSegment} options={SEGMENTS} />
      <TonalSurface tonal="success" style={{ padding: 16 }}>
        <M3SegmentedControl
          variant="tonal"
          value={tonalSegment}
          onChange={setTonalSegment}
          options={TONAL_SEGMENTS}
        />
      </TonalSurface>
      <FilterChips items={FILTERS} selectedKey={filter} onSelect={setFilter} />
    </>
  );
}
