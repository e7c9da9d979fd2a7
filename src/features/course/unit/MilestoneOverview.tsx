import { Fragment } from 'react';
import { View } from 'react-native';

import { levelNumberOf } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3Bootstrap, CourseV3UnitSummary, LocaleV3 } from '@/features/courseContent/types';
import { useTranslation } from '@/locales/i18n';
import { useApi } from '@/services/useApi';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { NUMBER_HERO_RULE_WIDTH } from '@/ui/numbers/NumberHero';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { ErrorState } from '@/ui/states/PageFlowState';
import { useLoadState } from '@/ui/states/useLoadState';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { fetchCourseV3Bootstrap } from '../api';
import { isUnitCompleted } from '../progressRules';

interface MilestoneOverviewProps {
  /** Unit ids in the order to show. */
  reviewScope: string[];
  questionCount?: number;
  estimatedMinutes?: number;
  locale: LocaleV3;
}

/** What a milestone reviews, and how long it takes. */
export function MilestoneOverview({
  reviewScope,
  questionCount,
  estimatedMinutes,
  locale,
}: MilestoneOverviewProps) {
  const { t } = useTranslation(['course', 'common']);
  const { surface } = useAppTheme();
  const course = useLoadState(useApi(fetchCourseV3Bootstrap));
  return (
    <View testID="course-v3-milestone-overview" style={{ gap: 12, paddingBottom: 16 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{
          paddingHorizontal: 16,
          paddingTop: 12,
          fontSize: 15,
          fontWeight: '600',
          color: surface.text,
        }}
      >
        {t('course:v3.milestone.scopeTitle')}
      </Text>
      {course.kind === 'failed' && (
        <ErrorState
          testID="course-v3-milestone-scope-error"
          placement="sheet"
          title={t('common:error')}
          description={course.message ?? undefined}
          onRetry={course.retry}
        />
      )}
      {course.kind === 'ready' && (
        <ScopeList course={course.data} reviewScope={reviewScope} locale={locale} />
      )}
      <MilestoneFigures questionCount={questionCount} estimatedMinutes={estimatedMinutes} />
    </View>
  );
}

interface ScopeListProps {
  course: CourseV3Bootstrap;
  reviewScope: string[];
  locale: LocaleV3;
}

function ScopeList({ course, reviewScope, locale }: ScopeListProps) {
  if (!course.courseV3Enabled) throw new Error('MilestoneOverview: bootstrap 返回 courseV3Enabled=false');
  const units = course.levels.flatMap((level) => level.units);
  return (
    <View>
      {reviewScope.map((id, index) => {
        const unit = units.find(({ meta }) => meta.id === id);
        if (!unit) throw new Error(`MilestoneOverview: reviewScope 里的 ${id} 不在 bootstrap 中`);
        return (
          <Fragment key={id}>
            {index > 0 && <GroupedRowDivider />}
            <ScopeRow unit={unit} isCompleted={isUnitCompleted(course.progress[id])} locale={locale} />
          </Fragment>
        );
      })}
    </View>
  );
}

interface ScopeRowProps {
  unit: CourseV3UnitSummary;
  isCompleted: boolean;
  locale: LocaleV3;
}

function ScopeRow({ unit: { meta }, isCompleted, locale }: ScopeRowProps) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const label = `${levelNumberOf(meta.level)}.${meta.order} · ${meta.titles[locale]}`;
  const words = meta.wordCount === undefined ? null : chromeV3(locale).levelListWords(meta.wordCount);
  return (
    <View
      accessible
      accessibilityLabel={[label, words, isCompleted && t('v3.completed')].filter(Boolean).join(', ')}
      testID={`course-v3-milestone-scope-${meta.id}`}
      style={{
        minHeight: 56,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 16,
      }}
    >
      <Text numberOfLines={1} style={{ flex: 1, fontSize: 17, fontWeight: '600', color: surface.text }}>
        {label}
      </Text>
      {words && <Text style={{ fontSize: 13, color: surface.mutedText }}>{words}</Text>}
      {isCompleted && <VelmarionIcon name="check" size={20} color={surface.primary} accessibilityLabel="" />}
    </View>
  );
}

function MilestoneFigures({
  questionCount,
  estimatedMinutes,
}: Pick<MilestoneOverviewProps, 'questionCount' | 'estimatedMinutes'>) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const figures = [
    questionCount !== undefined && {
      key: 'questions',
      value: questionCount,
      label: t('v3.milestone.questions', { count: questionCount }),
    },
    estimatedMinutes !== undefined && {
      key: 'minutes',
      value: estimatedMinutes,
      unit: t('v3.milestone.minutesUnit'),
      label: t('v3.milestone.estimatedLabel'),
    },
  ].filter((figure) => figure !== false);
  if (figures.length === 0) return null;
  return (
    <View
      testID="course-v3-milestone-numbers"
      style={{ flexDirection: 'row', gap: 16, paddingHorizontal: 16 }}
    >
      {figures.map(({ key, label, ...number }, index) => (
        <Fragment key={key}>
          {index > 0 && <View style={{ width: NUMBER_HERO_RULE_WIDTH, backgroundColor: surface.text }} />}
          <View testID={`course-v3-milestone-${key}`} style={{ flex: 1, gap: 4 }}>
            <DisplayNumber size="sm" {...number} />
            <Text style={{ fontSize: 12, color: surface.mutedText }}>{label}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}
