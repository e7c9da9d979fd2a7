import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { TodayModeBlock } from '@/features/study/landing/TodayModeBlock';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

const UNKNOWN = '—';
/** A line high, so that the numbers of both tiles stay level. */
const NO_CAPTION = '\u00a0';
const PILL_HEIGHT = 44;

interface TodayTilesProps {
  /** Words to review; null until known. */
  due: number | null;
  /** New words; null until known. */
  learnedToday: number | null;
}

/** The two ways to study words today. */
export function TodayTiles({ due, learnedToday }: TodayTilesProps) {
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      <ReviewTile due={due} />
      <LearnTile learnedToday={learnedToday} />
    </View>
  );
}

function ReviewTile({ due }: { due: number | null }) {
  const { t } = useTranslation(['dashboard', 'study']);
  const router = useRouter();
  const label = t('study:landing.review.title');
  const dueCaption = due === null ? '' : t('dashboard:today.review.dueCaption', { count: due });
  function texts() {
    if (due === null) return { caption: NO_CAPTION, state: t('dashboard:today.valueUnavailable') };
    const none = t('dashboard:today.review.empty');
    return due > 0 ? { caption: dueCaption, state: `${due} ${dueCaption}` } : { caption: none, state: none };
  }
  const { caption, state } = texts();
  const cta = t('dashboard:today.review.cta');
  return (
    <TodayModeBlock
      tonal="review"
      testID="dashboard-review-block"
      label={label}
      value={due ?? UNKNOWN}
      caption={caption}
      summaryLabel={`${label} ${state}`}
      footer={
        due ? (
          <PrimaryButton
            fit
            variant="tonal"
            testID="dashboard-review-pill"
            accessibilityLabel={`${cta} ${due} ${dueCaption}`}
            onPress={() => router.push('/study/session?mode=review')}
          >
            {cta}
          </PrimaryButton>
        ) : (
          <View style={{ height: PILL_HEIGHT }} />
        )
      }
    />
  );
}

function LearnTile({ learnedToday }: { learnedToday: number | null }) {
  const { t } = useTranslation(['dashboard', 'study']);
  const router = useRouter();
  const label = t('study:landing.learn.title');
  const cta = t('dashboard:today.learn.cta');
  const learned =
    learnedToday === null
      ? null
      : t('study:landing.learn.progress', { learned: learnedToday, count: learnedToday });
  return (
    <TodayModeBlock
      tonal="learn"
      testID="dashboard-learn-block"
      label={label}
      value={learnedToday ?? UNKNOWN}
      caption={t('dashboard:progress.newWordsLabel')}
      summaryLabel={`${label} ${learned ?? t('dashboard:today.valueUnavailable')}`}
      footer={
        <PrimaryButton
          fit
          tone="primary"
          shape="pill"
          testID="dashboard-learn-pill"
          accessibilityLabel={learned === null ? undefined : `${cta} ${learned}`}
          onPress={() => router.push('/study/session?mode=learn')}
        >
          {cta}
        </PrimaryButton>
      }
    />
  );
}
