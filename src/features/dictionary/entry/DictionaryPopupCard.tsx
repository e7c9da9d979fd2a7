import { useState } from 'react';
import { View } from 'react-native';

import { MetaChip } from '@/features/words/MetaChip';
import { SenseItem } from '@/features/words/SenseItem';
import type { DictionaryEntry } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useAudio } from '@/services/audio/useAudio';
import { useToast } from '@/stores/toastStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoundPlayButton } from '@/ui/buttons/RoundPlayButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { NoticeLine } from '@/ui/states/NoticeLine';
import { appCardStyle, borderRadius } from '@/ui/surfaces/appCardStyle';
import { Hairline } from '@/ui/surfaces/Hairline';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { trimThaiLine } from '@/ui/thai/trimThaiLine';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { NearMatches } from '../components/NearMatches';
import { NotFound } from '../components/NotFound';
import { openDictionaryLookupPage } from '../quickLookup';
import { useFailureMessage } from '../searchFailure';
import { DictionaryReportDialog } from './DictionaryReportDialog';
import { ReportButton } from './ReportButton';
import { type DictionaryReportTarget, reportTargetOf } from './reportTarget';
import { type PopupEntry, useWordPopup } from './useWordPopup';

interface DictionaryPopupCardProps {
  word: string;
  visible: boolean;
  onClose: () => void;
}

type WordPopup = ReturnType<typeof useWordPopup>;

/** Looks one Thai word up without leaving the screen. */
export function DictionaryPopupCard({ word, visible, onClose }: DictionaryPopupCardProps) {
  return visible ? <OpenPopup key={word} word={word} onClose={onClose} /> : null;
}

function OpenPopup({ word, onClose }: Omit<DictionaryPopupCardProps, 'visible'>) {
  const popup = useWordPopup(word);
  return (
    <SheetShell visible onRequestClose={onClose} testID="dictionary-popup-sheet">
      <SheetScroll
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        maxHeightShare={0.7}
        style={{ marginTop: -8 }}
      >
        <PopupContent popup={popup} />
      </SheetScroll>
      {popup.state.kind === 'entry' && <PopupFooter popup={popup} shown={popup.state} onClose={onClose} />}
    </SheetShell>
  );
}

function PopupContent({ popup }: { popup: WordPopup }) {
  const { t } = useTranslation(['dictionary', 'common']);
  const { surface, isDark } = useAppTheme();
  const { state, word } = popup;
  const failure = useFailureMessage(state.kind === 'failed' ? state.message : null);
  switch (state.kind) {
    case 'loading':
      return <LoadingSkeleton />;
    case 'failed':
      return (
        <View style={{ gap: 16 }}>
          <NoticeLine icon="error_outline">{failure ?? ''}</NoticeLine>
          <PrimaryButton tone="primary" onPress={popup.retry}>
            {t('common:retry')}
          </PrimaryButton>
        </View>
      );
    case 'entry':
      return <CompactEntry shown={state} />;
    case 'notFound':
      return (
        <NotFound buttonTestID="dictionary-popup-ai-search-button" onSearchWithAi={popup.searchWithAi} />
      );
    case 'suggestions':
      if (state.suggestions.length === 0) return null;
      return (
        <View style={{ gap: 16 }}>
          <View style={[appCardStyle(surface, isDark, 'default', borderRadius.md), { padding: 12 }]}>
            <NearMatches suggestions={state.suggestions} onSelect={popup.chooseSuggestion} />
          </View>
          <PrimaryButton
            tone="primary"
            icon="auto_awesome"
            testID="dictionary-popup-search-anyway-button"
            onPress={popup.searchWithAi}
          >
            {t('dictionary:suggest.searchAnyway', { word })}
          </PrimaryButton>
        </View>
      );
  }
}

/** The full page adds syllables, tones, word parts and origin. */
function CompactEntry({ shown: { entry, isAiResult } }: { shown: PopupEntry }) {
  const { t } = useTranslation('dictionary');
  // Needed only after a failure, so nobody waits for these texts.
  const study = useTranslation('study', { useSuspense: false });
  const toast = useToast();
  const sayPlayFailed = () => toast.show(study.t('learn.playFailed'), 'error');
  const synonyms = entry.metadata?.synonyms ?? [];
  return (
    <View style={{ gap: 16 }}>
      {isAiResult && (
        <View style={{ alignSelf: 'flex-start' }}>
          <StatusBadge label={t('aiResult.badge')} />
        </View>
      )}
      <HeadwordRow entry={entry} onPlayFailed={sayPlayFailed} />
      {(entry.senses ?? []).map((sense, index) => (
        <View key={sense.id ?? index} style={{ gap: 16 }}>
          <Hairline />
          <SenseItem sense={sense} index={index} word={entry.thai} onExamplePlayFailed={sayPlayFailed} />
        </View>
      ))}
      {synonyms.length > 0 && (
        <>
          <Hairline />
          <SimilarWords words={synonyms} />
        </>
      )}
    </View>
  );
}

function HeadwordRow({ entry, onPlayFailed }: { entry: DictionaryEntry; onPlayFailed: () => void }) {
  const { t } = useTranslation('dictionary');
  const { surface, isDark } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const { play, playingText } = useAudio();
  const [reported, setReported] = useState<DictionaryReportTarget | null>(null);
  const { thai, ipa } = entry;
  const { thaiMd, thaiSm } = displayTypography;
  const fit = useFitSingleLineFontSize(thai, thaiMd.fontSize, thaiSm.fontSize);
  const weight = isDark ? '500' : '600';
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 8 }}>
      <View onLayout={fit.onAvailableLayout} style={{ flex: 1, minWidth: 0 }}>
        <ThaiSingleLineMeasure
          text={thai}
          style={{ fontSize: thaiMd.fontSize, fontWeight: weight }}
          onLayout={fit.onNaturalLayout}
        />
        <ThaiRNText
          style={{
            ...trimThaiLine(fit.fontSize),
            marginLeft: -Math.round(fit.fontSize * 0.1),
            fontSize: fit.fontSize,
            fontWeight: weight,
            color: surface.text,
          }}
        >
          {thai}
        </ThaiRNText>
        <IpaText fontSize={15} color={surface.mutedText} textAlign="left">
          {ipa}
        </IpaText>
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 6 }}>
        <ReportButton
          testID="dictionary-popup-report-button"
          onPress={() => setReported(reportTargetOf(entry, locale))}
        />
        <RoundPlayButton
          accessibilityLabel={t('audio.playPronunciation')}
          isPlaying={playingText === thai}
          pauseIconSize={24}
          onPress={async () => {
            if (!(await play(thai))) onPlayFailed();
          }}
        />
      </View>
      <DictionaryReportDialog word={reported} onClose={() => setReported(null)} />
    </View>
  );
}

function SimilarWords({ words }: { words: string[] }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const [openWord, setOpenWord] = useState<string | null>(null);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
      <Text style={{ fontSize: 13, color: surface.mutedText }}>{t('detail.similar')}</Text>
      {words.map((word, index) => (
        <MetaChip key={index} accessibilityLabel={`lookup synonym ${word}`} onPress={() => setOpenWord(word)}>
          <ThaiRNText style={{ marginVertical: -3, fontSize: 15, fontWeight: '500', color: surface.text }}>
            {word}
          </ThaiRNText>
        </MetaChip>
      ))}
      {openWord !== null && <DictionaryPopupCard visible word={openWord} onClose={() => setOpenWord(null)} />}
    </View>
  );
}

interface PopupFooterProps {
  popup: WordPopup;
  shown: PopupEntry;
  onClose: () => void;
}

const FOOTER_CELL = { flexGrow: 1, flexShrink: 1, minWidth: 0 } as const;

function PopupFooter({ popup, shown, onClose }: PopupFooterProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { isSaving, toggleSaved, word } = popup;

  function openFullEntry(): void {
    onClose();
    openDictionaryLookupPage(word, { ai: shown.isAiResult });
  }

  return (
    <ToastAnchorView style={{ flexDirection: 'row', gap: 8, paddingTop: 16 }}>
      {shown.savable && (
        <View style={FOOTER_CELL}>
          {shown.isInWordBook ? (
            <SecondaryPressable
              size="lg"
              testID="dictionary-popup-save-button"
              disabled={isSaving}
              onPress={toggleSaved}
            >
              {isSaving ? t('save.saving') : t('save.removeFromVocab')}
            </SecondaryPressable>
          ) : (
            <PrimaryButton
              tone="primary"
              icon="add_circle"
              testID="dictionary-popup-save-button"
              accessibilityLabel={t('save.addToVocab')}
              loading={isSaving}
              onPress={toggleSaved}
            >
              {t('save.addToVocab')}
            </PrimaryButton>
          )}
        </View>
      )}
      <BareButton
        testID="dictionary-popup-open-dictionary-button"
        onPress={openFullEntry}
        style={({ pressed }) => [
          {
            flexGrow: 1,
            minHeight: 52,
            alignItems: 'center',
            justifyContent: 'center',
            paddingHorizontal: 12,
            borderRadius: borderRadius.button,
            backgroundColor: pressed ? surface.pressedBackground : surface.muted,
          },
        ]}
      >
        <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>
          {t('detail.fullEntry')}
        </Text>
      </BareButton>
    </ToastAnchorView>
  );
}

export function LoadingSkeleton() {
  const { surface } = useAppTheme();
  const bar = (width: number | `${number}%`, height: number, radius = 8) => (
    <View style={{ width, height, borderRadius: radius, backgroundColor: surface.muted }} />
  );
  return (
    <View style={{ gap: 24 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <View style={{ gap: 10 }}>
          {bar(140, 52)}
          {bar(80, 16)}
        </View>
        {bar(52, 52, 26)}
      </View>
      <View style={{ gap: 12 }}>
        {bar(160, 20)}
        {bar('100%', 16)}
        {bar('75%', 16)}
      </View>
    </View>
  );
}
