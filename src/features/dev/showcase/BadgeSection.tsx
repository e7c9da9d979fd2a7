import { View } from 'react-native';

import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Section } from './Section';

export function BadgeSection() {
  const { surface } = useAppTheme();
  return (
    <Section title="NEW / BETA 徽标（普通 / 墨色底反白）">
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>
        <Text style={{ fontSize: 16, color: surface.text }}>口语练习</Text>
        <StatusBadge label="NEW" testID="v3-showcase-badge" />
        <View
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            height: 36,
            paddingHorizontal: 16,
            borderRadius: 999,
            backgroundColor: surface.text,
          }}
        >
          <Text style={{ fontSize: 14, fontWeight: '600', color: surface.appBackground }}>新课程</Text>
          <StatusBadge label="BETA" inverted testID="v3-showcase-badge-inverted" />
        </View>
      </View>
    </Section>
  );
}
