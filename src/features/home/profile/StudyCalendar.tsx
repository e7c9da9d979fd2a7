import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useReadOnVisit } from '../useReadOnVisit';
import { buildCalendarColumns, type StudyDay, type StudyLevel } from './calendarWeeks';

const DAY = { size: 20, radius: 4 };
const LEGEND = { size: 12, radius: 3 };
const GAP = 5;
const LEVELS: StudyLevel[] = [0, 1, 2, 3, 4];
/** By level. */
const OPACITIES = [0, 0.22, 0.45, 0.7, 1];

interface CellProps {
  level: StudyLevel;
  size: number;
  radius: number;
  testID?: string;
}

export function Cell({ level, size, radius, testID }: CellProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{
        width: size,
        height: size,
        borderRadius: radius,
        overflow: 'hidden',
        backgroundColor: surface.muted,
      }}
    >
      {level > 0 && <View style={{ flex: 1, backgroundColor: surface.text, opacity: OPACITIES[level] }} />}
    </View>
  );
}

const readToday = () => new Date().toDateString();

/** How much was studied on each day of the last weeks. */
export function StudyCalendar({ data }: { data: StudyDay[] }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const today = useReadOnVisit(readToday);
  const hint = { fontSize: 12, color: surface.mutedText };
  return (
    <View style={{ gap: 12 }}>
      <View testID="study-calendar" style={{ flexDirection: 'row', gap: GAP }}>
        {buildCalendarColumns(data, new Date(today)).map((week, index) => (
          <View key={index} style={{ gap: GAP }}>
            {week.map((day, weekday) =>
              day ? (
                <Cell key={weekday} {...DAY} level={day.level} testID={`study-calendar-cell-${day.level}`} />
              ) : (
                <View
                  key={weekday}
                  testID="study-calendar-blank"
                  style={{ width: DAY.size, height: DAY.size }}
                />
              ),
            )}
          </View>
        ))}
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
        <Text style={hint}>{t('profileHub.stats.less')}</Text>
        {LEVELS.map((level) => (
          <Cell key={level} {...LEGEND} level={level} />
        ))}
        <Text style={hint}>{t('profileHub.stats.more')}</Text>
      </View>
    </View>
  );
}
