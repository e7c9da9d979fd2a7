import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { navigateTo } from '@/shell/routing/navigateTo';
import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { StudyCalendar } from './StudyCalendar';
import type { ProfileStatistics } from './useProfileStats';

export const UNKNOWN = '—';

interface PanelHeaderProps {
  title: string;
  note?: string;
  style?: StyleProp<ViewStyle>;
}

export function PanelHeader({ title, note, style }: PanelHeaderProps) {
  const { surface } = useAppTheme();
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'baseline', gap: 10, marginBottom: 16 }, style]}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 15, fontWeight: '600', color: surface.text }}
      >
        {title}
      </Text>
      {!!note && <Text style={{ fontSize: 12, color: surface.mutedText }}>{note}</Text>}
    </View>
  );
}

interface StatNumberProps {
  testID?: string;
  value: number | null;
  caption: string;
  percent?: boolean;
}

export function StatNumber({ testID, value, caption, percent = false }: StatNumberProps) {
  const { surface } = useAppTheme();
  return (
    <View testID={testID} style={{ flex: 1, minWidth: 0, gap: 2 }}>
      <DisplayNumber size="title" value={value ?? UNKNOWN} percent={percent && value !== null} />
      <Text style={{ fontSize: 12, color: surface.mutedText }}>{caption}</Text>
    </View>
  );
}

type ProfileStatsPanelProps = Pick<
  ProfileStatistics,
  'learnedToday' | 'reviewedToday' | 'correctRate' | 'correctRateChange' | 'calendarData'
>;

function useAccuracyCaption({
  correctRate,
  correctRateChange: change,
}: Pick<ProfileStatsPanelProps, 'correctRate' | 'correctRateChange'>): string {
  const { t } = useTranslation('settings');
  if (correctRate === null || !change) return t('profileHub.stats.accuracy');
  return change > 0
    ? t('profileHub.stats.accuracyUp', { change })
    : t('profileHub.stats.accuracyDown', { change: -change });
}

/** What was studied today and in the last weeks. */
export function ProfileStatsPanel(stats: ProfileStatsPanelProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { learnedToday, reviewedToday, correctRate, calendarData } = stats;
  const accuracyCaption = useAccuracyCaption(stats);
  return (
    <PageSheet testID="profile-stats-panel" style={{ padding: 24, paddingBottom: 12 }}>
      <PanelHeader title={t('profileHub.stats.title')} note={t('profileHub.stats.range')} />
      <View style={{ flexDirection: 'row', gap: 12, marginBottom: 20 }}>
        <StatNumber
          testID="profile-stats-learned"
          value={learnedToday}
          caption={t('profileHub.stats.learnedToday')}
        />
        <StatNumber
          testID="profile-stats-reviewed"
          value={reviewedToday}
          caption={t('profileHub.stats.reviewedToday')}
        />
        <StatNumber testID="profile-stats-accuracy" percent value={correctRate} caption={accuracyCaption} />
      </View>
      {calendarData && <StudyCalendar data={calendarData} />}
      <PageButton
        testID="profile-stats-more"
        accessibilityRole="link"
        onPress={() => navigateTo('/statistics')}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          alignSelf: 'flex-start',
          gap: 2,
          minHeight: 44,
          marginTop: 4,
          borderRadius: 8,
        }}
      >
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
          {t('profileHub.stats.viewAll')}
        </Text>
        <VelmarionIcon name="chevron_right" size={18} color={surface.text} accessibilityLabel="" />
      </PageButton>
    </PageSheet>
  );
}
