import { View } from 'react-native';

import { appCardStateStyle, appCardStyle, type AppCardState } from '@/ui/surfaces/appCardStyle';
import { TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { getTonal, TONAL_SOURCES, type TonalKey } from '@/ui/theme/tonal';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

const TONAL_KEYS = Object.keys(TONAL_SOURCES) as TonalKey[];
const CARD_STATES: AppCardState[] = ['default', 'selected', 'current', 'disabled'];

export function ColourSection() {
  return (
    <>
      <Section title="12 组色块（按当前主题填色，下面两行是浅色和深色的值）">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {TONAL_KEYS.map((key) => (
            <TonalSwatch key={key} tonal={key} />
          ))}
        </View>
      </Section>
      <Section title="卡片配方（Default / Selected / Current / Disabled）">
        <CardStates />
      </Section>
    </>
  );
}

function TonalSwatch({ tonal }: { tonal: TonalKey }) {
  const { light, dark } = getTonal(tonal);
  return (
    <TonalSurface
      tonal={tonal}
      testID={`v3-showcase-tonal-${tonal}`}
      style={{ width: '48%', padding: 12, gap: 4 }}
    >
      <TonalSwatchText label={tonal} />
      <TonalSwatchText small label={`浅 ${light.container} / ${light.on}`} />
      <TonalSwatchText small label={`深 ${dark.container} / ${dark.on}`} />
    </TonalSurface>
  );
}

export function TonalSwatchText({ label, small = false }: { label: string; small?: boolean }) {
  const { on } = useTonal();
  return (
    <Text style={{ fontSize: small ? 11 : 15, fontWeight: small ? '400' : '600', color: on }}>{label}</Text>
  );
}

function CardStates() {
  const { surface, isDark } = useAppTheme();
  return CARD_STATES.map((state) => (
    <View
      key={state}
      style={[
        appCardStyle(surface, isDark, 'default', 24),
        appCardStateStyle(surface, state),
        { padding: 16 },
      ]}
    >
      <Text style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>{state}</Text>
    </View>
  ));
}
