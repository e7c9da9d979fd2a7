import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { TextLink } from '@/ui/buttons/TextLink';
import { TextField } from '@/ui/controls/TextField';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { countMeaningfulLines, IMPORT_BATCH_SIZE, IMPORT_WARN_THRESHOLD } from './importLines';
import { ImportNotes } from './ImportNotes';
import { ImportPreviewList } from './ImportPreviewList';
import type { ImportNotice, WordListImport } from './useWordListImport';

const MOST_CLOSED_LINES = 5;

/** The pasted text, and below it what would come of it. */
export function ImportForm({ wordImport }: { wordImport: WordListImport }) {
  const { t } = useTranslation('word-lists');
  const { text, notice, runNotes, preview, isImporting } = wordImport;
  return (
    <>
      <FormatHint />
      <View style={{ gap: 8 }}>
        <TextField
          label={t('import.inputLabel')}
          testID="import-text"
          placeholder={t('import.placeholder')}
          multiline
          minHeight={176}
          maxHeight={280}
          autoCapitalize="none"
          autoCorrect={false}
          spellCheck={false}
          editable={!isImporting}
          value={text}
          onChangeText={wordImport.changeText}
        />
        {text.trim() !== '' && <LineCount text={text} />}
      </View>
      {notice && <Notice notice={notice} onToggle={wordImport.toggleNotice} />}
      <ImportNotes notes={runNotes} />
      {preview && <ImportPreviewList preview={preview} wordImport={wordImport} />}
    </>
  );
}

function FormatHint() {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const style = { fontSize: 14, lineHeight: 21, color: surface.mutedText };
  return (
    <View style={{ gap: 8, padding: 16, borderRadius: 16, backgroundColor: surface.cardBackground }}>
      <Text style={style}>{t('import.formatHint')}</Text>
      <Text style={[style, { color: surface.text }]}>{t('import.example')}</Text>
      <Text style={style}>{t('import.privacyHint')}</Text>
    </View>
  );
}

function LineCount({ text }: { text: string }) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const lines = countMeaningfulLines(text);
  const isLong = lines > IMPORT_WARN_THRESHOLD;
  const style = { fontSize: 13, color: isLong ? surface.warningText : surface.mutedText };
  return (
    <View>
      <Text testID="import-line-count" style={[style, { fontVariant: ['tabular-nums'] }]}>
        {t('import.lineCountStatus', { lines, batches: Math.ceil(lines / IMPORT_BATCH_SIZE) })}
      </Text>
      {isLong && <Text style={style}>{t('import.slowWarning')}</Text>}
    </View>
  );
}

function Notice({ notice, onToggle }: { notice: ImportNotice; onToggle: () => void }) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { kind, lines, isExpanded } = notice;
  const isFatal = kind === 'fatal';
  const color = isFatal ? surface.dangerText : surface.warningText;
  const style = { fontSize: 14, lineHeight: 20, color };
  return (
    <View
      testID={`import-notice-${kind}`}
      accessibilityRole="alert"
      style={{
        flexDirection: 'row',
        gap: 12,
        padding: 16,
        borderRadius: 16,
        backgroundColor: isFatal ? surface.dangerBackground : surface.warningBackground,
      }}
    >
      <VelmarionIcon name={isFatal ? 'warning' : 'info'} size={20} color={color} accessibilityLabel="" />
      <View style={{ flex: 1, gap: 4 }}>
        <Text style={[style, { fontWeight: '600' }]}>
          {t(isFatal ? 'import.warning' : 'import.skipNotice')}
        </Text>
        {lines.slice(0, isExpanded ? undefined : MOST_CLOSED_LINES).map((line, index) => (
          <Text key={index} style={style}>
            {line}
          </Text>
        ))}
        {lines.length > MOST_CLOSED_LINES && (
          <TextLink testID="import-notice-toggle" onPress={onToggle}>
            {isExpanded
              ? t('import.collapseErrors')
              : t('import.expandErrors', { count: lines.length - MOST_CLOSED_LINES })}
          </TextLink>
        )}
      </View>
    </View>
  );
}
