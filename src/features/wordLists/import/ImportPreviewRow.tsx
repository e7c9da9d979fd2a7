import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { TextField } from '@/ui/controls/TextField';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { UserDefinedBadge } from '../entries/EntryTexts';
import { effectiveTranslation, hasUserDefinition } from './importLines';
import type { ImportPreviewWord } from './types';
import type { WordListImport } from './useWordListImport';

interface ImportPreviewRowProps {
  word: ImportPreviewWord;
  /** From 0, on its page. */
  index: number;
  wordImport: WordListImport;
}

export function ImportPreviewRow({ word, index, wordImport }: ImportPreviewRowProps) {
  return (
    <View testID={`import-row-${index}`}>
      {index > 0 && <GroupedRowDivider />}
      <View style={{ gap: 8, padding: 12 }}>
        <WordLine word={word} />
        <TranslationLine word={word} index={index} wordImport={wordImport} />
        {wordImport.openWord === word.thai && <SenseList word={word} locale={wordImport.locale} />}
      </View>
    </View>
  );
}

function WordLine({ word }: Pick<ImportPreviewRowProps, 'word'>) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { lineNumber, thai, ipa, entryKind, source } = word;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
      <Text style={{ fontSize: 12, fontVariant: ['tabular-nums'], color: surface.mutedForeground }}>
        {lineNumber}
      </Text>
      <ThaiRNText numberOfLines={1} style={{ flexShrink: 1, fontSize: 18, color: surface.text }}>
        {thai}
      </ThaiRNText>
      <IpaText numberOfLines={1} textAlign="left" color={surface.mutedText} style={{ flexShrink: 1 }}>
        {ipa || '—'}
      </IpaText>
      {entryKind === 'sentence' && <StatusBadge label={t('import.previewSentenceBadge')} />}
      <View style={{ marginLeft: 'auto' }}>
        <SourcePill source={source} />
      </View>
    </View>
  );
}

function SourcePill({ source }: Pick<ImportPreviewWord, 'source'>) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const isKnown = source === 'database';
  return (
    <View
      style={{
        paddingHorizontal: 8,
        paddingVertical: 3,
        borderRadius: 999,
        backgroundColor: isKnown ? surface.muted : surface.successBackground,
      }}
    >
      <Text style={{ fontSize: 11, color: isKnown ? surface.mutedText : surface.successText }}>
        {t(isKnown ? 'import.previewSourceDb' : 'import.previewSourceAi')}
      </Text>
    </View>
  );
}

function TranslationLine({ word, index, wordImport }: ImportPreviewRowProps) {
  const { t } = useTranslation('word-lists');
  const { overrideTexts, isImporting } = wordImport;
  const isKnown = word.source === 'database';
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <View style={{ flex: 1, minWidth: 0 }}>
        <TextField
          label={`${word.thai}: ${t('table.translation')}`}
          hidesLabel
          minHeight={44}
          testID={`import-translation-${index}`}
          placeholder={isKnown ? undefined : t('import.previewSourceAi')}
          editable={!isImporting}
          value={effectiveTranslation(word, overrideTexts)}
          onChangeText={(typed) => wordImport.translate(word, typed)}
        />
      </View>
      {hasUserDefinition(word, overrideTexts) && <UserDefinedBadge />}
      {isKnown && word.senseCount > 1 && <SensePill word={word} index={index} wordImport={wordImport} />}
    </View>
  );
}

function SensePill({ word, index, wordImport }: ImportPreviewRowProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { isImporting, openWord } = wordImport;
  const ordinal = word.defaultSenseIndex + 1;
  return (
    <BareButton
      testID={`import-senses-${index}`}
      accessibilityLabel={t('import.previewSenseAria', { ordinal, count: word.senseCount })}
      aria-expanded={openWord === word.thai}
      disabled={isImporting}
      hitSlop={6}
      onPress={() => wordImport.toggleSenses(word)}
      style={{
        minHeight: 32,
        justifyContent: 'center',
        paddingHorizontal: 10,
        borderRadius: 999,
        backgroundColor: surface.muted,
        opacity: isImporting ? 0.5 : 1,
      }}
    >
      <Text style={{ fontSize: 13, fontVariant: ['tabular-nums'], color: surface.text }}>
        {`${ordinal}/${word.senseCount}`}
      </Text>
    </BareButton>
  );
}

interface SenseListProps {
  word: ImportPreviewWord;
  locale: WordListImport['locale'];
}

/** To read only: another meaning is chosen by typing it. */
function SenseList({ word, locale }: SenseListProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const style = { fontSize: 14, lineHeight: 20, color: surface.text };
  return (
    <View
      testID="import-sense-list"
      style={{ gap: 6, padding: 12, borderRadius: 12, backgroundColor: surface.muted }}
    >
      <Text style={{ fontSize: 12, lineHeight: 17, color: surface.mutedText }}>
        {t('import.previewSenseTitle')}
      </Text>
      {word.senses.map((sense, index) => (
        <View key={index} style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text style={[style, { flexShrink: 1 }]}>{`${index + 1}. ${sense[locale] ?? ''}`}</Text>
          {index === word.defaultSenseIndex && (
            <StatusBadge surface="card" label={t('import.previewSenseDefault')} />
          )}
        </View>
      ))}
    </View>
  );
}
