import { useRouter } from 'expo-router';
import { Fragment, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

import { courseV3UnitVocabularyRoute } from '@/features/courseContent/courseRoutes';
import { type CourseLevelTheme, getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type {
  CourseUnitV3,
  CourseV3SubLesson,
  CourseV3VocabItem,
  LocaleV3,
} from '@/features/courseContent/types';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { CourseV3RuntimeProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { useTranslation } from '@/locales/i18n';
import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { ON_ALPHA } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  GroupedListRow,
  type ListRowState,
  listRowStateStyle,
  RowNumber,
  RowStateIcon,
} from '../components/GroupedListRow';
import { LevelProgressBar } from '../components/LevelProgress';
import {
  SolidLevelCard,
  solidLevelCardEyebrowStyle,
  solidLevelCardTitleStyle,
} from '../components/SolidLevelCard';
import {
  checkSubLessonUnlockV3,
  firstIncompleteSubLessonV3,
  parseProgressState,
  type ProgressStateV3,
  subLessonProgressV3,
} from '../progressRules';
import { MilestoneOverview } from './MilestoneOverview';
import { UnitWordRows } from './UnitWordRows';
import { unitEyebrow, unitWords } from './unitWords';
import { useUnitActions } from './useUnitActions';
import { courseV3UnitContinue, type CourseV3UnitDetail } from './useUnitDetail';

const PREVIEWED_WORDS = 6;

interface UnitDetailBodyProps {
  data: CourseV3UnitDetail;
  unitId: string;
  /** For the top bar, which shows the title once this one has scrolled away. */
  onTitleLayout?: ViewProps['onLayout'];
  cardInset?: number;
  /** Where all words are listed. */
  vocabularyRoute?: string;
  /** Without the card in the level's colour. */
  neutralHeader?: boolean;
}

/** What a unit is about, its lessons and its words. */
export function UnitDetailBody({
  data,
  unitId,
  onTitleLayout,
  cardInset = 16,
  vocabularyRoute = courseV3UnitVocabularyRoute(unitId),
  neutralHeader = false,
}: UnitDetailBodyProps) {
  const { isDark } = useAppTheme();
  const locale = useContentLocale();
  const actions = useUnitActions(unitId, data.audioUrls);
  const { unit } = data;
  const { level, kind } = unit.unit;
  const { reviewScope, questionCount, estimatedMinutes } = unit.metadata ?? {};
  const isMilestone = kind === 'milestone';
  const levelTheme = getCourseV3LevelTheme(level, isDark);
  const progress = parseProgressState(data.progress);
  const words = unitWords(unit);
  const header = { unit, progress, locale };
  return (
    <CourseV3RuntimeProvider actions={actions}>
      <View onLayout={onTitleLayout} style={{ paddingHorizontal: cardInset }}>
        {neutralHeader ? (
          <NeutralHeader {...header} levelTheme={levelTheme} />
        ) : (
          <SolidLevelCard levelKey={level}>{({ on }) => <CardHeader {...header} on={on} />}</SolidLevelCard>
        )}
      </View>
      <PageSheet style={{ flexGrow: 1, paddingBottom: 24 }}>
        {isMilestone && reviewScope && (
          <MilestoneOverview
            reviewScope={reviewScope}
            questionCount={questionCount}
            estimatedMinutes={estimatedMinutes}
            locale={locale}
          />
        )}
        <LessonsHeading
          minutes={!isMilestone && estimatedMinutes !== undefined ? estimatedMinutes : null}
          locale={locale}
        />
        <LessonRows
          unit={unit}
          progress={progress}
          locale={locale}
          onOpen={courseV3UnitContinue(data, unitId).openSubLesson}
        />
        {words.length > 0 && (
          <WordsPreview
            words={words}
            locale={locale}
            levelTheme={levelTheme}
            vocabularyRoute={vocabularyRoute}
          />
        )}
      </PageSheet>
    </CourseV3RuntimeProvider>
  );
}

// Header

interface HeaderProps {
  unit: CourseUnitV3;
  progress: ProgressStateV3;
  locale: LocaleV3;
}

interface HeaderColors {
  title: string;
  /** A hex colour. */
  eyebrow: string;
  secondary: string;
  trophyBackground: string;
  bar: string;
  track: string;
  count: string;
}

function CardHeader({ on, ...header }: HeaderProps & { on: string }) {
  return (
    <Header
      {...header}
      colors={{
        title: on,
        eyebrow: on,
        secondary: hexToRgba(on, 0.92),
        trophyBackground: hexToRgba(on, ON_ALPHA.chip),
        bar: on,
        track: hexToRgba(on, ON_ALPHA.track),
        count: hexToRgba(on, 0.9),
      }}
    />
  );
}

function NeutralHeader({ levelTheme, ...header }: HeaderProps & { levelTheme: CourseLevelTheme }) {
  const { surface } = useAppTheme();
  const { text, mutedText, muted } = surface;
  return (
    <View testID="course-v3-unit-header-neutral" style={{ paddingHorizontal: 8 }}>
      <Header
        {...header}
        colors={{
          title: text,
          eyebrow: mutedText,
          secondary: mutedText,
          trophyBackground: muted,
          bar: levelTheme.primary,
          track: muted,
          count: mutedText,
        }}
      />
    </View>
  );
}

function Header({ unit, progress, locale, colors }: HeaderProps & { colors: HeaderColors }) {
  const { kind, titles, descriptions } = unit.unit;
  const outcomes = unit.preview?.outcomes?.[locale];
  const { completedCount, progressPercent } = subLessonProgressV3(unit.subLessons, progress);
  const lineStyle = { fontSize: 14, lineHeight: 20, color: colors.secondary };
  return (
    <View style={{ gap: 8 }}>
      {kind === 'milestone' ? (
        <View
          testID="course-v3-milestone-trophy"
          style={{
            width: 48,
            height: 48,
            borderRadius: 24,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: colors.trophyBackground,
          }}
        >
          <VelmarionIcon name="emoji_events" size={24} color={colors.title} accessibilityLabel="" />
        </View>
      ) : (
        <Text style={solidLevelCardEyebrowStyle(colors.eyebrow)}>{unitEyebrow(unit)}</Text>
      )}
      <Text accessibilityRole="header" numberOfLines={2} style={solidLevelCardTitleStyle(colors.title)}>
        {titles[locale]}
      </Text>
      {outcomes ? (
        <View testID="course-v3-unit-outcomes" style={{ gap: 2 }}>
          {outcomes.map((outcome) => (
            <Text key={outcome} style={lineStyle}>
              {outcome}
            </Text>
          ))}
        </View>
      ) : (
        <Text style={lineStyle}>{descriptions[locale]}</Text>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 8 }}>
        <View style={{ flex: 1 }}>
          <LevelProgressBar progress={progressPercent} color={colors.bar} trackColor={colors.track} />
        </View>
        <Text style={{ fontSize: 13, fontVariant: ['tabular-nums'], color: colors.count }}>
          {chromeV3(locale).subLessonsProgress(completedCount, unit.subLessons.length)}
        </Text>
      </View>
    </View>
  );
}

// Lessons

function SectionHeading({ title, end }: { title: string; end?: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        gap: 12,
        paddingHorizontal: 16,
        paddingVertical: 12,
      }}
    >
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ flexShrink: 1, fontSize: 15, fontWeight: '600', color: surface.text }}
      >
        {title}
      </Text>
      {end}
    </View>
  );
}

function LessonsHeading({ minutes, locale }: { minutes: number | null; locale: LocaleV3 }) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  return (
    <SectionHeading
      title={t('section.learningProgress')}
      end={
        minutes !== null && (
          <Text style={{ fontSize: 13, color: surface.mutedText }}>
            {chromeV3(locale).estimatedMinutes(minutes)}
          </Text>
        )
      }
    />
  );
}

interface LessonRowsProps extends HeaderProps {
  onOpen: (order: number) => void;
}

function LessonRows({ unit, progress, locale, onOpen }: LessonRowsProps) {
  const { subLessons } = unit;
  const holder = { level: unit.unit.level, subLessons };
  const current = firstIncompleteSubLessonV3(subLessons, progress);
  const stateOf = ({ order }: CourseV3SubLesson): ListRowState => {
    if (!checkSubLessonUnlockV3(holder, progress, order)) return 'locked';
    if (order === current?.order) return 'current';
    return progress.subLessonProgress[order] ? 'completed' : 'default';
  };
  return (
    <View testID="course-v3-grouped-list-card">
      {subLessons.map((subLesson, index) => (
        <Fragment key={subLesson.order}>
          {index > 0 && subLesson !== current && subLessons[index - 1] !== current && <GroupedRowDivider />}
          <LessonRow
            subLesson={subLesson}
            state={stateOf(subLesson)}
            locale={locale}
            onPress={() => onOpen(subLesson.order)}
          />
        </Fragment>
      ))}
    </View>
  );
}

interface LessonRowProps {
  subLesson: CourseV3SubLesson;
  state: ListRowState;
  locale: LocaleV3;
  onPress: () => void;
}

function LessonRow({ subLesson: { order, titles }, state, locale, onPress }: LessonRowProps) {
  const { surface } = useAppTheme();
  const isCurrent = state === 'current';
  return (
    <GroupedListRow
      state={state}
      testID={`course-v3-sub-lesson-${order}`}
      disabled={state === 'locked'}
      onPress={onPress}
      left={<RowNumber color={isCurrent ? surface.text : surface.mutedForeground}>{order}</RowNumber>}
      right={<RowStateIcon state={state} />}
    >
      <Text
        numberOfLines={1}
        style={{ fontSize: 17, fontWeight: '600', color: listRowStateStyle(state, surface).titleColor }}
      >
        {titles[locale]}
      </Text>
      {isCurrent && (
        <Text style={{ fontSize: 13, color: surface.mutedText }}>{chromeV3(locale).continueFromHere}</Text>
      )}
    </GroupedListRow>
  );
}

// Words

interface WordsPreviewProps {
  words: CourseV3VocabItem[];
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  vocabularyRoute: string;
}

function WordsPreview({ words, locale, levelTheme, vocabularyRoute }: WordsPreviewProps) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const router = useRouter();
  return (
    <View testID="course-v3-vocab-preview" style={{ marginTop: 16 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 }}>
        <View
          style={{
            width: 44,
            height: 44,
            borderRadius: 14,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: levelTheme.iconWellBg,
          }}
        >
          <VelmarionIcon name="translate" size={22} color={levelTheme.accentText} accessibilityLabel="" />
        </View>
        <View style={{ flex: 1 }}>
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={{ fontSize: 17, fontWeight: '600', color: surface.text }}
          >
            {t('vocabularyPreview.title')}
          </Text>
          <Text style={{ fontSize: 13, color: surface.mutedText }}>
            {t('vocabularyPreview.wordCount', { count: words.length })}
          </Text>
        </View>
      </View>
      <UnitWordRows
        words={words.slice(0, PREVIEWED_WORDS)}
        locale={locale}
        levelTheme={levelTheme}
        dividerOnTop
      />
      {words.length > PREVIEWED_WORDS && (
        <PageButton
          testID="course-v3-vocab-view-all"
          onPress={() => router.push(vocabularyRoute)}
          style={[
            FOCUS_RING_INSIDE,
            {
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'center',
              gap: 4,
              minHeight: 56,
              borderTopWidth: 1,
              borderTopColor: surface.border,
            },
          ]}
        >
          <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
            {t('vocabularyPreview.viewAllCount', { count: words.length })}
          </Text>
          <VelmarionIcon name="chevron_right" size={16} color={surface.text} accessibilityLabel="" />
        </PageButton>
      )}
    </View>
  );
}
