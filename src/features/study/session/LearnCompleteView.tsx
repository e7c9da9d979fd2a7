import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';

import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { studyLogger } from '@/services/telemetry';
import { useDailyWordUsage } from '@/stores/dailyWordUsage';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { StatusScaffold } from '@/ui/states/StatusScaffold';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { STATUS_TOP } from './statusViews';

interface LearnCompleteViewProps extends UnsavedNoticeProps {
  learnedCount: number;
  onLearnMore: () => void;
  onGoReview: () => void;
  onBackHome: () => void;
}

interface UnsavedNoticeProps {
  /** Learned, but not saved. */
  pendingCount: number;
  isRetryingPending: boolean;
  onRetryPending: () => void;
}

/** The end of a set of new words. */
export function LearnCompleteView(props: LearnCompleteViewProps) {
  const { learnedCount, pendingCount, onLearnMore, onGoReview, onBackHome } = props;
  const { t } = useTranslation('study');
  const isWide = useWideQuestion();
  const learnedToday = useLearnedToday(learnedCount);
  const unitOf = (count: number) => t('learn.complete.itemUnit', { count });
  return (
    <StatusScaffold
      testID="study-learn-complete"
      mark="tiko"
      title={t('learn.complete.title')}
      contentTop={STATUS_TOP}
      hero={
        <NumberHero
          titleLevel={2}
          testID="study-learn-figures"
          title={t('learn.complete.learnedStat')}
          primary={{ value: learnedCount, unit: unitOf(learnedCount) }}
          secondary={[
            {
              value: learnedToday ?? '—',
              unit: unitOf(learnedToday ?? 0),
              label: t('learn.complete.todayStat'),
            },
          ]}
        />
      }
      sheetTop={pendingCount > 0 ? <UnsavedNotice {...props} /> : undefined}
      primaryAction={
        <PrimaryButton tone="primary" testID="study-learn-more" onPress={onLearnMore}>
          {t('learn.complete.learnMore')}
        </PrimaryButton>
      }
      secondaryActions={
        <View style={{ flexDirection: isWide ? 'row' : 'column', gap: 12 }}>
          <SecondaryPressable size="lg" testID="study-go-review" onPress={onGoReview}>
            {t('learn.complete.goReview')}
          </SecondaryPressable>
          <PrimaryButton variant="ghost" fit={isWide} testID="study-back-home" onPress={onBackHome}>
            {t('session.backToHome')}
          </PrimaryButton>
        </View>
      }
    />
  );
}

/** null until known. */
function useLearnedToday(learnedCount: number): number | null {
  const { data, learnedToday, refresh } = useDailyWordUsage();
  const refreshLatest = useEffectEvent(refresh);
  useEffect(() => {
    refreshLatest().catch((error: unknown) =>
      studyLogger.warn('Daily usage refresh failed', { error: failureText(error) || 'Unknown' }),
    );
  }, [learnedCount]);
  return data && learnedToday;
}

function UnsavedNotice({ pendingCount, isRetryingPending, onRetryPending }: UnsavedNoticeProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return (
    <View testID="study-unsaved" style={{ gap: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <VelmarionIcon name="warning" size={20} color={surface.warningText} accessibilityLabel="" />
        <Text
          accessibilityRole="alert"
          style={{ flexShrink: 1, fontSize: 15, fontWeight: '600', color: surface.text }}
        >
          {t('learn.pending.title', { count: pendingCount })}
        </Text>
      </View>
      <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
        {t('learn.pending.description')}
      </Text>
      <SecondaryPressable testID="study-retry-saving" disabled={isRetryingPending} onPress={onRetryPending}>
        {isRetryingPending ? t('learn.pending.retrying') : t('learn.pending.retry')}
      </SecondaryPressable>
    </View>
  );
}
