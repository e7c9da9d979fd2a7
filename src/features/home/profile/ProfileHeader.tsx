import { useRouter } from 'expo-router';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { getAccountDisplayName, getAccountInitial } from '@/stores/accountDisplay';
import { useAuthStore } from '@/stores/authStore';
import { PageButton } from '@/ui/buttons/PageButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { formatXP } from './formatXP';
import { UNKNOWN } from './ProfileStatsPanel';
import type { ProfileStatistics } from './useProfileStats';

interface ProfileHeaderProps {
  stats: ProfileStatistics & { isLoading: boolean };
  wide: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Who is signed in, and how far they are. */
export function ProfileHeader({ stats, wide, style }: ProfileHeaderProps) {
  const { t } = useTranslation(['nav', 'settings']);
  const { surface } = useAppTheme();
  const { vocabMastered, completedUnits, totalXP } = stats;
  return (
    <View style={[{ gap: 24 }, style]}>
      <Text accessibilityRole="header" style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>
        {t('nav:pageTitles.settings')}
      </Text>
      <UserRow learningDays={stats.totalLearningDays} isLoading={stats.isLoading} />
      <NumberHero
        titleLevel={2}
        testID="profile-hub-hero"
        title={t('settings:profileHub.masteredWords')}
        primary={{ value: vocabMastered ?? UNKNOWN }}
        secondary={[
          { value: completedUnits ?? UNKNOWN, label: t('settings:profileHub.completedUnits') },
          { value: totalXP === null ? UNKNOWN : formatXP(totalXP), label: t('settings:currentXP') },
        ]}
        style={wide && { justifyContent: 'flex-start', gap: 24 }}
      />
    </View>
  );
}

const AVATAR_SIZE = 52;
const EMPTY_LINE = '\u00a0';
/** What sticks out of a single line is cut off, and names may be Thai. */
const ROOM_FOR_THAI_MARKS = { paddingVertical: 8, marginVertical: -8 };

function UserRow({ learningDays, isLoading }: { learningDays: number | null; isLoading: boolean }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const router = useRouter();
  const user = useAuthStore((state) => state.user) ?? {};
  const isUserArriving = useAuthStore((state) => state.user === null && !state.userFetchFailed);
  const name = getAccountDisplayName(user, {
    user: t('account.userFallback'),
    appleUser: t('account.appleUserFallback'),
  });
  // What loads is a line high, so that nothing moves.
  const days =
    learningDays === null ? isLoading && EMPTY_LINE : t('profileHub.learningDays', { count: learningDays });
  return (
    <PageButton
      testID="profile-hub-user-row"
      onPress={() => router.push('/personal-info')}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: 16,
        borderRadius: 16,
        opacity: pressed ? 0.9 : 1,
      })}
    >
      <View
        aria-hidden
        style={{
          width: AVATAR_SIZE,
          height: AVATAR_SIZE,
          borderRadius: AVATAR_SIZE / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.muted,
        }}
      >
        <Text style={{ fontSize: 20, fontWeight: '600', color: surface.text }}>
          {!isUserArriving && getAccountInitial(user)}
        </Text>
      </View>
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text
          numberOfLines={1}
          style={[displayTypography.title, ROOM_FOR_THAI_MARKS, { color: surface.text }]}
        >
          {isUserArriving ? EMPTY_LINE : name}
        </Text>
        {days && <Text style={{ fontSize: 13, color: surface.mutedText }}>{days}</Text>}
      </View>
      <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
    </PageButton>
  );
}
