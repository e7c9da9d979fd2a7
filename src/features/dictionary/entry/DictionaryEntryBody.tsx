import { Fragment, useEffect, useState } from 'react';
import { View } from 'react-native';

import { pickBilingual } from '@/features/words/bilingual';
import { MetaChip, MetaChipThai, MetaSection } from '@/features/words/MetaChip';
import { SenseItem } from '@/features/words/SenseItem';
import type { DictionaryEntry, DictionaryEntryMetadata, DictionaryWordPart } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ENTRY_MARGIN } from '../components/entryMargin';
import { isValidThaiSyllableSegment } from '../entryRules';
import { DictionaryPopupCard } from './DictionaryPopupCard';
import { MetadataSection } from './MetadataSection';

/** So many senses fill a phone's screen; the others may come a frame later. */
const SENSES_AT_ONCE = 2;

/** False for the first frame of a long entry, so that its first meanings show at once. */
function useFullyShown(entry: DictionaryEntry, isLong: boolean): boolean {
  const [shownWord, setShownWord] = useState<string | null>(null);
  const { thai } = entry;
  useEffect(() => {
    if (!isLong) return;
    const frame = requestAnimationFrame(() => setShownWord(thai));
    return () => cancelAnimationFrame(frame);
  }, [thai, isLong]);
  return !isLong || shownWord === thai;
}

function hasDetails({ classifier, etymology, synonyms }: DictionaryEntryMetadata): boolean {
  return Boolean(classifier || etymology?.zh || etymology?.en || synonyms?.length);
}

/** What a word means, and what else there is to say about it. */
export function DictionaryEntryBody({ result }: { result: DictionaryEntry }) {
  const locale = useLocaleStore((state) => state.locale);
  const senses = result.senses ?? [];
  const isFull = useFullyShown(result, senses.length > SENSES_AT_ONCE);
  const usageLabel = pickBilingual(result.metadata?.usage, locale);
  return (
    <View testID="dictionary-entry-body" style={{ gap: 16 }}>
      {senses.slice(0, isFull ? undefined : SENSES_AT_ONCE).map((sense, index) => (
        <Fragment key={sense.id ?? index}>
          {index > 0 && <Hairline inset={ENTRY_MARGIN} />}
          <View style={{ marginHorizontal: ENTRY_MARGIN }}>
            <SenseItem
              sense={sense}
              index={index}
              word={result.thai}
              usageLabel={index === 0 ? usageLabel : undefined}
            />
          </View>
        </Fragment>
      ))}
      {senses.length === 0 && <NoSenses usageLabel={usageLabel} />}
      {isFull && <EntryDetails entry={result} />}
    </View>
  );
}

function NoSenses({ usageLabel }: { usageLabel: string }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View style={{ marginHorizontal: ENTRY_MARGIN, gap: 16 }}>
      <Text style={{ fontSize: 15, color: surface.mutedText }}>{t('translation.noTranslation')}</Text>
      {!!usageLabel && (
        <MetaSection title={t('detail.usage')} testID="dictionary-meta-usage">
          <MetaChip>
            <Text style={{ fontSize: 14, color: surface.text }}>{usageLabel}</Text>
          </MetaChip>
        </MetaSection>
      )}
    </View>
  );
}

function EntryDetails({ entry }: { entry: DictionaryEntry }) {
  const { metadata } = entry;
  const details = metadata && hasDetails(metadata) ? metadata : null;
  const parts = (entry.wordParts ?? []).filter((part) => isValidThaiSyllableSegment(part.thai));
  const isCompound = parts.length > 1;
  if (!details && !isCompound) return null;
  return (
    <>
      <Hairline inset={ENTRY_MARGIN} />
      <View style={{ marginHorizontal: ENTRY_MARGIN, gap: 18 }}>
        {details && <MetadataSection metadata={details} />}
        {isCompound && (
          <CompoundSection parts={parts} hasTranslation={!!entry.senses?.[0]?.translations?.zh} />
        )}
      </View>
    </>
  );
}

interface CompoundSectionProps {
  parts: DictionaryWordPart[];
  hasTranslation: boolean;
}

/** The words that a compound is made of, each to be looked up. */
export function CompoundSection({ parts, hasTranslation }: CompoundSectionProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const [openWord, setOpenWord] = useState<string | null>(null);
  return (
    <View style={{ gap: 10 }}>
      <MetaSection title={t('translation.wordParts')} testID="dictionary-entry-compound">
        {parts.map(({ thai, ipa }, index) => (
          <MetaChip
            key={index}
            accessibilityLabel={`lookup word part ${thai}`}
            onPress={() => setOpenWord(thai)}
          >
            <MetaChipThai>{thai}</MetaChipThai>
            <IpaText fontSize={12} color={surface.mutedText}>
              {ipa}
            </IpaText>
          </MetaChip>
        ))}
      </MetaSection>
      {!hasTranslation && (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
          <VelmarionIcon name="lightbulb" size={14} color={surface.mutedText} accessibilityLabel="" />
          <Text style={{ flexShrink: 1, fontSize: 12, color: surface.mutedText }}>
            {t('translation.clickAiDict')}
          </Text>
        </View>
      )}
      {openWord !== null && <DictionaryPopupCard visible word={openWord} onClose={() => setOpenWord(null)} />}
    </View>
  );
}
