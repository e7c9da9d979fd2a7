import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';

import { pickBilingual } from '@/features/words/bilingual';
import type { DictionarySense } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Spinner } from '@/ui/states/Spinner';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { WordPlayButton } from '../components/WordPlayButton';
import type { BilingualText } from '../types';
import { LensHeadword } from './LensHeadword';
import { LensSheet } from './LensSheet';
import { type StatusNote, useLensWord, type WordLookup } from './useLensWord';

interface LensWordCardSheetProps {
  visible: boolean;
  word: string;
  /** What the word means in its sentence. */
  aiGloss?: BilingualText | null;
  onClose: () => void;
}

/** A word of a photo, looked up. Begins anew each time it opens. */
export function LensWordCardSheet({ visible, word, ...card }: LensWordCardSheetProps) {
  return visible && word ? <OpenCard key={word} word={word} {...card} /> : null;
}

function OpenCard({ word, aiGloss = null, onClose }: Omit<LensWordCardSheetProps, 'visible'>) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const { lookup, isAskingAi, askAi, collectState, collect, note } = useLensWord(word);
  const contextMeaning = pickBilingual(aiGloss, locale);
  const canCollect = lookup.kind === 'entry' || (lookup.kind === 'not-found' && contextMeaning !== '');
  const collectLabels = {
    idle: t('lens.wordCard.collect'),
    loading: t('lens.wordCard.collect'),
    exists: t('lens.wordCard.alreadyInBook'),
    done: t('lens.wordCard.collected'),
  };

  return (
    <LensSheet
      testID="lens-word-card-sheet"
      backdropTestID="lens-word-card-backdrop"
      closeLabel={t('lens.close')}
      onClose={onClose}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <View style={{ flex: 1, alignItems: 'flex-start' }}>
          <LensHeadword word={word} color={surface.text} />
          {lookup.kind === 'entry' && (
            <IpaText testID="lens-word-card-ipa" fontSize={16} textAlign="left" color={surface.mutedText}>
              {lookup.entry.ipa}
            </IpaText>
          )}
        </View>
        <WordPlayButton testID="lens-word-card-play" word={word} accessibilityLabel={word} />
      </View>
      <ScrollView
        testID="lens-word-card-scroll"
        style={{ flexGrow: 0, flexShrink: 1, marginVertical: 16 }}
        contentContainerStyle={{ gap: 16 }}
      >
        {contextMeaning !== '' && (lookup.kind === 'entry' || lookup.kind === 'not-found') && (
          <ContextMeaning>{contextMeaning}</ContextMeaning>
        )}
        <Meaning lookup={lookup} hasContext={contextMeaning !== ''} isAskingAi={isAskingAi} onAskAi={askAi} />
      </ScrollView>
      <PrimaryButton
        tone="primary"
        testID="lens-word-card-collect"
        loading={collectState === 'loading'}
        disabled={!canCollect || collectState === 'done' || collectState === 'exists'}
        onPress={() => void collect()}
      >
        {collectLabels[collectState]}
      </PrimaryButton>
      {note && <Status {...note} />}
    </LensSheet>
  );
}

function ContextMeaning({ children }: { children: string }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  return (
    <View testID="lens-word-card-context-meaning" style={{ gap: 4 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Label>{t('lens.wordCard.contextMeaning')}</Label>
        <StatusBadge testID="lens-word-card-ai-badge" label={t('lens.sentence.aiBadge')} />
      </View>
      <Text testID="lens-word-card-ai-gloss" style={{ fontSize: 17, color: surface.text }}>
        {children}
      </Text>
    </View>
  );
}

interface MeaningProps {
  lookup: WordLookup;
  hasContext: boolean;
  isAskingAi: boolean;
  onAskAi: () => Promise<void>;
}

function Meaning({ lookup, hasContext, isAskingAi, onAskAi }: MeaningProps) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  switch (lookup.kind) {
    case 'loading':
      return <ActivityIndicator testID="lens-word-card-loading" color={surface.mutedText} />;
    case 'error':
      return (
        <Text testID="lens-word-card-error" accessibilityRole="alert" style={{ color: surface.mutedText }}>
          {lookup.message}
        </Text>
      );
    case 'entry':
      return (
        <>
          {lookup.isAiEntry && (
            <View style={{ flexDirection: 'row' }}>
              <StatusBadge label={t('lens.wordCard.aiSource')} />
            </View>
          )}
          <Senses senses={lookup.entry.senses ?? []} isTitled={hasContext} />
        </>
      );
    case 'not-found':
      if (hasContext) return null;
      return (
        <View testID="lens-word-card-not-found" style={{ gap: 12 }}>
          <Text style={{ fontSize: 15, color: surface.text }}>{t('lens.wordCard.notFound')}</Text>
          <SecondaryPressable
            testID="lens-word-card-ask-ai"
            size="lg"
            disabled={isAskingAi}
            onPress={() => void onAskAi()}
          >
            {t('lens.wordCard.askAi')}
          </SecondaryPressable>
          {isAskingAi && <Spinner />}
          <Text style={{ fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
            {t('lens.wordCard.askAiHint')}
          </Text>
        </View>
      );
  }
}

function Senses({ senses, isTitled }: { senses: DictionarySense[]; isTitled: boolean }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const look = { flexShrink: 1, fontSize: 16, lineHeight: 22, color: surface.text };
  if (senses.length === 0) {
    return (
      <Text testID="lens-word-card-translation" style={look}>
        {t('lens.wordCard.noDefinition')}
      </Text>
    );
  }
  return (
    <View testID="lens-word-card-senses" style={{ gap: 6 }}>
      {isTitled && <Label testID="lens-word-card-senses-label">{t('lens.wordCard.senses')}</Label>}
      {senses.map((sense, index) => (
        <View key={index} testID={`lens-word-card-sense-${index}`} style={{ flexDirection: 'row', gap: 10 }}>
          <Text style={{ fontSize: 16, lineHeight: 22, color: surface.mutedText }}>{index + 1}</Text>
          <Text style={look}>
            {pickBilingual(sense.translations, locale) || t('lens.wordCard.noDefinition')}
          </Text>
        </View>
      ))}
    </View>
  );
}

function Label({ children, testID }: { children: ReactNode; testID?: string }) {
  const { surface } = useAppTheme();
  return (
    <Text testID={testID} style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}>
      {children}
    </Text>
  );
}

function Status({ text, tone }: StatusNote) {
  const { surface } = useAppTheme();
  const colors = { success: surface.successText, error: surface.dangerText, muted: surface.mutedText };
  return (
    <Text
      testID="lens-word-card-status"
      accessibilityLiveRegion="polite"
      style={{ marginTop: 10, fontSize: 14, textAlign: 'center', color: colors[tone] }}
    >
      {text}
    </Text>
  );
}
