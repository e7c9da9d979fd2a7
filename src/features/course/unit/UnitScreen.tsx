import { useLocalSearchParams } from 'expo-router';
import { RefreshControl, ScrollView, View } from 'react-native';

import {
  courseV3LevelIdOfUnit,
  courseV3LevelUnitRoute,
  isCourseV3LevelRoute,
} from '@/features/courseContent/courseRoutes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useCollapseIntoHostOnSplit } from '@/shell/chrome/splitHooks';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { goBackOr } from '@/shell/routing/goBackOr';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { LessonLockedView } from './LessonLockedView';
import { UnitDetailBody } from './UnitDetailBody';
import { courseV3UnitContinue, type CourseV3UnitDetail, useCourseV3UnitDetail } from './useUnitDetail';

export function CourseV3UnitScreen() {
  const { unitId = '' } = useLocalSearchParams<{ unitId?: string }>();
  const { t } = useTranslation('common');
  const detail = useCourseV3UnitDetail(unitId);
  const levelId = courseV3LevelIdOfUnit(unitId);
  // Where there is room, the level's page shows the unit beside its list.
  useCollapseIntoHostOnSplit(
    (below) => levelId !== undefined && isCourseV3LevelRoute(below, levelId),
    levelId && courseV3LevelUnitRoute(levelId, unitId),
  );

  if (detail.data?.unitId === unitId) return <ShownUnit {...detail} data={detail.data} unitId={unitId} />;
  if (detail.requiresPrevious) return <LockedUnit />;
  return (
    <View style={{ flex: 1 }}>
      <SubpageTopBar mode="detail" title="" />
      {detail.isLoading ? (
        <LoadingState />
      ) : (
        <ErrorState
          testID="course-v3-unit-error"
          title={t('error')}
          description={detail.error ?? undefined}
          onRetry={() => void detail.refetch()}
        />
      )}
    </View>
  );
}

function LockedUnit() {
  const texts = chromeV3(useContentLocale());
  return (
    <LessonLockedView
      testID="course-v3-unit-locked"
      title={texts.unitLockedTitle}
      body={texts.previousUnitRequiredBody}
      backLabel={texts.backToCourseList}
      onBack={() => goBackOr('/course')}
    />
  );
}

interface ShownUnitProps {
  data: CourseV3UnitDetail;
  unitId: string;
  isLoading: boolean;
  refetch: () => Promise<void>;
}

function ShownUnit({ data, unitId, isLoading, refetch }: ShownUnitProps) {
  const { surface } = useAppTheme();
  const locale = useContentLocale();
  const column = useColumnScrollStyles();
  const scroll = useSubpageScroll();
  return (
    <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <SubpageTopBar
        mode="list"
        contentHero
        title={data.unit.unit.titles[locale]}
        titleVisible={scroll.titleVisible}
        scrolled={scroll.scrolled}
      />
      <ScrollView
        testID="course-v3-unit-screen"
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[{ flexGrow: 1, gap: 16, paddingTop: 8 }, column.contentContainerStyle]}
        onScroll={scroll.onScroll}
        scrollEventThrottle={16}
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={() => void refetch()} />}
      >
        <UnitDetailBody data={data} unitId={unitId} onTitleLayout={scroll.onTitleLayout} />
      </ScrollView>
      <ContinueFooter data={data} unitId={unitId} />
    </View>
  );
}

function ContinueFooter({ data, unitId }: Pick<ShownUnitProps, 'data' | 'unitId'>) {
  const { surface, isDark } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  const texts = chromeV3(useContentLocale());
  const { currentSubLessonOrder: order, openSubLesson } = courseV3UnitContinue(data, unitId);
  if (order === undefined) return null;
  return (
    <View
      testID="course-v3-unit-footer"
      style={{
        paddingHorizontal: 16,
        paddingTop: 12,
        paddingBottom: Math.max(16, bottom + 8),
        backgroundColor: surface.cardBackground,
      }}
    >
      <ContinueButton
        testID="course-v3-unit-continue"
        levelTheme={getCourseV3LevelTheme(data.unit.unit.level, isDark)}
        onPress={() => openSubLesson(order)}
      >
        {texts.continueSubLesson(order)}
      </ContinueButton>
    </View>
  );
}
