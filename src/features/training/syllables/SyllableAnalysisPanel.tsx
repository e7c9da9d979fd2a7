import { Fragment, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

import {
  mapGraphemePositionsToOrthographicUnitPositions,
  splitThaiOrthographicUnits,
} from './orthographicUnits';
import { computeUserSilentIndicesPerSegment, silenceMistakes, spokenSilentIndices } from './silentLetters';
import { toneOptionOf } from './toneOptions';
import type { SyllableAnswerDetails, SyllableToneType } from './types';

interface SyllableAnalysisPanelProps {
  thaiWord: string;
  audioUrl?: string;
  /** The right syllables as they are written. */
  thaiSegments: string[];
  /** And as they are said. */
  pronunciationSegments?: string[];
  /** One a spoken syllable. */
  toneAnswers: SyllableToneType[];
  compact?: boolean;
  userAnswerDetails?: SyllableAnswerDetails;
  /** Puts the learner's answer above the right one. */
  showComparison?: boolean;
  /** In graphemes. */
  correctSilentPositions?: number[];
}

/** All in the one colour of the surface around it. */
export const syllablePalette = (on: string) => ({
  thai: on,
  tone: hexToRgba(on, 0.9),
  silent: hexToRgba(on, 0.45),
  plusSeparator: hexToRgba(on, 0.7),
  sectionLabel: hexToRgba(on, 0.8),
  rowDivider: hexToRgba(on, 0.2),
  playChipBg: hexToRgba(on, 0.12),
});

const useSyllablePalette = () => syllablePalette(useTonal().on);

/** Explains an answered word syllable by syllable. Stands in the feedback to the answer. */
export function SyllableAnalysisPanel(props: SyllableAnalysisPanelProps) {
  const { thaiWord, thaiSegments, pronunciationSegments = [], toneAnswers } = props;
  const { compact = false, userAnswerDetails, showComparison = false, correctSilentPositions = [] } = props;
  const { t } = useTranslation('training');
  const palette = useSyllablePalette();
  const gap = compact ? 8 : 12;

  const silentUnits = mapGraphemePositionsToOrthographicUnitPositions(thaiWord, correctSilentPositions);
  const syllables = pronunciationSegments.length > 0 ? pronunciationSegments : thaiSegments;
  const rightAnswer = (
    <SyllableSequence
      syllables={syllables}
      tones={toneAnswers}
      silent={spokenSilentIndices(thaiSegments, syllables, silentUnits)}
      compact={compact}
    />
  );
  if (!showComparison) {
    return (
      <View style={{ gap }}>
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <View style={{ flex: 1 }}>
            <SectionLabel>{t('syllablePanel.correctAnswer')}</SectionLabel>
          </View>
          <PlayChip {...props} />
        </View>
        {rightAnswer}
      </View>
    );
  }
  if (!userAnswerDetails || userAnswerDetails.userSegments.length === 0) return null;
  return (
    <View style={{ gap }}>
      <Block compact={compact}>
        <SectionLabel>{t('syllablePanel.yourAnswer')}</SectionLabel>
        <LearnersAnswer
          thaiWord={thaiWord}
          details={userAnswerDetails}
          silentUnits={silentUnits}
          compact={compact}
        />
      </Block>
      <View style={{ height: 1, backgroundColor: palette.rowDivider }} />
      <Block compact={compact}>
        <SectionLabel>{t('syllablePanel.correctAnswer')}</SectionLabel>
        {rightAnswer}
      </Block>
    </View>
  );
}

const Block = ({ compact, children }: { compact: boolean; children: ReactNode }) => (
  <View style={{ gap: compact ? 6 : 8 }}>{children}</View>
);

function SectionLabel({ children }: { children: string }) {
  const palette = useSyllablePalette();
  return <Text style={{ fontSize: 12, fontWeight: '600', color: palette.sectionLabel }}>{children}</Text>;
}

function PlayChip({ thaiWord, audioUrl }: SyllableAnalysisPanelProps) {
  const { t } = useTranslation('training');
  const palette = useSyllablePalette();
  const { play, playFromUrl, isPlaying } = useAudio();
  // What can't be played is logged there.
  const say = () => {
    (audioUrl ? playFromUrl(audioUrl, { text: thaiWord }) : play(thaiWord)).catch(() => {});
  };
  return (
    <BareButton
      testID="syllable-play"
      accessibilityLabel={t('common.playPronunciation')}
      disabled={isPlaying}
      hitSlop={8}
      onPress={say}
      style={{
        width: 28,
        height: 28,
        borderRadius: 14,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: palette.playChipBg,
        opacity: isPlaying ? 0.6 : 1,
      }}
    >
      <VelmarionIcon name="volume_up" size={14} color={palette.thai} accessibilityLabel="" />
    </BareButton>
  );
}

interface LearnersAnswerProps {
  thaiWord: string;
  details: SyllableAnswerDetails;
  silentUnits: number[];
  compact: boolean;
}

function LearnersAnswer({ thaiWord, details, silentUnits, compact }: LearnersAnswerProps) {
  const { t } = useTranslation('training');
  const { userSegments, userTones, userSilentPositions, userLinkingPositions } = details;
  const { heard, missed } = silenceMistakes(thaiWord, userSilentPositions, silentUnits);
  return (
    <>
      <SyllableSequence
        syllables={userSegments}
        tones={userTones}
        silent={computeUserSilentIndicesPerSegment(
          thaiWord,
          userSegments,
          userSilentPositions,
          userLinkingPositions,
        )}
        compact={compact}
      />
      {!!heard && <SilenceNote>{t('syllablePanel.silentNotSilent', { units: heard })}</SilenceNote>}
      {!!missed && <SilenceNote>{t('syllablePanel.silentMissed', { units: missed })}</SilenceNote>}
    </>
  );
}

function SilenceNote({ children }: { children: string }) {
  const palette = useSyllablePalette();
  return <ThaiRNText style={{ fontSize: 12, fontWeight: '600', color: palette.thai }}>{children}</ThaiRNText>;
}

interface SyllableSequenceProps {
  syllables: readonly string[];
  tones: readonly SyllableToneType[];
  /** By syllable. */
  silent: readonly number[][];
  compact: boolean;
}

function SyllableSequence({ syllables, tones, silent, compact }: SyllableSequenceProps) {
  const palette = useSyllablePalette();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={{ alignItems: 'center', gap: compact ? 6 : 8 }}
    >
      {syllables.map((segment, index) => (
        <Fragment key={index}>
          {index > 0 && (
            <Text style={{ fontSize: compact ? 13 : 16, fontWeight: '700', color: palette.plusSeparator }}>
              +
            </Text>
          )}
          <SyllableInlineToken
            segment={segment}
            tone={tones[index]}
            silentIndices={silent[index] ?? []}
            compact={compact}
          />
        </Fragment>
      ))}
    </ScrollView>
  );
}

/** A letter alone is said with a short ะ. */
export const formatSegmentForDisplay = (segment: string) =>
  /^(?![ฤฦ])[ก-ฮ]$/.test(segment) ? `${segment}ะ` : segment;

interface SyllableInlineTokenProps {
  segment: string;
  tone?: SyllableToneType;
  silentIndices: readonly number[];
  compact: boolean;
}

export function SyllableInlineToken({ segment, tone, silentIndices, compact }: SyllableInlineTokenProps) {
  const { t } = useTranslation('training');
  const palette = useSyllablePalette();
  const text = formatSegmentForDisplay(segment);
  const option = toneOptionOf(tone);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: compact ? 3 : 4 }}>
      <ThaiRNText style={{ fontSize: compact ? 16 : 17, fontWeight: '700', color: palette.thai }}>
        {silentIndices.length === 0
          ? text
          : splitThaiOrthographicUnits(text).map((unit, index) => (
              <Text
                key={index}
                style={{ color: silentIndices.includes(index) ? palette.silent : palette.thai }}
              >
                {unit}
              </Text>
            ))}
      </ThaiRNText>
      {option && (
        <Text style={{ fontSize: 12, fontWeight: '600', color: palette.tone }}>
          {`(${option.symbol}${t(`toneLabels.${option.key}`)})`}
        </Text>
      )}
    </View>
  );
}
