import { View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { containerLayout } from './containerLayout';

/** A box whose inside follows its own width, whatever the window's. */
export function CqBox({ width }: { width: number }) {
  const { surface } = useAppTheme();
  const { container, row, footnote } = containerLayout(width);
  const cell: ViewStyle = {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: surface.muted,
  };
  return (
    <View
      className={container.className}
      style={{ width, borderRadius: 12, borderWidth: 1, borderColor: surface.border }}
    >
      <View style={{ gap: 8, padding: 12 }}>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{`容器宽度 ${width}（@md = 448px）`}</Text>
        <View testID={`cq-row-${width}`} {...row}>
          {['A', 'B'].map((label) => (
            <View key={label} style={cell}>
              <Text style={{ fontSize: 14, color: surface.text }}>{label}</Text>
            </View>
          ))}
        </View>
        <Text {...footnote}>不到 448 时上下排列；从 448 起左右并排，这行字也变大</Text>
      </View>
    </View>
  );
}
