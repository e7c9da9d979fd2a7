import { useRef } from 'react';
import { View } from 'react-native';

import type { DictionaryEntry } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useAudio } from '@/services/audio/useAudio';
import { audioLogger, trackDictionaryAudioPlayed } from '@/services/telemetry';
import { RoundPlayButton } from '@/ui/buttons/RoundPlayButton';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { displayTypography } from '@/ui/text/displayTypography';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { SELECTABLE_THAI_MAX_FONT_SCALE, SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { trimThaiLine } from '@/ui/thai/trimThaiLine';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ENTRY_MARGIN } from '../components/entryMargin';
import { filterValidThaiSyllableSegments } from '../entryRules';
import { ReportButton } from './ReportButton';
import { type DictionaryReportTarget, reportTargetOf } from './reportTarget';
import { SaveChip, type SaveControl } from './SaveChip';
import { SyllableToneBreakdown } from './SyllableToneBreakdown';

export interface DictionaryEntryProps {
  result: DictionaryEntry;
  isAiResult: boolean;
  /** Absent for words that can't be saved. */
  save?: SaveControl;
  onReport: (target: DictionaryReportTarget) => void;
  /** "lg" is for larger layouts, which leave the headword less room of its own. */
  size?: 'md' | 'lg';
}

const SIZES = {
  md: { word: displayTypography.thaiXl.fontSize, ipa: 15, ipaOffset: -6 },
  lg: { word: displayTypography.thaiLg.fontSize, ipa: 17, ipaOffset: -4 },
};

/** What reaches so far below the line that the reading would touch it. */
const REACHES_LOW = /[ญ-ฐ]|[\u0e38-\u0e3a]/;

/** The headword with how it sounds. */
export function DictionaryEntryHeader({
  result,
  isAiResult,
  save,
  onReport,
  size = 'md',
}: DictionaryEntryProps) {
  const { t } = useTranslation('dictionary');
  const locale = useLocaleStore((state) => state.locale);
  const { play, playFromUrl, playingText } = useAudio();
  const { thai, audioUrl, toneBreakdown } = result;

  function playWord(): void {
    trackDictionaryAudioPlayed(thai);
    audioLogger.info('DictionaryEntryCard play', { word: thai.slice(0, 20), audioUrl: audioUrl || null });
    void (audioUrl ? playFromUrl(audioUrl, { text: thai }) : play(thai));
  }

  return (
    <View testID="dictionary-entry-header" style={{ marginHorizontal: ENTRY_MARGIN, gap: 12 }}>
      {isAiResult && (
        <View style={{ alignSelf: 'flex-start' }}>
          <StatusBadge label={t('aiResult.badge')} />
        </View>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Headword entry={result} size={size} />
        <ReportButton
          testID="dictionary-report-button"
          onPress={() => onReport(reportTargetOf(result, locale))}
        />
        <RoundPlayButton
          testID="play-word-button"
          accessibilityLabel="play word"
          isPlaying={playingText === thai}
          onPress={playWord}
        />
      </View>
      <SyllableRow entry={result} save={save} />
      {!!toneBreakdown?.length && <SyllableToneBreakdown key={thai} breakdown={toneBreakdown} />}
    </View>
  );
}

function Headword({ entry: { thai, ipa }, size }: { entry: DictionaryEntry; size: 'md' | 'lg' }) {
  const { surface, isDark } = useAppTheme();
  const look = SIZES[size];
  const fit = useFitSingleLineFontSize(thai, look.word, displayTypography.thaiSm.fontSize);
  const column = useRef<View>(null);
  useContentFocus(column, thai);
  return (
    <View
      ref={column}
      testID="dictionary-entry-thai-column"
      onLayout={fit.onAvailableLayout}
      style={{ flex: 1, minWidth: 0 }}
    >
      <ThaiSingleLineMeasure
        testID="dictionary-entry-thai-measure"
        text={thai}
        style={{ fontSize: look.word, fontWeight: isDark ? '500' : '600' }}
        maxFontSizeMultiplier={SELECTABLE_THAI_MAX_FONT_SCALE}
        onLayout={fit.onNaturalLayout}
      />
      <SelectableThaiText
        testID="dictionary-entry-thai-word"
        text={thai}
        fontSize={fit.fontSize}
        weight={isDark ? 'medium' : 'semibold'}
        color={surface.text}
        numberOfLines={0}
        style={trimThaiLine(fit.fontSize)}
      />
      <IpaText
        testID="dictionary-entry-ipa"
        fontSize={look.ipa}
        color={surface.mutedText}
        textAlign="left"
        style={{ marginTop: REACHES_LOW.test(thai) ? 2 : look.ipaOffset }}
      >
        {ipa}
      </IpaText>
    </View>
  );
}

function SyllableRow({ entry, save }: { entry: DictionaryEntry; save?: SaveControl }) {
  const { surface } = useAppTheme();
  const syllables = entry.toneBreakdown?.length ? [] : filterValidThaiSyllableSegments(entry.syllables ?? []);
  const chips = syllables.length > 1 ? syllables : [];
  if (chips.length === 0 && !save) return null;
  return (
    <View
      testID="dictionary-entry-ipa-row"
      style={{ flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 12 }}
    >
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, gap: 6 }}>
        {chips.map((syllable, index) => (
          <View
            key={index}
            style={{
              minHeight: 32,
              justifyContent: 'center',
              paddingHorizontal: 10,
              borderRadius: 999,
              borderWidth: 1,
              borderColor: surface.border,
              backgroundColor: surface.cardBackground,
            }}
          >
            <ThaiRNText style={{ fontSize: 15, fontWeight: '500', color: surface.text }}>
              {syllable}
            </ThaiRNText>
          </View>
        ))}
      </View>
      {save && <SaveChip {...save} />}
    </View>
  );
}
