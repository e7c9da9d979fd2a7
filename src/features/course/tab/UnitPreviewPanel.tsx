import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { Text as PlatformText, View } from 'react-native';

import { courseV3LevelRoute } from '@/features/courseContent/courseRoutes';
import { levelNumberOf } from '@/features/courseContent/levelTheme';
import type {
  CourseV3Level,
  CourseV3ProgressMap,
  CourseV3UnitSummary,
  LocaleV3,
} from '@/features/courseContent/types';
import { levelNameIn } from '@/features/courseContent/useContentLocale';
import { useTranslation } from '@/locales/i18n';
import { currentProps } from '@/platform/chosen/chosenProps';
import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayFonts';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { findCurrentUnit, unitProgressPercent } from '../progressRules';
import { useOpenCourseV3Unit, waitsForPrevious } from '../useOpenUnit';

const MAX_UNITS = 9;

/** The units around the current one; it stands second wherever the level goes on long enough. */
export function previewWindow<T>(units: readonly T[], currentIndex: number): T[] {
  const start = Math.max(0, Math.min(currentIndex - 1, units.length - MAX_UNITS));
  return units.slice(start, start + MAX_UNITS);
}

interface CourseV3UnitPreviewPanelProps {
  levels: CourseV3Level[];
  progress: CourseV3ProgressMap;
  locale: LocaleV3;
}

/** For wide windows: what lies around the learner's current unit. */
export function CourseV3UnitPreviewPanel({ levels, progress, locale }: CourseV3UnitPreviewPanelProps) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const router = useRouter();
  const openUnit = useOpenCourseV3Unit();
  const current = findCurrentUnit(levels, progress);
  if (!current) return null;

  const { level, unit: currentUnit } = current;
  const shown = previewWindow(level.units, level.units.indexOf(currentUnit));
  const openLevel = () => router.push(courseV3LevelRoute(level.id));
  return (
    <PageSheet testID="course-unit-preview">
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          paddingHorizontal: 16,
          paddingVertical: 8,
        }}
      >
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          style={{ flex: 1, fontSize: 15, fontWeight: '600', color: surface.text }}
        >
          {t('v3.unitPreview.title', { level: levelNumberOf(level.id), name: levelNameIn(level, locale) })}
        </Text>
        <PageButton
          testID="course-unit-preview-level"
          hitSlop={8}
          onPress={openLevel}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 2,
            paddingLeft: 12,
            paddingRight: 6,
            paddingVertical: 6,
            borderRadius: 999,
            backgroundColor: surface.muted,
          }}
        >
          <Text style={{ fontSize: 13, fontWeight: '500', color: surface.text }}>
            {t('v3.unitPreview.levelDetails')}
          </Text>
          <VelmarionIcon name="chevron_right" size={16} color={surface.mutedText} accessibilityLabel="" />
        </PageButton>
      </View>
      {shown.map((unit, index) => {
        const isCurrent = unit === currentUnit;
        const followsCurrent = shown[index - 1] === currentUnit;
        return (
          <Fragment key={unit.meta.id}>
            {index > 0 && !isCurrent && !followsCurrent && <GroupedRowDivider />}
            <UnitPreviewRow
              unit={unit}
              levelNumber={levelNumberOf(level.id)}
              locale={locale}
              isCurrent={isCurrent}
              isCompleted={unitProgressPercent(unit, progress[unit.meta.id]) >= 100}
              onPress={() => openUnit(unit)}
            />
          </Fragment>
        );
      })}
      <PageButton
        testID="course-unit-preview-all"
        onPress={openLevel}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 4,
          minHeight: 48,
          borderRadius: 16,
        }}
      >
        <ViewAllText units={level.units} />
        <VelmarionIcon name="chevron_right" size={16} color={surface.text} accessibilityLabel="" />
      </PageButton>
    </PageSheet>
  );
}

function ViewAllText({ units }: { units: CourseV3UnitSummary[] }) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const milestoneCount = units.filter(({ meta }) => meta.kind === 'milestone').length;
  const unitsText = t('v3.unitPreview.units', { count: units.length - milestoneCount });
  const text =
    milestoneCount > 0
      ? t('v3.unitPreview.viewAll', {
          units: unitsText,
          milestones: t('v3.unitPreview.milestones', { count: milestoneCount }),
        })
      : t('v3.unitPreview.viewAllUnits', { units: unitsText });
  return <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{text}</Text>;
}

interface UnitPreviewRowProps {
  unit: CourseV3UnitSummary;
  levelNumber: string;
  locale: LocaleV3;
  isCurrent: boolean;
  isCompleted: boolean;
  onPress: () => void;
}

export function UnitPreviewRow({
  unit,
  levelNumber,
  locale,
  isCurrent,
  isCompleted,
  onPress,
}: UnitPreviewRowProps) {
  const { surface } = useAppTheme();
  const { meta, access } = unit;
  const disabled = waitsForPrevious(unit);
  const isLocked = !access.canAccess;
  return (
    <PageButton
      testID={`course-unit-preview-row-${meta.id}`}
      {...currentProps(isCurrent)}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        FOCUS_RING_INSIDE,
        {
          minHeight: 56,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          paddingHorizontal: 16,
          paddingVertical: 10,
          borderRadius: 16,
          backgroundColor: isCurrent ? surface.muted : undefined,
          opacity: pressed ? 0.92 : 1,
        },
      ]}
    >
      <View style={{ width: 48 }}>
        {meta.kind === 'milestone' ? (
          <VelmarionIcon name="emoji_events" size={22} color={surface.mutedText} accessibilityLabel="" />
        ) : (
          <PlatformText
            maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
            style={{
              fontFamily: DISPLAY_FONT_FAMILY.regular,
              fontSize: 24,
              letterSpacing: -0.48,
              fontVariant: ['tabular-nums'],
              color: surface.mutedForeground,
            }}
          >
            {`${levelNumber}.${meta.order}`}
          </PlatformText>
        )}
      </View>
      <Text
        numberOfLines={1}
        style={{
          flex: 1,
          fontSize: 15,
          fontWeight: isCurrent ? '600' : '500',
          color: isLocked ? surface.mutedText : surface.text,
        }}
      >
        {meta.titles[locale]}
      </Text>
      <RowEnd isCurrent={isCurrent} isLocked={isLocked} isCompleted={isCompleted} />
    </PageButton>
  );
}

function RowEnd({
  isCurrent,
  isLocked,
  isCompleted,
}: {
  isCurrent: boolean;
  isLocked: boolean;
  isCompleted: boolean;
}) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  if (isCurrent) {
    return (
      <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
        {t('v3.unitPreview.continueHere')}
      </Text>
    );
  }
  if (isLocked) return <VelmarionIcon name="lock" size={18} color={surface.mutedText} />;
  return isCompleted ? <VelmarionIcon name="check" size={18} color={surface.primary} /> : null;
}
