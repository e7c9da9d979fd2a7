import { type Href, useRouter } from 'expo-router';
import { View } from 'react-native';

import { LevelProgressBar } from '@/features/course/components/LevelProgress';
import {
  SOLID_LEVEL_CARD_PADDING,
  SolidLevelCard,
  solidLevelCardEyebrowStyle,
  solidLevelCardTitleStyle,
} from '@/features/course/components/SolidLevelCard';
import { courseV3UnitRoute } from '@/features/courseContent/courseRoutes';
import { LEVEL_CONFIGS } from '@/features/courseContent/levels';
import { toHant } from '@/locales/hant/loader';
import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale, useLocaleStore } from '@/locales/localeStore';
import type { DashboardData } from '@/stores/dashboard';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { ErrorState } from '@/ui/states/PageFlowState';
import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { localizedField } from '../localizedTexts';
import { computeMission, type DashboardMission, levelNumber, missionHeroLevelKey } from './mission';

interface MissionCardProps {
  data: DashboardData | null;
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  /** In one row. */
  wide: boolean;
}

/** Room for the tallest usual mission, so that what stands below keeps its place. */
const HEIGHT = { compact: 214, wide: 156 };

/** What to do today, and the button that begins it. */
export function MissionCard({ data, isLoading, hasFailed, onRetry, wide }: MissionCardProps) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const minHeight = HEIGHT[wide ? 'wide' : 'compact'];
  const content = () => {
    if (hasFailed) {
      return (
        <View style={{ minHeight, backgroundColor: surface.elevatedBackground }}>
          <ErrorState placement="sheet" testID="dashboard-error" title={t('error')} onRetry={onRetry} />
        </View>
      );
    }
    return isLoading ? <MissionSkeleton minHeight={minHeight} /> : <Hero data={data} wide={wide} />;
  };
  return <View style={{ borderRadius: borderRadius.card, overflow: 'hidden' }}>{content()}</View>;
}

function MissionSkeleton({ minHeight }: { minHeight: number }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{ minHeight, padding: SOLID_LEVEL_CARD_PADDING, backgroundColor: surface.elevatedBackground }}
    >
      <Skeleton testID="dashboard-mission-loading" style={{ gap: 10 }}>
        <SkeletonBlock width="40%" height={12} />
        <SkeletonBlock width="70%" height={28} />
        <SkeletonBlock height={4} />
        <SkeletonBlock width={140} height={34} />
      </Skeleton>
    </View>
  );
}

interface MissionTexts {
  title: string;
  subtitle?: string;
  cta: string;
  testID: string;
  href: Href;
}

function useMissionTexts(mission: DashboardMission): MissionTexts {
  const { t } = useTranslation('dashboard');
  const locale = useLocaleStore((state) => state.locale);
  switch (mission.type) {
    case 'new_user':
      return {
        title: t('mission.newUser'),
        subtitle: t('mission.newUserDesc'),
        cta: t('mission.startFirstLesson'),
        testID: 'dashboard-mission-start-course',
        href: '/(tabs)/course',
      };
    case 'completed_today':
      return {
        title: t('mission.doneToday'),
        subtitle: t('mission.completedTodayDesc', { count: mission.wordsLearned }),
        cta: t('mission.learnOneMore'),
        testID: 'dashboard-mission-practice-more',
        href: '/study/session?mode=learn',
      };
    case 'course_in_progress':
      return {
        title: localizedField(mission.unit.title, mission.unit.titleEn, locale),
        cta: t('mission.continueLearning'),
        testID: 'dashboard-mission-continue',
        href: courseV3UnitRoute(mission.unit.unitId) as Href,
      };
  }
}

/** The app's own table of levels is in Simplified Chinese. */
function useLevelName(levelKey: string): string {
  const locale = useLocaleStore((state) => state.locale);
  const isTraditional = useDisplayLocale() === 'zh-Hant';
  const { name, nameEn } = LEVEL_CONFIGS[levelKey];
  const shown = localizedField(name, nameEn, locale);
  return isTraditional ? toHant(shown) : shown;
}

function Hero({ data, wide }: { data: DashboardData | null; wide: boolean }) {
  const progress = data?.courseV3Progress ?? null;
  const mission: DashboardMission = data ? computeMission(data, progress) : { type: 'new_user' };
  const levelKey = missionHeroLevelKey(progress);
  return (
    <SolidLevelCard levelKey={levelKey}>
      {() => <HeroContent mission={mission} levelKey={levelKey} wide={wide} />}
    </SolidLevelCard>
  );
}

interface HeroContentProps {
  mission: DashboardMission;
  levelKey: string;
  wide: boolean;
}

function HeroContent({ mission, levelKey, wide }: HeroContentProps) {
  const router = useRouter();
  const texts = useMissionTexts(mission);
  const progress = mission.type === 'course_in_progress' ? mission.progress : null;
  const minHeight = HEIGHT[wide ? 'wide' : 'compact'] - 2 * SOLID_LEVEL_CARD_PADDING;
  const title = <TitleGroup {...texts} levelKey={levelKey} />;
  const button = (
    <PrimaryButton
      fit
      variant="tonal"
      shape={!wide && progress !== null ? 'compact' : undefined}
      testID={texts.testID}
      onPress={() => router.push(texts.href)}
    >
      {texts.cta}
    </PrimaryButton>
  );
  if (wide) {
    return (
      <View
        testID="dashboard-mission-hero-row"
        style={{ minHeight, flexDirection: 'row', alignItems: 'center', gap: 24 }}
      >
        <View style={{ flex: 1, minWidth: 0, gap: 16 }}>
          {title}
          {progress !== null && <ProgressBar progress={progress} />}
        </View>
        {progress !== null && <Percent progress={progress} />}
        {button}
      </View>
    );
  }
  if (progress === null) {
    return (
      <View style={{ minHeight, justifyContent: 'space-between', gap: 16 }}>
        {title}
        <View style={{ alignItems: 'flex-end' }}>{button}</View>
      </View>
    );
  }
  return (
    <View style={{ minHeight, justifyContent: 'space-between', gap: 12 }}>
      {title}
      <View style={{ gap: 12 }}>
        <View
          testID="dashboard-mission-progress-row"
          style={{
            flexDirection: 'row',
            alignItems: 'flex-end',
            justifyContent: 'space-between',
            gap: 12,
          }}
        >
          <Percent progress={progress} />
          {button}
        </View>
        <ProgressBar progress={progress} />
      </View>
    </View>
  );
}

function TitleGroup({ title, subtitle, levelKey }: MissionTexts & { levelKey: string }) {
  const { on } = useTonal();
  const levelName = useLevelName(levelKey);
  return (
    <View style={{ gap: 6 }}>
      <Text style={solidLevelCardEyebrowStyle(on)}>{`Level ${levelNumber(levelKey)} · ${levelName}`}</Text>
      <Text accessibilityRole="header" aria-level={3} numberOfLines={2} style={solidLevelCardTitleStyle(on)}>
        {title}
      </Text>
      {!!subtitle && (
        <Text style={{ fontSize: 14, lineHeight: 20, color: hexToRgba(on, 0.88) }}>{subtitle}</Text>
      )}
    </View>
  );
}

function Percent({ progress }: { progress: number }) {
  const { t } = useTranslation('dashboard');
  const { on } = useTonal();
  return (
    <View accessible accessibilityLabel={t('mission.courseProgress', { percent: progress })}>
      <DisplayNumber value={progress} size="md" percent color={on} />
      <Text style={{ fontSize: 12, color: hexToRgba(on, ON_ALPHA.secondary) }}>
        {t('mission.courseProgressLabel')}
      </Text>
    </View>
  );
}

function ProgressBar({ progress }: { progress: number }) {
  const { on } = useTonal();
  return <LevelProgressBar progress={progress} color={on} trackColor={hexToRgba(on, ON_ALPHA.track)} />;
}
