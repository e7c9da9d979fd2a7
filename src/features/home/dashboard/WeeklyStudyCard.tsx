import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { navigateTo } from '@/shell/routing/navigateTo';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useReadOnVisit } from '../useReadOnVisit';
import { WEEKDAYS, weekBars } from './weekBars';

interface WeeklyStudyCardProps {
  streak: number;
  weeklyXP?: number[];
  learnedWords: number;
  /** Figures and bars side by side. */
  inline?: boolean;
}

/** With the bars. Kept free while the figures load, so that nothing below moves. */
export const weeklyCardHeight = (inline: boolean) => (inline ? 122 : 210);

const readUtcWeekday = () => new Date().getUTCDay();

/** What this week came to. Leads to all figures. */
export function WeeklyStudyCard({ streak, weeklyXP, learnedWords, inline = false }: WeeklyStudyCardProps) {
  const { t } = useTranslation('dashboard');
  const activeDays = weeklyXP?.filter((xp) => xp > 0).length ?? 0;
  const secondary = [
    ...(weeklyXP
      ? [{ value: activeDays, unit: t('streak.unit', { count: activeDays }), label: t('weeklyStudy.title') }]
      : []),
    {
      value: learnedWords,
      unit: t('weeklyStudy.wordsUnit', { count: learnedWords }),
      label: t('weeklyStudy.learnedWordsLabel'),
    },
  ];
  const title = t('streak.title');
  const unit = t('streak.unit', { count: streak });
  return (
    <PointerRowPressable
      testID="dashboard-weekly-study"
      accessibilityRole="button"
      accessibilityLabel={[{ label: title, value: streak, unit }, ...secondary]
        .map((figure) => `${figure.label} ${figure.value} ${figure.unit}`)
        .join(', ')}
      onPress={() => navigateTo('/statistics')}
      style={{
        flexDirection: inline ? 'row' : 'column',
        flexWrap: inline ? 'wrap' : 'nowrap',
        alignItems: inline ? 'flex-end' : 'stretch',
        justifyContent: 'space-between',
        gap: inline ? 32 : 20,
        borderRadius: 16,
      }}
    >
      <NumberHero
        testID="dashboard-number-hero"
        title={title}
        primary={{ value: streak, unit }}
        secondary={secondary}
        secondaryRow={inline}
      />
      {weeklyXP && <WeekBars weeklyXP={weeklyXP} inline={inline} />}
    </PointerRowPressable>
  );
}

function WeekBars({ weeklyXP, inline }: { weeklyXP: number[]; inline: boolean }) {
  const { t } = useTranslation('dashboard');
  const { surface } = useAppTheme();
  const today = useReadOnVisit(readUtcWeekday);
  const track = inline ? { width: 26, height: 66 } : { width: 22, height: 44 };
  const heights = weekBars(weeklyXP, today, track.height);
  return (
    <View
      testID="dashboard-weekly-study-bars"
      style={{
        flexDirection: 'row',
        justifyContent: inline ? 'flex-start' : 'space-between',
        gap: inline ? 12 : 0,
      }}
    >
      {WEEKDAYS.map((day, index) => {
        const isToday = index === today;
        return (
          <View key={day} style={{ alignItems: 'center', gap: 6 }}>
            <View
              style={{
                ...track,
                justifyContent: 'flex-end',
                borderRadius: track.width / 2,
                overflow: 'hidden',
                backgroundColor: surface.muted,
              }}
            >
              {heights[index] > 0 && (
                <View
                  testID={`dashboard-weekly-study-bar-${index}`}
                  style={{ height: heights[index], backgroundColor: surface.text }}
                />
              )}
            </View>
            <Text
              style={{
                fontSize: 12,
                fontWeight: isToday ? '600' : '400',
                color: isToday ? surface.text : surface.mutedForeground,
              }}
            >
              {t(`weeklyStudy.weekdays.${day}`)}
            </Text>
          </View>
        );
      })}
    </View>
  );
}
