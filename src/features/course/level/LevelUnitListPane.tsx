import { Fragment, type RefObject } from 'react';
import { RefreshControl, ScrollView, type ScrollViewProps, View, type ViewProps } from 'react-native';

import { getCourseV3LevelTheme, levelNumberOf } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type {
  CourseV3Level,
  CourseV3ProgressMap,
  CourseV3UnitSummary,
  LocaleV3,
} from '@/features/courseContent/types';
import { levelDescriptionIn } from '@/features/courseContent/useContentLocale';
import { useTranslation } from '@/locales/i18n';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { ON_ALPHA } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ListRowState } from '../components/GroupedListRow';
import { TonalLevelProgress } from '../components/LevelProgress';
import { SolidLevelCard, solidLevelCardTitleStyle } from '../components/SolidLevelCard';
import {
  findCurrentUnitInLevel,
  levelProgressPercent,
  levelUnitCounts,
  levelWordCount,
  parseProgressState,
  subLessonProgressV3,
} from '../progressRules';
import { useOpenCourseV3Unit } from '../useOpenUnit';
import { type RegisterRow, RevealingList } from './RevealingList';
import { UnitRow } from './UnitRow';

interface LevelUnitListPaneProps {
  levelId: string;
  level: CourseV3Level;
  progressMap: CourseV3ProgressMap;
  locale: LocaleV3;
  levelTitle: string;
  /** The list stands beside the chosen unit. */
  split: boolean;
  selectedUnitId: string | null;
  /** For the split window; else a press opens the unit's page. */
  onSelect: (unitId: string) => void;
  refreshing: boolean;
  onRefresh: () => void;
  onScroll?: ScrollViewProps['onScroll'];
  onTitleLayout?: ViewProps['onLayout'];
  revealOnFocusRef?: RefObject<(() => void) | null>;
  restoreScroll?: boolean;
}

/** A level's card and its units. */
export function LevelUnitListPane(props: LevelUnitListPaneProps) {
  const { levelId, split, selectedUnitId, refreshing, onRefresh, onScroll } = props;
  const column = useColumnScrollStyles();
  const refreshControl = <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />;
  if (split) {
    return (
      <RevealingList
        levelId={levelId}
        selectedUnitId={selectedUnitId}
        restoreScroll={props.restoreScroll ?? false}
        revealOnFocusRef={props.revealOnFocusRef}
        onScroll={onScroll}
        refreshControl={refreshControl}
      >
        {(registerRow) => <LevelContent {...props} registerRow={registerRow} />}
      </RevealingList>
    );
  }
  return (
    <ScrollView
      testID="course-v3-level-screen"
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[{ flexGrow: 1, gap: 16, paddingTop: 8 }, column.contentContainerStyle]}
      onScroll={onScroll}
      scrollEventThrottle={16}
      refreshControl={refreshControl}
    >
      <LevelContent {...props} />
    </ScrollView>
  );
}

function LevelContent(props: LevelUnitListPaneProps & { registerRow?: RegisterRow }) {
  const { level, locale, split, onTitleLayout } = props;
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  return (
    <>
      <View onLayout={onTitleLayout} style={{ paddingHorizontal: split ? 0 : 16 }}>
        <LevelCard {...props} />
      </View>
      <PageSheet style={{ flexGrow: 1 }}>
        <View
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
            paddingHorizontal: 16,
            paddingVertical: 10,
          }}
        >
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={{ fontSize: 15, fontWeight: '600', color: surface.text }}
          >
            {t('header.units')}
          </Text>
          <View
            style={{
              paddingHorizontal: 10,
              paddingVertical: 4,
              borderRadius: 999,
              backgroundColor: surface.muted,
            }}
          >
            <Text style={{ fontSize: 12, fontWeight: '500', color: surface.mutedText }}>
              {chromeV3(locale).levelListWords(levelWordCount(level))}
            </Text>
          </View>
        </View>
        <UnitRows {...props} />
        <View
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'center',
            gap: 6,
            paddingVertical: 20,
          }}
        >
          <VelmarionIcon name="flag" size={16} color={surface.mutedForeground} accessibilityLabel="" />
          <Text
            style={{
              fontSize: 12,
              fontWeight: '600',
              letterSpacing: 0.6,
              textTransform: 'uppercase',
              color: surface.mutedForeground,
            }}
          >
            {t('unitTimeline.endOfLevel', { level: levelNumberOf(level.id) })}
          </Text>
        </View>
      </PageSheet>
    </>
  );
}

function LevelCard({ levelId, level, progressMap, locale, levelTitle }: LevelUnitListPaneProps) {
  const { completed, total } = levelUnitCounts(level, progressMap);
  const description = levelDescriptionIn(level, locale);
  return (
    <SolidLevelCard levelKey={levelId}>
      {({ on }) => (
        <View style={{ gap: 12 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
            <View
              style={{
                paddingHorizontal: 10,
                paddingVertical: 4,
                borderRadius: 999,
                backgroundColor: hexToRgba(on, ON_ALPHA.chip),
              }}
            >
              <Text style={{ fontSize: 13, fontWeight: '600', color: on }}>
                {`L${levelNumberOf(levelId)}`}
              </Text>
            </View>
            <Text style={{ fontSize: 13, color: hexToRgba(on, ON_ALPHA.secondary) }}>
              {chromeV3(locale).courseUnitsProgress(completed, total)}
            </Text>
          </View>
          <View style={{ gap: 4 }}>
            <Text accessibilityRole="header" numberOfLines={2} style={solidLevelCardTitleStyle(on)}>
              {levelTitle}
            </Text>
            {description !== '' && (
              <Text style={{ fontSize: 14, lineHeight: 20, color: hexToRgba(on, ON_ALPHA.secondary) }}>
                {description}
              </Text>
            )}
          </View>
          <TonalLevelProgress
            progress={levelProgressPercent(level, progressMap)}
            percentTestID="course-v3-level-percent"
          />
        </View>
      )}
    </SolidLevelCard>
  );
}

function UnitRows({
  level,
  progressMap,
  locale,
  split,
  selectedUnitId,
  onSelect,
  registerRow,
}: LevelUnitListPaneProps & { registerRow?: RegisterRow }) {
  const { isDark } = useAppTheme();
  const openUnit = useOpenCourseV3Unit(split ? ({ meta }) => onSelect(meta.id) : undefined);
  const levelTheme = getCourseV3LevelTheme(level.id, isDark);
  const current = findCurrentUnitInLevel(level, progressMap);
  const highlightedId = split ? selectedUnitId : current?.meta.id;
  const isHighlighted = (unit: CourseV3UnitSummary | undefined) => unit?.meta.id === highlightedId;
  return (
    <View testID="course-v3-grouped-list-card">
      {level.units.map((unit, index) => {
        const { id, subLessons } = unit.meta;
        const done = subLessonProgressV3(subLessons, parseProgressState(progressMap[id]));
        const needsDivider = index > 0 && !isHighlighted(unit) && !isHighlighted(level.units[index - 1]);
        return (
          <Fragment key={id}>
            {needsDivider && <GroupedRowDivider />}
            <UnitRow
              unit={unit}
              locale={locale}
              state={unitRowState(unit, unit === current, done.progressPercent)}
              percent={done.progressPercent}
              doneSubLessons={done.completedCount}
              levelNumber={levelNumberOf(level.id)}
              numberWidth={level.units.length > 9 ? 60 : 42}
              levelTheme={levelTheme}
              onPress={() => openUnit(unit)}
              selected={split ? id === selectedUnitId : undefined}
              rowRef={registerRow?.(id)}
            />
          </Fragment>
        );
      })}
    </View>
  );
}

function unitRowState(
  { meta, access }: CourseV3UnitSummary,
  isCurrent: boolean,
  percent: number,
): ListRowState {
  if (isCurrent) return 'current';
  if (!access.canAccess) return 'locked';
  if (meta.kind === 'milestone') return 'milestone';
  return percent >= 100 ? 'completed' : 'default';
}
