import { Fragment } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { NUMBER_HERO_RULE_WIDTH } from '@/ui/numbers/NumberHero';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { PulsingView } from '@/ui/surfaces/PulsingView';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GROUPED_LIST_ROW_MIN_HEIGHT } from '../components/GroupedListRow';

/** Of the numbers with their title, or the sheet below would jump when they come. */
const NUMBERS_HEIGHT = 118;
const PULSE = { dimmedTo: 0.5, durationMs: 800 };

interface BarProps {
  width: number;
  height: number;
  color: string;
}

function Bar({ width, height, color }: BarProps) {
  return <View style={{ width, height, borderRadius: Math.min(height / 2, 12), backgroundColor: color }} />;
}

/** Stands for the numbers at the top while they load. */
export function CourseSkeletonHero({ style }: { style?: StyleProp<ViewStyle> }) {
  const { surface } = useAppTheme();
  const color = surface.cardBackground;
  return (
    <View
      testID="course-skeleton-hero"
      style={[{ flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' }, style]}
    >
      <View style={{ height: NUMBERS_HEIGHT, justifyContent: 'space-between' }}>
        <Bar width={56} height={16} color={color} />
        <Bar width={112} height={72} color={color} />
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16 }}>
        <View style={{ width: NUMBER_HERO_RULE_WIDTH, height: 56, backgroundColor: color }} />
        <View style={{ gap: 8 }}>
          <Bar width={64} height={24} color={color} />
          <Bar width={64} height={24} color={color} />
        </View>
      </View>
    </View>
  );
}

interface CourseSkeletonSheetProps {
  paddingBottom?: number;
  style?: StyleProp<ViewStyle>;
}

export function CourseSkeletonSheet({ paddingBottom, style }: CourseSkeletonSheetProps) {
  const { surface } = useAppTheme();
  return (
    <PageSheet testID="course-skeleton-sheet" style={[{ gap: 8, paddingBottom }, style]}>
      <PulsingView {...PULSE} style={{ height: 140, borderRadius: 24, backgroundColor: surface.muted }} />
      {[0, 1, 2, 3].map((row) => (
        <Fragment key={row}>
          {row > 0 && <GroupedRowDivider />}
          <PulsingView
            {...PULSE}
            style={{
              minHeight: GROUPED_LIST_ROW_MIN_HEIGHT,
              justifyContent: 'center',
              gap: 8,
              paddingHorizontal: 16,
            }}
          >
            <Bar width={120} height={16} color={surface.muted} />
            <Bar width={200} height={12} color={surface.muted} />
          </PulsingView>
        </Fragment>
      ))}
    </PageSheet>
  );
}
