import type { ReactNode } from 'react';
import { View } from 'react-native';

import { normalizeBilingualField, pickBilingual } from '@/features/words/bilingual';
import { SenseItem } from '@/features/words/SenseItem';
import { useTranslation } from '@/locales/i18n';
import type { AppLocale } from '@/locales/localeStore';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ListedWordMetadata, WordListEntry } from '../types';

interface WordListEntrySensesProps {
  entry: Pick<WordListEntry, 'globalWord'>;
  locale: AppLocale;
}

/** All meanings of a word, then what else is known of it. */
export function WordListEntrySenses({ entry, locale }: WordListEntrySensesProps) {
  const { thai, senses, metadata } = entry.globalWord;
  if (!senses?.length) return null;
  const usage = pickBilingual(normalizeBilingualField(metadata?.usage), locale);
  return (
    <View style={{ gap: 14 }}>
      {senses.map((sense, index) => (
        <View key={sense.id ?? index} style={{ gap: 14 }}>
          {index > 0 && <Hairline />}
          <SenseItem
            sense={{ ...sense, translations: { ...sense.translations, zh: sense.translations?.zh ?? '' } }}
            index={index}
            word={thai}
            usageLabel={index === 0 ? usage : undefined}
          />
        </View>
      ))}
      {metadata && <WordMetadata metadata={metadata} locale={locale} />}
    </View>
  );
}

function WordMetadata({ metadata, locale }: { metadata: ListedWordMetadata; locale: AppLocale }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const classifier = metadata.classifier?.trim();
  const etymology = pickBilingual(normalizeBilingualField(metadata.etymology), locale);
  const synonyms = Array.isArray(metadata.synonyms)
    ? metadata.synonyms.filter((synonym) => typeof synonym === 'string')
    : [];
  if (!classifier && !etymology && synonyms.length === 0) return null;
  return (
    <>
      <Hairline />
      <View style={{ gap: 10 }}>
        {!!classifier && (
          <MetadataLine icon="tag" label={t('wordCard.metadata.classifier')}>
            {classifier}
          </MetadataLine>
        )}
        {!!etymology && (
          <MetadataLine icon="history" label={t('wordCard.metadata.etymology')}>
            {etymology}
          </MetadataLine>
        )}
        {synonyms.length > 0 && (
          <>
            <MetadataLine icon="swap_horiz" label={t('wordCard.metadata.synonyms')} />
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
              {synonyms.map((synonym) => (
                <View
                  key={synonym}
                  style={{ paddingHorizontal: 8, borderRadius: 999, backgroundColor: surface.muted }}
                >
                  <ThaiRNText style={{ fontSize: 13, color: surface.text }}>{synonym}</ThaiRNText>
                </View>
              ))}
            </View>
          </>
        )}
      </View>
    </>
  );
}

interface MetadataLineProps {
  icon: VelmarionIconName;
  label: string;
  children?: ReactNode;
}

function MetadataLine({ icon, label, children }: MetadataLineProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', gap: 6 }}>
      <View style={{ paddingTop: 2 }}>
        <VelmarionIcon name={icon} size={16} color={surface.mutedText} accessibilityLabel="" />
      </View>
      <Text style={{ flexShrink: 1, fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
        {`${label}: `}
        {children !== undefined && <Text style={{ color: surface.text }}>{children}</Text>}
      </Text>
    </View>
  );
}
