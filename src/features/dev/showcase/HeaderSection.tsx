import { Pressable } from 'react-native';

import { TabGlassHeader } from '@/ui/header/glassHeader';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { PageFrame, Section } from './Section';

export function HeaderSection() {
  return (
    <Section title="Glass headers">
      <PageFrame height={72}>
        <TabGlassHeader title="Words" left={<Button icon="arrow_back" />} right={<Button icon="search" />} />
      </PageFrame>
      <PageFrame height={72}>
        <TabGlassHeader
          title="A title that is too long for the room between the pills of a phone"
          rightItems={[<Button key="search" icon="search" />, <Button key="more" icon="more_horiz" />]}
        />
      </PageFrame>
    </Section>
  );
}

function Button({ icon }: { icon: VelmarionIconName }) {
  const { surface } = useAppTheme();
  return (
    <Pressable accessibilityRole="button">
      <VelmarionIcon name={icon} size={22} color={surface.icon} />
    </Pressable>
  );
}
