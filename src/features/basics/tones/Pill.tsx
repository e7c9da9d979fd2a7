import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface PillProps {
  label: string;
  /** Filled with the text colour. */
  ink: boolean;
  plainBackground: string;
}

/** Says whether a syllable is live or dead. */
export function Pill({ label, ink, plainBackground }: PillProps) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        height: 26,
        alignSelf: 'flex-start',
        justifyContent: 'center',
        paddingHorizontal: 10,
        borderRadius: 999,
        backgroundColor: ink ? surface.text : plainBackground,
      }}
    >
      <Text
        numberOfLines={1}
        style={{ fontSize: 13, fontWeight: '600', color: ink ? surface.appBackground : surface.text }}
      >
        {label}
      </Text>
    </View>
  );
}
