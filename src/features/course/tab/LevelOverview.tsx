import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { type TextStyle, View } from 'react-native';

import { courseV3LevelRoute, courseV3UnitRoute } from '@/features/courseContent/courseRoutes';
import { getCourseV3LevelTheme, levelNumberOf } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3Level, CourseV3ProgressMap, LocaleV3 } from '@/features/courseContent/types';
import { levelDescriptionIn, levelNameIn } from '@/features/courseContent/useContentLocale';
import { PageButton } from '@/ui/buttons/PageButton';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { ON_ALPHA, type Tonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayFonts';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GroupedListRow, listRowStateStyle, RowStateIcon } from '../components/GroupedListRow';
import { LevelProgressBar, TonalLevelProgress } from '../components/LevelProgress';
import {
  SolidLevelCard,
  solidLevelCardEyebrowStyle,
  solidLevelCardTitleStyle,
} from '../components/SolidLevelCard';
import { type CurrentUnit, findCurrentUnit, levelProgressPercent } from '../progressRules';

/** Whoever hasn't learned anything here yet is welcomed. */
export function resolveCourseV3IntroKey(hasProgress: boolean): 'welcomeCard' | null {
  return hasProgress ? null : 'welcomeCard';
}

interface CourseV3LevelOverviewProps {
  levels: CourseV3Level[];
  progress: CourseV3ProgressMap;
  locale: LocaleV3;
}

/** The level that the learner is at as a card, all others as rows. */
export function CourseV3LevelOverview({ levels, progress, locale }: CourseV3LevelOverviewProps) {
  const current = findCurrentUnit(levels, progress);
  const others = levels.filter((level) => level !== current?.level);
  return (
    <View style={{ gap: 8 }}>
      {current && (
        <CurrentLevelCard
          current={current}
          percent={levelProgressPercent(current.level, progress)}
          locale={locale}
        />
      )}
      <View testID="course-v3-level-rows">
        {others.map((level, index) => (
          <Fragment key={level.id}>
            {index > 0 && <GroupedRowDivider />}
            <LevelRow level={level} percent={levelProgressPercent(level, progress)} locale={locale} />
          </Fragment>
        ))}
      </View>
    </View>
  );
}

interface CurrentLevelCardProps {
  current: CurrentUnit;
  percent: number;
  locale: LocaleV3;
}

export function CurrentLevelCard({ current: { level, unit }, percent, locale }: CurrentLevelCardProps) {
  const router = useRouter();
  return (
    <SolidLevelCard levelKey={level.id}>
      {(colors) => (
        <View style={{ gap: 16 }}>
          <PageButton
            testID={`course-v3-current-level-${level.id}`}
            onPress={() => router.push(courseV3LevelRoute(level.id))}
            style={({ pressed }) => ({ gap: 8, borderRadius: 16, opacity: pressed ? 0.92 : 1 })}
          >
            <Text numberOfLines={1} style={solidLevelCardEyebrowStyle(colors.on)}>
              {`Level ${levelNumberOf(level.id)}`}
            </Text>
            <Text numberOfLines={2} style={solidLevelCardTitleStyle(colors.on)}>
              {levelNameIn(level, locale)}
            </Text>
            <Text
              numberOfLines={2}
              style={{ fontSize: 14, lineHeight: 20, color: hexToRgba(colors.on, ON_ALPHA.secondary) }}
            >
              {levelDescriptionIn(level, locale)}
            </Text>
            <TonalLevelProgress progress={percent} percentTestID="course-v3-current-level-percent" />
          </PageButton>
          <NextUnit
            label={chromeV3(locale).nextUnit}
            title={unit.meta.titles[locale]}
            colors={colors}
            onPress={() => router.push(courseV3UnitRoute(unit.meta.id))}
          />
        </View>
      )}
    </SolidLevelCard>
  );
}

interface NextUnitProps {
  label: string;
  title: string;
  colors: Tonal;
  onPress: () => void;
}

function NextUnit({ label, title, colors: { on, container }, onPress }: NextUnitProps) {
  return (
    <PageButton
      testID="course-v3-next-unit"
      onPress={onPress}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        padding: 16,
        borderRadius: 16,
        backgroundColor: hexToRgba(on, ON_ALPHA.cell),
        opacity: pressed ? 0.92 : 1,
      })}
    >
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <Text numberOfLines={1} style={{ fontSize: 12, fontWeight: '600', color: hexToRgba(on, 0.82) }}>
          {label}
        </Text>
        <Text numberOfLines={2} style={{ fontSize: 16, fontWeight: '600', lineHeight: 22, color: on }}>
          {title}
        </Text>
      </View>
      <View
        style={{
          width: 48,
          height: 48,
          borderRadius: 24,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: on,
        }}
      >
        <SolidPlayIcon size={22} color={container} />
      </View>
    </PageButton>
  );
}

const FIGURES: TextStyle = {
  fontFamily: DISPLAY_FONT_FAMILY.medium,
  fontSize: 15,
  fontWeight: '500',
  fontVariant: ['tabular-nums'],
};

interface LevelRowProps {
  level: CourseV3Level;
  percent: number;
  locale: LocaleV3;
}

export function LevelRow({ level, percent, locale }: LevelRowProps) {
  const { surface, isDark } = useAppTheme();
  const router = useRouter();
  const { primary, accentText } = getCourseV3LevelTheme(level.id, isDark);
  const state = percent >= 100 ? 'completed' : 'default';
  const isInProgress = percent > 0 && percent < 100;
  const testID = `course-v3-level-${level.id}`;
  return (
    <GroupedListRow
      state={state}
      testID={testID}
      onPress={() => router.push(courseV3LevelRoute(level.id))}
      left={
        <View
          testID={`${testID}-dot`}
          style={{ width: 10, height: 10, borderRadius: 5, backgroundColor: primary }}
        />
      }
      right={
        isInProgress ? (
          <Text style={{ ...FIGURES, color: accentText }}>{`${percent}%`}</Text>
        ) : (
          <RowStateIcon state={state} />
        )
      }
    >
      <View style={{ gap: 8 }}>
        <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 8 }}>
          <Text style={{ ...FIGURES, minWidth: 20, color: surface.mutedForeground }}>
            {`L${levelNumberOf(level.id)}`}
          </Text>
          <Text
            numberOfLines={1}
            style={{
              flex: 1,
              fontSize: 18,
              fontWeight: '600',
              color: listRowStateStyle(state, surface).titleColor,
            }}
          >
            {levelNameIn(level, locale)}
          </Text>
        </View>
        {isInProgress && <LevelProgressBar progress={percent} color={primary} trackColor={surface.muted} />}
      </View>
    </GroupedListRow>
  );
}
