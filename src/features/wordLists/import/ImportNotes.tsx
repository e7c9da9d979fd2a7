import { View } from 'react-native';

import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ImportNote } from './importSummary';

export function ImportNotes({ notes }: { notes: ImportNote[] }) {
  const { surface } = useAppTheme();
  if (notes.length === 0) return null;
  const colors = { success: surface.successText, info: surface.warningText, error: surface.dangerText };
  return (
    <View testID="import-notes" style={{ gap: 4 }}>
      {notes.map(({ text, tone }) => (
        <Text key={text} style={{ fontSize: 14, lineHeight: 20, color: colors[tone] }}>
          {text}
        </Text>
      ))}
    </View>
  );
}
