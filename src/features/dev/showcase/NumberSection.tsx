import { View } from 'react-native';

import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TikoDot } from '@/ui/mascot/TikoDot';
import { TIKO_STATE_LIST } from '@/ui/mascot/tikoPose';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Samples, Section } from './Section';

export function NumberSection() {
  const { surface } = useAppTheme();
  return (
    <>
      <Section title="Numbers and progress">
        <NumberHero
          title="Study streak"
          primary={{ value: 12, unit: 'days' }}
          secondary={[
            { value: 3, unit: 'days', label: 'Studied this week' },
            { value: 486, unit: 'words', label: 'Words learned' },
          ]}
        />
        <NumberHero title="Settings" />
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 24 }}>
          <DisplayNumber size="sm" value={24} unit="words" />
          <DisplayNumber size="md" value={68} percent />
          <DisplayNumber size="lg" value={92} percent />
        </View>
        {[0, 37, 100].map((progress) => (
          <LinearProgressIndicator
            key={progress}
            progress={progress}
            height={8}
            color={surface.primary}
            trackColor={surface.muted}
          />
        ))}
      </Section>
      <Section title="Page sheet and mascot">
        <PageSheet testID="v3-showcase-page-sheet">
          <View style={{ padding: 12, gap: 4 }}>
            <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>Today&apos;s tasks</Text>
            <Text style={{ fontSize: 14, color: surface.mutedText }}>
              The sheet carries colour blocks and plain lists.
            </Text>
          </View>
          <TonalSurface tonal="review" style={{ padding: 16, gap: 8 }}>
            <TonalBody title="words due for review" number={7} />
          </TonalSurface>
        </PageSheet>
        <Samples>
          {TIKO_STATE_LIST.map((state) => (
            <TikoDot key={state} state={state} color="brand" size={72} />
          ))}
          <TikoDot state="listening" accessory="headphones" color="brand" size={72} />
          <TikoDot state="thinking" color={surface.mutedText} size={48} />
        </Samples>
      </Section>
    </>
  );
}

function TonalBody({ title, number }: { title: string; number: number }) {
  const { on } = useTonal();
  return (
    <>
      <DisplayNumber size="sm" value={number} color={on} />
      <Text style={{ fontSize: 15, color: on }}>{title}</Text>
      <PrimaryButton variant="tonal" testID="v3-showcase-review-cta">
        Review now
      </PrimaryButton>
    </>
  );
}
