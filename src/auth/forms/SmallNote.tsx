import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

export function SmallNote({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ fontSize: 12, lineHeight: 17, textAlign: 'center', color: surface.mutedText }}>
      {children}
    </Text>
  );
}
