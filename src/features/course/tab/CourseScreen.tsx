import { RefreshControl, ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

import { levelNumberOf } from '@/features/courseContent/levelTheme';
import type { CourseV3Bootstrap } from '@/features/courseContent/types';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { BareButton } from '@/ui/buttons/BareButton';
import { TabSceneColumn } from '@/ui/header/TabSceneColumn';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { tabRootPaddingTop, useTabRootPaddingBottom } from '@/ui/layout/tabLayout';
import { useTabWideLayout, WideDashboardColumns, WideDashboardFrame } from '@/ui/layout/wideLayouts';
import { useHasBottomTabBar } from '@/ui/layout/windowTiers';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { ErrorState } from '@/ui/states/PageFlowState';
import { useFailureText } from '@/ui/states/useFailureText';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { findCurrentUnit, levelProgressPercent, summarizeCourseProgressV3 } from '../progressRules';
import { CourseSkeletonHero, CourseSkeletonSheet } from './CourseSkeletons';
import { CourseV3LevelOverview, resolveCourseV3IntroKey } from './LevelOverview';
import { CourseV3UnitPreviewPanel } from './UnitPreviewPanel';
import { useCoursePage } from './useCoursePage';

type EnabledCourse = Extract<CourseV3Bootstrap, { courseV3Enabled: true }>;

const HERO_SPACING: ViewStyle = { paddingHorizontal: 24, paddingBottom: 24 };

/** The course's tab: how far the learner is, and where to go on. */
export function CourseScreen() {
  return (
    <TabSceneColumn routeName="course">
      <CourseContent />
    </TabSceneColumn>
  );
}

export function CourseContent() {
  const page = useCoursePage();
  const { data, isLoading, refetch } = page;
  const error = useFailureText(page.errorInstance);
  const { surface } = useAppTheme();
  const { top } = useSafeAreaInsets();
  const locale = useContentLocale();
  const column = useColumnScrollStyles();
  const wideLayout = useTabWideLayout();
  const compact = useHasBottomTabBar();
  const paddingTop = tabRootPaddingTop(top);
  const paddingBottom = useTabRootPaddingBottom();

  if (data?.courseV3Enabled === false) {
    return <SwitchedOff paddingTop={paddingTop} fills={compact} onRetry={refetch} />;
  }

  const isSplit = wideLayout === 'split';
  // On phones the sheet reaches the end of the page, and the room for the tab bar lies inside it.
  const fill: ViewStyle | undefined = compact ? { flexGrow: 1 } : undefined;
  const sheetBottom = compact ? paddingBottom : undefined;
  const heroStyle = isSplit ? undefined : HERO_SPACING;
  const hero = isLoading ? (
    <CourseSkeletonHero style={heroStyle} />
  ) : (
    <CourseHero course={data} inRow={isSplit} style={heroStyle} />
  );
  const loadError = !data && error && <LoadError message={error} onRetry={refetch} />;
  const sheet = data && (
    <PageSheet testID="course-v3-sheet" style={[{ gap: 8, paddingBottom: sheetBottom }, fill]}>
      <WelcomeLine hasProgress={Object.keys(data.progress).length > 0} />
      <CourseV3LevelOverview levels={data.levels} progress={data.progress} locale={locale} />
    </PageSheet>
  );
  const sheetSkeleton = isLoading && <CourseSkeletonSheet paddingBottom={sheetBottom} style={fill} />;
  const preview = data && (
    <CourseV3UnitPreviewPanel levels={data.levels} progress={data.progress} locale={locale} />
  );

  const refreshControl = (
    <RefreshControl
      refreshing={page.refreshing}
      onRefresh={page.refresh}
      progressViewOffset={paddingTop}
      tintColor={surface.primaryAccent}
      colors={[surface.primaryAccent]}
    />
  );
  if (isSplit) {
    return (
      <WideDashboardFrame
        layout="split"
        testID="course-wide-column"
        gap={20}
        contentContainerStyle={{ paddingTop, paddingBottom }}
        refreshControl={refreshControl}
      >
        <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 24 }}>{hero}</View>
        <WideDashboardColumns
          layout="split"
          testID="course-wide"
          main={
            <>
              {loadError}
              {sheet}
              {sheetSkeleton}
            </>
          }
          secondary={preview}
        />
      </WideDashboardFrame>
    );
  }
  const isSheetAtEnd = compact && (data !== null || isLoading);
  return (
    <ScrollView
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        { flexGrow: 1, paddingTop, paddingBottom: isSheetAtEnd ? 0 : paddingBottom },
        column.contentContainerStyle,
      ]}
      refreshControl={refreshControl}
    >
      {hero}
      {loadError}
      {wideLayout && sheet ? (
        <WideDashboardColumns layout="single" testID="course-wide" main={sheet} secondary={preview} />
      ) : (
        sheet
      )}
      {sheetSkeleton}
    </ScrollView>
  );
}

interface CourseHeroProps {
  course: EnabledCourse | null;
  inRow: boolean;
  style?: StyleProp<ViewStyle>;
}

function CourseHero({ course, inRow, style }: CourseHeroProps) {
  const { t } = useTranslation(['nav', 'course']);
  const title = t('nav:course');
  if (!course) return <NumberHero testID="course-hero" title={title} style={style} />;

  const { levels, progress } = course;
  const units = levels.flatMap((level) => level.units.map(({ meta }) => meta));
  const { completedUnits, totalUnits } = summarizeCourseProgressV3(units, progress);
  const current = findCurrentUnit(levels, progress);
  return (
    <NumberHero
      testID="course-hero"
      title={title}
      primary={{ value: completedUnits, unit: t('course:v3.hero.unitsOfTotal', { total: totalUnits }) }}
      secondary={[
        {
          value: levels.filter((level) => levelProgressPercent(level, progress) >= 100).length,
          label: t('course:v3.hero.completedLevels'),
        },
        ...(current
          ? [{ value: `L${levelNumberOf(current.level.id)}`, label: t('course:v3.hero.currentLevel') }]
          : []),
      ]}
      secondaryRow={inRow}
      style={style}
    />
  );
}

function WelcomeLine({ hasProgress }: { hasProgress: boolean }) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const introKey = resolveCourseV3IntroKey(hasProgress);
  if (!introKey) return null;
  return (
    <Text
      testID="course-v3-welcome-line"
      style={{
        paddingHorizontal: 16,
        paddingVertical: 8,
        fontSize: 13,
        lineHeight: 18,
        color: surface.mutedText,
      }}
    >
      {t(`v3.${introKey}.description`)}
    </Text>
  );
}

function LoadError({ message, onRetry }: { message: string; onRetry: () => Promise<void> }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View accessibilityRole="alert" style={{ alignItems: 'center', gap: 8, padding: 24 }}>
      <Text style={{ textAlign: 'center', color: surface.mutedText }}>{message}</Text>
      <BareButton
        testID="course-v3-retry"
        hitSlop={8}
        onPress={() => void onRetry()}
        style={{ paddingHorizontal: 16, paddingVertical: 10, borderRadius: 12 }}
      >
        <Text style={{ fontWeight: '600', color: surface.primaryAccent }}>{t('retry')}</Text>
      </BareButton>
    </View>
  );
}

interface SwitchedOffProps {
  paddingTop: number;
  /** The sheet reaches the end of the page. */
  fills: boolean;
  onRetry: () => Promise<void>;
}

function SwitchedOff({ paddingTop, fills, onRetry }: SwitchedOffProps) {
  const { t } = useTranslation(['nav', 'course']);
  return (
    <View style={{ flex: 1, paddingTop }}>
      <NumberHero title={t('nav:course')} style={HERO_SPACING} />
      <PageSheet testID="course-v3-disabled-sheet" style={fills && { flexGrow: 1 }}>
        <ErrorState
          testID="course-v3-disabled"
          placement="sheet"
          title={t('course:v3.unavailable.title')}
          description={t('course:v3.unavailable.description')}
          onRetry={() => void onRetry()}
        />
      </PageSheet>
    </View>
  );
}
