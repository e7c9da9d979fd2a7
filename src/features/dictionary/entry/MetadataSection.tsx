import { useState } from 'react';

import { pickBilingual } from '@/features/words/bilingual';
import { MetaChip, MetaChipThai, MetaSection } from '@/features/words/MetaChip';
import type { DictionaryEntryMetadata } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DictionaryPopupCard } from './DictionaryPopupCard';
import { parseClassifiers, parseTransliterated, type TransliteratedText } from './transliteration';

/** A word's classifiers, origin and synonyms. */
export function MetadataSection({ metadata }: { metadata: DictionaryEntryMetadata }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const [openSynonym, setOpenSynonym] = useState<string | null>(null);
  const { classifier, synonyms } = metadata;
  const etymology = pickBilingual(metadata.etymology, locale);
  return (
    <>
      {!!classifier && (
        <MetaSection title={t('detail.classifier')} testID="dictionary-meta-classifier">
          {parseClassifiers(classifier).map((item, index) => (
            <MetaChip key={index}>
              <TransliteratedWord {...item} />
            </MetaChip>
          ))}
        </MetaSection>
      )}
      {!!etymology && (
        <MetaSection title={t('detail.etymology')} testID="dictionary-meta-etymology">
          <Text style={{ flexShrink: 1, fontSize: 14, lineHeight: 20, color: surface.text }}>
            {etymology}
          </Text>
        </MetaSection>
      )}
      {!!synonyms?.length && (
        <MetaSection title={t('detail.synonyms')} testID="dictionary-meta-synonyms">
          {synonyms.map((synonym, index) => (
            <MetaChip
              key={index}
              accessibilityLabel={`lookup synonym ${synonym}`}
              onPress={() => setOpenSynonym(synonym)}
            >
              <TransliteratedWord {...parseTransliterated(synonym)} />
            </MetaChip>
          ))}
        </MetaSection>
      )}
      {openSynonym !== null && (
        <DictionaryPopupCard visible word={openSynonym} onClose={() => setOpenSynonym(null)} />
      )}
    </>
  );
}

function TransliteratedWord({ thai, roman }: TransliteratedText) {
  const { surface } = useAppTheme();
  return (
    <>
      <MetaChipThai>{thai}</MetaChipThai>
      <IpaText fontSize={12} color={surface.mutedText}>
        {roman}
      </IpaText>
    </>
  );
}
