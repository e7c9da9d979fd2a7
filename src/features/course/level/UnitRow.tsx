import type { Ref } from 'react';
import { View, type ViewStyle } from 'react-native';

import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3UnitSummary, LocaleV3 } from '@/features/courseContent/types';
import { useTranslation } from '@/locales/i18n';
import { PASS_THROUGH } from '@/platform/passThrough';
import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DevRevisionBadge } from '../components/DevRevisionBadge';
import {
  GroupedListRow,
  type ListRowState,
  listRowStateStyle,
  RowNumber,
  RowStateIcon,
} from '../components/GroupedListRow';
import { LevelProgressBar } from '../components/LevelProgress';
import { waitsForPrevious } from '../useOpenUnit';

const PLAY_SIZE = 40;

interface UnitRowProps {
  unit: CourseV3UnitSummary;
  locale: LocaleV3;
  state: ListRowState;
  /** Of its lessons. */
  percent: number;
  doneSubLessons: number;
  levelNumber: string;
  /** The same for all rows, so that their titles begin at the same place. */
  numberWidth: number;
  levelTheme: CourseLevelTheme;
  onPress: () => void;
  /** Given where the list stands beside the chosen unit. */
  selected?: boolean;
  rowRef?: Ref<View>;
}

export function UnitRow({
  unit,
  locale,
  state,
  percent,
  doneSubLessons,
  levelNumber,
  numberWidth,
  levelTheme,
  onPress,
  selected,
  rowRef,
}: UnitRowProps) {
  const { surface } = useAppTheme();
  const { meta, devRevision } = unit;
  const texts = chromeV3(locale);
  const isMilestone = meta.kind === 'milestone';
  const isCurrent = state === 'current';
  const hasSelection = selected !== undefined;
  const isHighlighted = hasSelection ? selected : isCurrent;
  return (
    <View>
      <GroupedListRow
        state={state}
        testID={`course-v3-unit-${meta.id}`}
        disabled={waitsForPrevious(unit)}
        selected={selected}
        rowRef={rowRef}
        onPress={onPress}
        left={
          <View style={{ minWidth: numberWidth }}>
            {isMilestone ? (
              <VelmarionIcon name="emoji_events" size={28} color={surface.mutedText} accessibilityLabel="" />
            ) : (
              <RowNumber color={isCurrent ? surface.text : surface.mutedForeground}>
                {`${levelNumber}.${meta.order}`}
              </RowNumber>
            )}
          </View>
        }
        right={<RowEnd unit={unit} state={state} levelTheme={levelTheme} hasSelection={hasSelection} />}
      >
        {isMilestone && (
          <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
            {texts.reviewUnitEyebrow}
          </Text>
        )}
        <Text
          testID={`course-v3-unit-title-${meta.id}`}
          numberOfLines={hasSelection ? 2 : 1}
          style={{ fontSize: 17, fontWeight: '600', color: listRowStateStyle(state, surface).titleColor }}
        >
          {meta.titles[locale]}
        </Text>
        {isCurrent && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 6 }}>
            <View style={{ flex: 1 }}>
              <LevelProgressBar
                progress={percent}
                color={levelTheme.primary}
                trackColor={isHighlighted ? surface.card : surface.muted}
              />
            </View>
            <Text style={{ fontSize: 12, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
              {texts.subLessonsProgress(doneSubLessons, meta.subLessons.length)}
            </Text>
          </View>
        )}
        <DevRevisionBadge revision={devRevision} locale={locale} />
      </GroupedListRow>
      {isCurrent && !hasSelection && (
        <PlayButton unitId={meta.id} levelTheme={levelTheme} onPress={onPress} />
      )}
    </View>
  );
}

const playCircle = ({ primary }: CourseLevelTheme): ViewStyle => ({
  width: PLAY_SIZE,
  height: PLAY_SIZE,
  borderRadius: PLAY_SIZE / 2,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: primary,
});

interface RowEndProps {
  unit: CourseV3UnitSummary;
  state: ListRowState;
  levelTheme: CourseLevelTheme;
  hasSelection: boolean;
}

function RowEnd({ unit, state, levelTheme, hasSelection }: RowEndProps) {
  // The trophy stands at the row's start already.
  if (state !== 'current') return state === 'milestone' ? null : <RowStateIcon state={state} />;
  // A button can't hold another one, so the real one lies over this place.
  if (!hasSelection) return <View style={{ width: PLAY_SIZE, height: PLAY_SIZE }} />;
  return (
    <View aria-hidden testID={`course-v3-unit-play-${unit.meta.id}`} style={playCircle(levelTheme)}>
      <SolidPlayIcon color={levelTheme.primaryForeground} />
    </View>
  );
}

interface PlayButtonProps {
  unitId: string;
  levelTheme: CourseLevelTheme;
  onPress: () => void;
}

function PlayButton({ unitId, levelTheme, onPress }: PlayButtonProps) {
  const { t } = useTranslation('course');
  return (
    <View
      style={[
        PASS_THROUGH,
        {
          position: 'absolute',
          top: 0,
          bottom: 0,
          right: 16,
          justifyContent: 'center',
        },
      ]}
    >
      <PageButton
        testID={`course-v3-unit-play-${unitId}`}
        accessibilityLabel={t('section.continueLearning')}
        hitSlop={4}
        onPress={onPress}
        style={playCircle(levelTheme)}
      >
        <SolidPlayIcon color={levelTheme.primaryForeground} />
      </PageButton>
    </View>
  );
}
