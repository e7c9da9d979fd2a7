import { View } from 'react-native';

import { MetadataSection } from '@/features/dictionary/entry/MetadataSection';
import { useCopyThai } from '@/features/wordLists/useCopyThai';
import { normalizeBilingualField, pickBilingual } from '@/features/words/bilingual';
import { MetaSection } from '@/features/words/MetaChip';
import { getPosLabel } from '@/features/words/senseLabels';
import type { DictionaryEntryMetadata, DictionarySense } from '@/features/words/types';
import { useSenseDomainLabel } from '@/features/words/useSenseDomainLabel';
import { useTranslation } from '@/locales/i18n';
import { type AppLocale, useLocaleStore } from '@/locales/localeStore';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Spinner } from '@/ui/states/Spinner';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { WordPlayButton } from '../components/WordPlayButton';
import { CapStampFrame } from '../snap/CapStampFrame';
import { CapSenseRow, CapSyllableBadges } from '../snap/wordCardParts';
import type { CapEntry } from '../types';
import { formatCaptureDate, pickTranslation } from './captureTexts';

const LOOKS = {
  page: { stampWidth: 160, largestHeadword: displayTypography.thaiXl.fontSize },
  pane: { stampWidth: 200, largestHeadword: displayTypography.thaiLg.fontSize },
};
const SMALLEST_HEADWORD = displayTypography.thaiSm.fontSize;

interface CapEntryDetailProps {
  entry: CapEntry;
  variant: keyof typeof LOOKS;
  onOpenWordbook: () => void;
  openingWordbook: boolean;
}

/** A collected word with its stamp. */
export function CapEntryDetail({ entry, variant, onOpenWordbook, openingWordbook }: CapEntryDetailProps) {
  const { surface } = useAppTheme();
  const isCompact = useWindowSize().tier === 'compact';
  const { thai, ipa, senses } = entry.globalWord;
  return (
    <View testID="cap-entry-detail" role="region" aria-label={thai} style={{ gap: 20, paddingTop: 8 }}>
      {!!entry.imageUrl && (
        <CapStampFrame
          testID="cap-entry-detail-stamp"
          imageUri={entry.imageUrl}
          aspect={entry.aspect ?? undefined}
          width={LOOKS[variant].stampWidth}
          style={{ alignSelf: 'center' }}
        />
      )}
      <View style={{ gap: 8, paddingHorizontal: 20 }}>
        <Headline thai={thai} largest={LOOKS[variant].largestHeadword} />
        {!!ipa && (
          <>
            <IpaText testID="cap-entry-detail-ipa" fontSize={16} textAlign="left" color={surface.mutedText}>
              {ipa}
            </IpaText>
            <CapSyllableBadges ipa={ipa} />
          </>
        )}
      </View>
      <PageSheet testID="cap-entry-detail-sheet" extendBelow={variant === 'page' && isCompact}>
        <View style={{ gap: 20, padding: 12 }}>
          {!!senses?.length && <Senses senses={senses} />}
          <Metadata metadata={entry.globalWord.metadata} />
          <Footer
            createdAt={entry.createdAt}
            onOpenWordbook={onOpenWordbook}
            openingWordbook={openingWordbook}
          />
        </View>
      </PageSheet>
    </View>
  );
}

function Headline({ thai, largest }: { thai: string; largest: number }) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const copyThai = useCopyThai();
  const fit = useFitSingleLineFontSize(thai, largest, SMALLEST_HEADWORD);
  const look = { fontWeight: '500', color: surface.text } as const;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View onLayout={fit.onAvailableLayout} style={{ flex: 1, minWidth: 0 }}>
        <ThaiSingleLineMeasure
          text={thai}
          style={{ ...look, fontSize: largest }}
          onLayout={fit.onNaturalLayout}
        />
        <ThaiRNText
          testID="cap-entry-detail-thai"
          accessibilityRole="header"
          numberOfLines={fit.measured ? 1 : undefined}
          style={{ ...look, fontSize: fit.fontSize }}
        >
          {thai}
        </ThaiRNText>
      </View>
      <RoundButton
        testID="cap-entry-detail-copy"
        accessibilityLabel={t('detail.copyWord')}
        color={surface.muted}
        onPress={() => void copyThai(thai)}
      >
        <VelmarionIcon name="content_copy" size={20} color={surface.text} accessibilityLabel="" />
      </RoundButton>
      <WordPlayButton
        testID="cap-entry-detail-play"
        word={thai}
        accessibilityLabel={t('table.playPronunciation')}
      />
    </View>
  );
}

function exampleOf({ examples }: DictionarySense, locale: AppLocale) {
  return examples?.th ? { th: examples.th, trans: pickBilingual(examples, locale) } : null;
}

function Senses({ senses }: { senses: DictionarySense[] }) {
  const { t } = useTranslation('cap');
  const locale = useLocaleStore((state) => state.locale);
  const domainLabel = useSenseDomainLabel();
  return (
    <View>
      {senses.map((sense, index) => (
        <CapSenseRow
          key={index}
          density="sheet"
          index={senses.length > 1 ? index + 1 : undefined}
          posLabel={getPosLabel(sense.pos)}
          domainLabel={domainLabel(sense.domain)}
          translation={pickTranslation(sense, locale)}
          example={exampleOf(sense, locale)}
          exampleLabel={t('wordCard.exampleLabel')}
          isLast={index === senses.length - 1}
        />
      ))}
    </View>
  );
}

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** What of a word's facts can be shown: older words have other kinds of values. */
function readMetadata(metadata: Record<string, unknown> | null | undefined, locale: AppLocale) {
  const { classifier, synonyms, etymology, usage } = metadata ?? {};
  const origin = normalizeBilingualField(etymology);
  const facts: DictionaryEntryMetadata = {
    classifier: isText(classifier) ? classifier : null,
    synonyms: Array.isArray(synonyms) ? synonyms.filter(isText) : [],
    etymology: origin,
  };
  return {
    facts: facts.classifier || facts.synonyms?.length || origin ? facts : null,
    usage: pickBilingual(normalizeBilingualField(usage), locale),
  };
}

function Metadata({ metadata }: { metadata: CapEntry['globalWord']['metadata'] }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const { facts, usage } = readMetadata(metadata, locale);
  if (!facts && !usage) return null;
  return (
    <View testID="cap-entry-detail-metadata" style={{ gap: 16 }}>
      {facts && <MetadataSection metadata={facts} />}
      {!!usage && (
        <MetaSection testID="cap-entry-detail-usage" title={t('wordCard.metadata.usage')}>
          <Text style={{ flexShrink: 1, fontSize: 14, lineHeight: 20, color: surface.text }}>{usage}</Text>
        </MetaSection>
      )}
    </View>
  );
}

interface FooterProps {
  createdAt: string;
  onOpenWordbook: () => void;
  openingWordbook: boolean;
}

function Footer({ createdAt, onOpenWordbook, openingWordbook }: FooterProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  return (
    <View
      testID="cap-entry-detail-footer"
      style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}
    >
      <Text style={{ fontSize: 13, color: surface.mutedText }}>
        {t('gallery.detail.footer', { date: formatCaptureDate(createdAt, locale) })}
      </Text>
      <TextLink
        testID="cap-entry-detail-open-wordbook"
        accessibilityRole="link"
        disabled={openingWordbook}
        onPress={onOpenWordbook}
      >
        {t('gallery.openWordbook')}
      </TextLink>
      {openingWordbook && <Spinner size="small" />}
    </View>
  );
}
