import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const RULES = ['perCard', 'learnFirst', 'uwe', 'default', 'extra', 'example', 'pause'] as const;

interface SenseScopesRulesSheetProps {
  visible: boolean;
  onClose: () => void;
}

export function SenseScopesRulesSheet({ visible, onClose }: SenseScopesRulesSheetProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const text = { fontSize: 14, lineHeight: 21, color: surface.text };
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onClose}
      title={t('senseScopes.rules.title')}
      testID="settings-sense-scopes-rules-sheet"
    >
      <SheetScroll contentContainerStyle={{ gap: 12, paddingTop: 8 }}>
        {RULES.map((rule, index) => (
          <View key={rule} style={{ flexDirection: 'row', gap: 8 }}>
            <Text style={[text, { width: 20, color: surface.mutedText }]}>{`${index + 1}.`}</Text>
            <Text style={[text, { flex: 1 }]}>{t(`senseScopes.rules.items.${rule}`)}</Text>
          </View>
        ))}
      </SheetScroll>
    </SheetShell>
  );
}
