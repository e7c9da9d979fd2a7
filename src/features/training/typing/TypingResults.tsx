import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ROW_GAP, ROW_PADDING } from '@/ui/rows/rowStyles';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { TrainingResults } from '../session/TrainingResults';
import { accuracyOf } from '../session/trainingStats';
import { averageWpm } from './sentenceResults';
import type { TypingSentence, TypingSentenceResult } from './types';
import type { TypingPageProps } from './TypingTrainingScreen';

/** The end of a session, with each of its sentences. */
export function TypingResults({ state, actions }: TypingPageProps) {
  const { t } = useTranslation('training');
  const { stats, results, sentences, level } = state;
  const lines = [t('typingTraining.results.levelInfo', { level })];
  if (stats.maxStreak > 1) lines.push(t('stats.streakBanner', { count: stats.maxStreak }));
  return (
    <TrainingResults
      title={t('stats.completed')}
      description={lines.join('\n')}
      heroTitle={t('stats.accuracyLabel')}
      accuracy={accuracyOf(stats)}
      secondary={[
        { value: stats.correct, unit: `/ ${stats.total}`, label: t('ipaFillBlank.statsCorrect') },
        { value: averageWpm(results), label: t('typingTraining.results.avgWPM') },
        { value: Math.round(stats.totalTimeMs / 1000), unit: 's', label: t('stats.timeSpent') },
      ]}
      restartLabel={t('typingTraining.results.tryAgain')}
      restartIcon="replay"
      onRestart={() => void actions.start()}
      backLabel={t('common.backToSelection')}
      onBack={actions.backToSetup}
      contentTop={40}
      details={
        results.length > 0 && (
          <SheetSection title={t('typingTraining.results.reviewTitle')}>
            {results.map((result, index) => (
              <ReviewRow key={result.sentenceId} result={result} sentence={sentences[index]} />
            ))}
          </SheetSection>
        )
      }
    />
  );
}

interface ReviewRowProps {
  sentence: TypingSentence;
  result: TypingSentenceResult;
}

function ReviewRow({ sentence, result: { stats, isAllCorrect } }: ReviewRowProps) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        paddingVertical: 8,
        paddingHorizontal: ROW_PADDING,
      }}
    >
      <View style={{ flex: 1, minWidth: 0 }}>
        <ThaiRNText numberOfLines={1} style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>
          {sentence.thai}
        </ThaiRNText>
        <Text numberOfLines={1} style={{ fontSize: 13, color: surface.mutedText }}>
          {sentence.meaning}
        </Text>
      </View>
      <Text style={{ fontSize: 14, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
        {`${stats.accuracy}%`}
      </Text>
      <VelmarionIcon
        name={isAllCorrect ? 'check_circle' : 'cancel'}
        size={20}
        color={isAllCorrect ? surface.successText : surface.dangerText}
        accessibilityLabel=""
      />
    </View>
  );
}
