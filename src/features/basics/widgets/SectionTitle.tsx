import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function SectionTitle({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      aria-level={2}
      style={{ fontSize: 16, fontWeight: '600', color: surface.text }}
    >
      {children}
    </Text>
  );
}
