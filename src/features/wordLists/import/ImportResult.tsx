import { useRef } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ImportNotes } from './ImportNotes';
import type { ImportRunSummary } from './importSummary';

/** What an import that went through, or was stopped, has brought. */
export function ImportResult({ result }: { result: ImportRunSummary }) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { kind, headline, notes, details } = result;
  const page = useRef<View>(null);
  useContentFocus(page);
  const isSuccess = kind === 'success';
  return (
    <View ref={page} testID="import-result" style={{ gap: 16, paddingVertical: 24 }}>
      <View
        style={{
          width: 64,
          height: 64,
          borderRadius: 32,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: isSuccess ? surface.successBackground : surface.warningBackground,
        }}
      >
        <VelmarionIcon
          name={isSuccess ? 'check' : 'info'}
          size={32}
          color={isSuccess ? surface.successText : surface.warningText}
          accessibilityLabel=""
        />
      </View>
      <Text
        testID="import-headline"
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 18, lineHeight: 26, fontWeight: '600', color: surface.text }}
      >
        {headline}
      </Text>
      <ImportNotes notes={notes} />
      {details.length > 0 && (
        <View
          testID="import-details"
          style={{ gap: 4, padding: 16, borderRadius: 16, backgroundColor: surface.cardBackground }}
        >
          <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
            {t('import.notImportedTitle')}
          </Text>
          {details.map((detail, index) => (
            <Text key={index} style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
              {detail}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}
