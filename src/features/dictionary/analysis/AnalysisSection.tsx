import type { ReactNode } from 'react';
import { Text as PlatformText, View } from 'react-native';

import type { AnalysisExample, DictionaryAnalysis } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { Hairline } from '@/ui/surfaces/Hairline';
import { PulsingView } from '@/ui/surfaces/PulsingView';
import { Text } from '@/ui/text/Text';
import { splitExample } from '@/ui/thai/splitExample';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ENTRY_MARGIN } from '../components/entryMargin';
import { RichHighlightedText, RichMarkdownText } from './RichText';

interface AnalysisSectionProps {
  /** Grows while it streams. */
  result: DictionaryAnalysis;
  isStreaming: boolean;
  currentWord?: string;
  /** What it means, in the user's language. */
  currentWordChinese?: string;
}

/** What AI has to say about a word, drawn while it is still being written. */
export function AnalysisSection(props: AnalysisSectionProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { isStreaming } = props;
  const blocks = useAnalysisBlocks(props);
  if (blocks.length === 0 && !isStreaming) return null;
  return (
    <View testID="dictionary-analysis" style={{ gap: 20, marginHorizontal: ENTRY_MARGIN }}>
      <Hairline />
      <View style={{ gap: 12 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={{ fontSize: 20, fontWeight: '600', color: surface.text }}
          >
            {t('grammar.aiDeepAnalysis')}
          </Text>
          <StatusBadge label="AI" />
        </View>
        {isStreaming && <AiStatePill />}
      </View>
      {blocks.map(({ title, content }, index) => (
        <View key={title} style={{ gap: 20 }}>
          {index > 0 && <Hairline />}
          <AnalysisBlock title={title} isLast={index === blocks.length - 1} isStreaming={isStreaming}>
            {content}
          </AnalysisBlock>
        </View>
      ))}
      {blocks.length === 0 && <Placeholder />}
    </View>
  );
}

interface Block {
  title: string;
  content: ReactNode;
}

/** The blocks that have something to show, always in this order. */
function useAnalysisBlocks({ result, currentWord, currentWordChinese }: AnalysisSectionProps): Block[] {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { usage, synonyms, culture, personalNote } = result;
  const examples = (usage?.examples ?? []).filter((example) => !!example?.thai);
  const related = (synonyms?.words ?? []).filter((word) => !!word);
  const wordsToHighlight = [currentWord, ...related.map((word) => word.thai)].filter(
    (word) => !!word,
  ) as string[];
  const blocks: Block[] = [];

  if (usage?.explanation || examples.length > 0) {
    blocks.push({
      title: t('grammar.usageTitle'),
      content: (
        <>
          <RichHighlightedText text={usage?.explanation} wordsToHighlight={wordsToHighlight} />
          {examples.length > 0 && (
            <View style={{ gap: 14 }}>
              {examples.map((example, index) => (
                <ExampleRow key={index} {...example} targetWord={currentWord} />
              ))}
            </View>
          )}
        </>
      ),
    });
  }
  if (synonyms?.explanation || related.length > 0) {
    blocks.push({
      title: t('grammar.synonymMastery'),
      content: (
        <>
          {!!currentWord && (
            <View style={{ flexDirection: 'row' }}>
              <WordChip current thai={currentWord} translation={currentWordChinese} />
            </View>
          )}
          {related.length > 0 && (
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
              {related.map((word, index) => (
                <WordChip key={index} {...word} />
              ))}
            </View>
          )}
          <RichHighlightedText text={synonyms?.explanation} wordsToHighlight={wordsToHighlight} />
        </>
      ),
    });
  }
  if (culture) {
    blocks.push({
      title: t('grammar.culturalHeart'),
      content: (
        <>
          <RichHighlightedText text={culture} wordsToHighlight={wordsToHighlight} />
          <Text style={{ fontSize: 13, lineHeight: 19, color: surface.mutedText }}>
            {t('grammar.cultureHint')}
          </Text>
        </>
      ),
    });
  }
  if (personalNote) {
    blocks.push({
      title: t('grammar.personalResponse'),
      content: <RichMarkdownText text={personalNote} wordsToHighlight={wordsToHighlight} />,
    });
  }
  return blocks;
}

interface AnalysisBlockProps {
  title: string;
  isLast: boolean;
  isStreaming: boolean;
  children: ReactNode;
}

export function AnalysisBlock({ title, isLast, isStreaming, children }: AnalysisBlockProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 12 }}>
      <Text style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}>{title}</Text>
      {children}
      {isLast && isStreaming && <StreamingCursor />}
    </View>
  );
}

export function StreamingCursor() {
  const { surface } = useAppTheme();
  return (
    <PulsingView
      dimmedTo={0.2}
      durationMs={500}
      style={{ width: 6, height: 16, borderRadius: 2, backgroundColor: surface.text }}
    />
  );
}

export function AiStatePill() {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        alignSelf: 'flex-start',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        paddingHorizontal: 12,
        paddingVertical: 6,
        borderRadius: 999,
        backgroundColor: surface.successBackground,
      }}
    >
      <PulsingView
        testID="analysis-pulse-dot"
        dimmedTo={0.3}
        durationMs={900}
        style={{ width: 6, height: 6, borderRadius: 3, backgroundColor: surface.text }}
      />
      <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
        {t('analysis.aiAnalyzing')}
      </Text>
      <Text style={{ fontSize: 12, color: surface.mutedText }}>{t('analysis.streamingHint')}</Text>
    </View>
  );
}

function Placeholder() {
  return (
    <View style={{ gap: 8 }}>
      <SkeletonBlock width="66%" height={20} />
      <SkeletonBlock width="50%" height={20} />
      <SkeletonBlock width="33%" height={20} />
    </View>
  );
}

interface ExampleRowProps extends AnalysisExample {
  targetWord?: string;
}

export function ExampleRow({ thai = '', translation, targetWord = '' }: ExampleRowProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { play, isPlaying } = useAudio();
  const [before, target, after] = splitExample(thai, targetWord) ?? [thai, '', ''];
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12 }}>
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <ThaiRNText
          style={{ marginLeft: -3, fontSize: 16, lineHeight: 25, fontWeight: '600', color: surface.text }}
        >
          {before}
          {target !== '' && <PlatformText style={{ textDecorationLine: 'underline' }}>{target}</PlatformText>}
          {after}
        </ThaiRNText>
        <Text style={{ fontSize: 13, lineHeight: 19, color: surface.mutedText }}>{translation}</Text>
      </View>
      <RoundButton
        accessibilityLabel={t('audio.playExample')}
        size={25}
        hitSlop={8}
        onPress={() => void play(thai)}
      >
        <VelmarionIcon
          name={isPlaying ? 'pause_circle' : 'play_circle'}
          size={22}
          color={surface.text}
          accessibilityLabel=""
        />
      </RoundButton>
    </View>
  );
}

interface WordChipProps extends AnalysisExample {
  /** The word that the analysis is about. */
  current?: boolean;
}

export function WordChip({ thai = '', translation, current = false }: WordChipProps) {
  const { surface } = useAppTheme();
  const { play, isPlaying } = useAudio();
  return (
    <BareButton
      onPress={() => void play(thai)}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        maxWidth: '100%',
        minHeight: 36,
        paddingHorizontal: 12,
        paddingVertical: 4,
        borderRadius: 999,
        borderWidth: 1,
        borderColor: current ? surface.text : 'transparent',
        backgroundColor: pressed ? surface.pressedBackground : surface.muted,
      })}
    >
      <VelmarionIcon
        name={isPlaying ? 'pause' : 'volume_up'}
        size={14}
        color={surface.mutedText}
        accessibilityLabel=""
      />
      <ThaiRNText
        style={{
          flexShrink: 0,
          marginVertical: -3,
          fontSize: 14,
          fontWeight: current ? '700' : '500',
          color: surface.text,
        }}
      >
        {thai}
      </ThaiRNText>
      <Text style={{ flexShrink: 1, fontSize: 12, color: surface.mutedText }}>{translation}</Text>
    </BareButton>
  );
}
