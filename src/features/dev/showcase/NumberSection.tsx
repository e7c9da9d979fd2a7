import { View } from 'react-native';

import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

export function NumberSection() {
  const { surface } = useAppTheme();
  return (
    <>
      <Section title="新部件 · NumberHero / DisplayNumber">
        <NumberHero
          title="连续学习"
          primary={{ value: 12, unit: '天' }}
          secondary={[
            { value: 3, unit: '天', label: '本周学习' },
            { value: 486, unit: '词', label: '已学单词' },
          ]}
        />
        <NumberHero title="设置" />
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 24 }}>
          <DisplayNumber size="sm" value={24} unit="个" />
          <DisplayNumber size="md" value={68} percent />
          <DisplayNumber size="lg" value={92} percent />
        </View>
      </Section>
      <Section title="新部件 · PageSheet（窄窗口上方两角 32，宽窗口四角 32）">
        <PageSheet testID="v3-showcase-page-sheet">
          <View style={{ padding: 12, gap: 4 }}>
            <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>今日任务</Text>
            <Text style={{ fontSize: 14, color: surface.mutedText }}>
              页面纸承载色块和中性列表，内边距 8。
            </Text>
          </View>
          <TonalSurface tonal="review" style={{ padding: 16, gap: 8 }}>
            <TonalBody title="7 个词待复习" number={7} />
          </TonalSurface>
        </PageSheet>
      </Section>
    </>
  );
}

export function TonalBody({ title, number }: { title: string; number: number }) {
  const { on } = useTonal();
  return (
    <>
      <DisplayNumber size="sm" value={number} color={on} />
      <Text style={{ fontSize: 15, color: on }}>{title}</Text>
      <PrimaryButton variant="tonal" testID="v3-showcase-review-cta">
        去复习
      </PrimaryButton>
    </>
  );
}
