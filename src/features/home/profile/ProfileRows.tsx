import { type Href, useRouter } from 'expo-router';
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';

import { useOpenWordbook } from '@/features/wordLists/wordbook/useOpenWordbook';
import { useTranslation } from '@/locales/i18n';
import { CAP_ML_AVAILABLE } from '@/platform/capMl/available';
import { useAuthStore } from '@/stores/authStore';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { formatUnreadCount, StatusBadge } from '@/ui/rows/StatusBadge';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useUnreadMessagesCount } from '../useUnreadMessagesCount';
import { UNKNOWN } from './ProfileStatsPanel';
import type { ProfileStatistics } from './useProfileStats';

interface ProfileRowsProps {
  stats: ProfileStatistics;
  style?: StyleProp<ViewStyle>;
}

/** The ways to what belongs to the learner. */
export function ProfileRows({ stats, style }: ProfileRowsProps) {
  const { t } = useTranslation(['settings', 'cap', 'messages']);
  const router = useRouter();
  const userId = useAuthStore((state) => state.user?.id);
  // While the record is on its way the row keeps its place: the one below would slip under the finger.
  const hasInbox = useAuthStore((state) => state.user !== null || !state.userFetchFailed);
  const unread = useUnreadMessagesCount(userId);
  const leadTo = (href: Href) => ({ trailing: 'chevron', onPress: () => router.push(href) }) as const;
  return (
    <PageSheet testID="profile-hub-sheet" style={style}>
      <SheetSection>
        <WordbookRow id={stats.wordbookId} wordCount={stats.wordbookWordCount} />
        <SettingsRow
          testID="profile-hub-learned-words"
          icon="school"
          title={t('settings:account.learnedWordsTitle')}
          {...leadTo('/learned-words')}
        />
        {CAP_ML_AVAILABLE && (
          <SettingsRow
            testID="profile-hub-photos"
            icon="photo_library"
            title={t('cap:gallery.title')}
            {...leadTo('/cap/gallery')}
          />
        )}
        {hasInbox && (
          <SettingsRow
            testID="profile-hub-messages"
            icon="mail"
            title={t('messages:entryLabel')}
            value={unread > 0 ? <StatusBadge filled label={formatUnreadCount(unread)} /> : undefined}
            valueLabel={unread > 0 ? formatUnreadCount(unread) : undefined}
            {...leadTo('/messages')}
          />
        )}
        <SettingsRow
          testID="profile-hub-settings"
          icon="settings"
          title={t('settings:title')}
          {...leadTo('/settings')}
        />
      </SheetSection>
    </PageSheet>
  );
}

function WordbookRow({ id, wordCount }: { id: string | null; wordCount: number | null }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { openWordbook, openingWordbook } = useOpenWordbook(id);
  return (
    <SettingsRow
      testID="profile-hub-wordbook"
      icon="library_books"
      title={t('account.wordbookTitle')}
      value={wordCount === null ? UNKNOWN : t('profileHub.wordCount', { count: wordCount })}
      trailing={openingWordbook ? <ActivityIndicator size="small" color={surface.mutedText} /> : 'chevron'}
      disabled={openingWordbook}
      onPress={openWordbook}
    />
  );
}
