import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { groupedRowStyle } from '@/ui/rows/groupedRows';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ImportPreviewRow } from './ImportPreviewRow';
import type { ShownPreview, WordListImport } from './useWordListImport';

interface PreviewProps {
  preview: ShownPreview;
  wordImport: WordListImport;
}

/** What the import would add, page by page, with translations that can still be changed. */
export function ImportPreviewList({ preview, wordImport }: PreviewProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { summary, pagination } = preview;
  const style = { fontSize: 14, lineHeight: 20, color: surface.mutedText };
  return (
    <View testID="import-preview-list" style={{ gap: 12 }}>
      <Text style={style}>{t('import.previewDbOnlyHint')}</Text>
      <LeftOutLine preview={preview} />
      {pagination.total === 0 ? (
        <Text testID="import-nothing-new" style={[style, { color: surface.text }]}>
          {t('import.nothingNew')}
        </Text>
      ) : (
        <>
          <Text style={style}>
            {t('import.previewSummary', { fromDb: summary.fromDatabase, pendingAi: summary.pendingAi })}
          </Text>
          {summary.sentences > 0 && (
            <Text style={[style, { color: surface.warningText }]}>
              {t('import.previewSentenceHint', { count: summary.sentences })}
            </Text>
          )}
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={{ marginTop: 8, fontSize: 16, fontWeight: '600', color: surface.text }}
          >
            {t('import.previewTitle', { count: pagination.total })}
          </Text>
          <Rows preview={preview} wordImport={wordImport} />
          {pagination.totalPages > 1 && <Pager preview={preview} wordImport={wordImport} />}
        </>
      )}
    </View>
  );
}

function LeftOutLine({ preview: { summary, unrecognizedLines } }: Pick<PreviewProps, 'preview'>) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { alreadyInList, duplicateLines } = summary;
  const parts = [
    alreadyInList > 0 && t('import.dedupeAlreadyInList', { count: alreadyInList }),
    duplicateLines > 0 && t('import.dedupeDuplicates', { count: duplicateLines }),
    unrecognizedLines > 0 && t('import.dedupeUnrecognized', { count: unrecognizedLines }),
  ].filter((part) => part !== false);
  if (parts.length === 0) return null;
  return (
    <Text testID="import-left-out" style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
      {parts.join(' · ')}
    </Text>
  );
}

function Rows({ preview: { words }, wordImport }: PreviewProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <View>
      {words.map((word, index) => (
        <View key={word.lineNumber} style={groupedRowStyle({ index, count: words.length, surface, isDark })}>
          <ImportPreviewRow word={word} index={index} wordImport={wordImport} />
        </View>
      ))}
    </View>
  );
}

function Pager({ preview: { pagination }, wordImport }: PreviewProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { page, totalPages, total } = pagination;
  const isBusy = wordImport.isLoadingPreview || wordImport.isImporting;
  return (
    <View style={{ gap: 8 }}>
      <Text
        testID="import-page-status"
        style={{
          fontSize: 14,
          textAlign: 'center',
          fontVariant: ['tabular-nums'],
          color: surface.mutedText,
        }}
      >
        {t('import.pageStatus', { page, totalPages, total })}
      </Text>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <View style={{ flex: 1 }}>
          <SecondaryPressable
            testID="import-page-previous"
            disabled={isBusy || page <= 1}
            onPress={() => wordImport.loadPreviewPage(page - 1)}
          >
            {t('buttons.prevPage')}
          </SecondaryPressable>
        </View>
        <View style={{ flex: 1 }}>
          <SecondaryPressable
            testID="import-page-next"
            disabled={isBusy || page >= totalPages}
            onPress={() => wordImport.loadPreviewPage(page + 1)}
          >
            {t('buttons.nextPage')}
          </SecondaryPressable>
        </View>
      </View>
    </View>
  );
}
