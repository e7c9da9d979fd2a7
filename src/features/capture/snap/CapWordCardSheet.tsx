import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { pickBilingual } from '@/features/words/bilingual';
import { getPosLabel } from '@/features/words/senseLabels';
import type { DictionaryEntryMetadata, DictionarySense } from '@/features/words/types';
import { useSenseDomainLabel } from '@/features/words/useSenseDomainLabel';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useAudio } from '@/services/audio/useAudio';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { AudioPlayButton } from '@/ui/controls/AudioPlayButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CapCollectResult, CapWordCard } from '../types';
import { CapAiPill, CapSenseRow, CapSyllableBadges } from './wordCardParts';

const SPEAK_AFTER_MS = 300;

interface CapWordCardSheetProps {
  /** Null while the photo is still being recognised. */
  wordCard: CapWordCard | null;
  onCollect: () => Promise<CapCollectResult>;
  /** On to the next photo. */
  onNext: () => void;
  onCorrect: () => void;
}

/** The word that was recognised in a photo. */
export function CapWordCardSheet({ wordCard, ...actions }: CapWordCardSheetProps) {
  return wordCard ? <WordCard card={wordCard} {...actions} /> : <Analyzing />;
}

function Analyzing() {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  return (
    <View testID="cap-word-card-skeleton" style={{ gap: 16 }}>
      <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 8 }}>
        <ActivityIndicator aria-hidden size="small" color={surface.primary} />
        <Text
          testID="cap-word-card-analyzing-label"
          accessibilityLiveRegion="polite"
          style={{ fontSize: 14, color: surface.mutedText }}
        >
          {t('camera.analyzing')}
        </Text>
      </View>
      <SkeletonBlock width="52%" height={44} />
      <SkeletonBlock width="34%" height={12} />
      <SkeletonBlock width="88%" height={12} />
      <SkeletonBlock width="60%" height={12} />
    </View>
  );
}

/** Says the word once it stands there. */
function useSpokenWord(word: string): void {
  const { play } = useAudio();
  // A browser may refuse a sound that nobody asked for; the play button is there.
  const speak = useEffectEvent(() => void play(word));
  useEffect(() => {
    const timer = setTimeout(() => speak(), SPEAK_AFTER_MS);
    return () => clearTimeout(timer);
  }, [word]);
}

function WordCard({
  card,
  onCollect,
  onNext,
  onCorrect,
}: Omit<CapWordCardSheetProps, 'wordCard'> & { card: CapWordCard }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  useSpokenWord(card.thai);
  return (
    <View style={{ gap: 12 }}>
      <CapAiPill isAiGenerated={card.isAiGenerated} confidence={card.confidence} />
      <SelectableThaiText
        text={card.thai}
        fontSize={52}
        weight="semibold"
        numberOfLines={0}
        color={surface.text}
      />
      <IpaText fontSize={16} textAlign="left" color={surface.mutedText}>
        {card.ipa}
      </IpaText>
      <CapSyllableBadges ipa={card.ipa} />
      <Hairline />
      <Senses card={card} />
      <Hairline />
      <Metadata card={card} />
      <Actions thai={card.thai} onCollect={onCollect} onNext={onNext} />
      <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 6 }}>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{t('wordCard.correction.lead')}</Text>
        <TextLink size="xs" onPress={onCorrect}>
          {t('wordCard.correction.cta')}
        </TextLink>
      </View>
    </View>
  );
}

/** An empty text is an answer here; only a missing one is replaced by the other language. */
function givenSide(pair: DictionarySense['translations'] | null | undefined, locale: string): string {
  const { zh, en } = pair ?? {};
  return (locale === 'zh' ? (zh ?? en) : (en ?? zh)) ?? '';
}

function Senses({ card: { senses, needsEnrich } }: { card: CapWordCard }) {
  const { t } = useTranslation('cap');
  const locale = useLocaleStore((state) => state.locale);
  const domainLabel = useSenseDomainLabel();
  if (senses.length === 0) return null;
  return (
    <View>
      {senses.map(({ translations, pos, domain, examples }, index) => (
        <CapSenseRow
          key={index}
          density="sheet"
          index={senses.length > 1 ? index + 1 : undefined}
          posLabel={getPosLabel(pos)}
          domainLabel={domainLabel(domain)}
          translation={givenSide(translations, locale)}
          example={examples?.th ? { th: examples.th, trans: givenSide(examples, locale) } : null}
          exampleLabel={t('wordCard.exampleLabel')}
          examplePendingTestID={needsEnrich ? `cap-word-card-example-skeleton-${index}` : undefined}
          isLast={index === senses.length - 1}
        />
      ))}
    </View>
  );
}

export function hasMetadata(metadata: DictionaryEntryMetadata | null | undefined): boolean {
  const { classifier, synonyms, usage, etymology } = metadata ?? {};
  return !!(classifier || synonyms?.length || usage?.zh || usage?.en || etymology?.zh || etymology?.en);
}

function Metadata({ card: { metadata, needsEnrich } }: { card: CapWordCard }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  if (!hasMetadata(metadata)) return needsEnrich ? <PendingMetadata /> : null;
  const { classifier, synonyms } = metadata!;
  const usage = pickBilingual(metadata?.usage, locale);
  const etymology = pickBilingual(metadata?.etymology, locale);
  const thai = { weight: 'semibold', color: surface.text } as const;
  return (
    <>
      <View style={{ gap: 12 }}>
        {!!classifier && (
          <MetadataRow icon="tag" label={t('wordCard.metadata.classifier')}>
            <SelectableThaiText text={classifier} fontSize={15} {...thai} />
          </MetadataRow>
        )}
        {!!synonyms?.length && (
          <MetadataRow icon="swap_horiz" label={t('wordCard.metadata.synonyms')}>
            {synonyms.map((synonym) => (
              <View
                key={synonym}
                style={{ paddingHorizontal: 10, borderRadius: 999, backgroundColor: surface.muted }}
              >
                <SelectableThaiText text={synonym} fontSize={13} {...thai} />
              </View>
            ))}
          </MetadataRow>
        )}
        {!!usage && (
          <MetadataRow icon="info" label={t('wordCard.metadata.usage')}>
            <MetadataText>{usage}</MetadataText>
          </MetadataRow>
        )}
        {!!etymology && (
          <MetadataRow icon="history" label={t('wordCard.metadata.etymology')}>
            <MetadataText>{etymology}</MetadataText>
          </MetadataRow>
        )}
      </View>
      <Hairline />
    </>
  );
}

/** Heights of a first line, which stands level with its label. */
const THAI_LINE = 27;
const LINE = 20;

function MetadataText({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      style={{
        flexShrink: 1,
        marginTop: (THAI_LINE - LINE) / 2,
        fontSize: 14,
        lineHeight: LINE,
        color: surface.text,
      }}
    >
      {children}
    </Text>
  );
}

interface MetadataRowProps {
  icon: VelmarionIconName;
  label: string;
  children: ReactNode;
}

function MetadataRow({ icon, label, children }: MetadataRowProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: THAI_LINE }}>
        <VelmarionIcon name={icon} size={16} color={surface.mutedText} accessibilityLabel="" />
        <Text style={{ width: 84, fontSize: 13, color: surface.mutedText }}>{label}</Text>
      </View>
      <View style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>{children}</View>
    </View>
  );
}

function PendingMetadata() {
  return (
    <View testID="cap-word-card-metadata-skeleton" style={{ gap: 12 }}>
      {[[64], [52, 52, 38], [180]].map((values, index) => (
        <View key={index} style={{ flexDirection: 'row', gap: 8 }}>
          <SkeletonBlock width={16} height={12} />
          <SkeletonBlock width={84} height={12} />
          {values.map((width, position) => (
            <SkeletonBlock key={position} width={width} height={12} />
          ))}
        </View>
      ))}
    </View>
  );
}

interface ActionsProps {
  thai: string;
  onCollect: () => Promise<CapCollectResult>;
  onNext: () => void;
}

function Actions({ thai, onCollect, onNext }: ActionsProps) {
  const { t } = useTranslation(['cap', 'dictionary']);
  const { surface } = useAppTheme();
  const [state, setState] = useState<'idle' | 'loading' | 'exists' | 'done'>('idle');
  const isCollected = state === 'exists' || state === 'done';

  async function collect() {
    if (state !== 'idle') return;
    setState('loading');
    // Who collects tells of a failure.
    const { success, alreadyExists } = await onCollect().catch(() => ({
      success: false,
      alreadyExists: false,
    }));
    if (alreadyExists) setState('exists');
    else setState(success ? 'done' : 'idle');
  }

  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <AudioPlayButton
        text={thai}
        size="xs"
        iconFill
        ink
        accessibilityLabel={t('dictionary:audio.playPronunciation')}
      />
      <View style={{ flex: 1 }}>
        <PrimaryButton
          tone="primary"
          testID="cap-word-card-collect-btn"
          icon={isCollected ? 'add_a_photo' : 'bookmark'}
          loading={state === 'loading'}
          onPress={() => (isCollected ? onNext() : void collect())}
        >
          {isCollected ? t('cap:wordCard.next') : t('cap:wordCard.collect')}
        </PrimaryButton>
      </View>
      <RoundButton
        testID="cap-word-card-retake-btn"
        accessibilityLabel={t('cap:camera.retake')}
        size={48}
        color={surface.muted}
        onPress={onNext}
      >
        <VelmarionIcon name="refresh" size={22} color={surface.text} accessibilityLabel="" />
      </RoundButton>
    </View>
  );
}
