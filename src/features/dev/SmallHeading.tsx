import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function SmallHeading({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      aria-level={2}
      style={{
        fontSize: 12,
        lineHeight: 16,
        fontWeight: '600',
        letterSpacing: 0.6,
        textTransform: 'uppercase',
        color: surface.mutedText,
      }}
    >
      {children}
    </Text>
  );
}
