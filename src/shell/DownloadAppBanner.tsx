import { useTranslation } from '@/locales/i18n';
import { useToast } from '@/stores/toastStore';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useAnnouncementStore } from './announcements/announcementStore';
import { NoticeCard } from './NoticeCard';
import { openWebPage } from './openWebPage';

/** Among the viewed announcements. */
export const DOWNLOAD_APP_BANNER_DISMISS_ID = 'chrome:download-app';

/** Invites people who use the web site to get the app, until they close it for good. */
export function DownloadAppBanner({ testID = 'download-app-banner' }: { testID?: string }) {
  const { t } = useTranslation(['dashboard', 'common']);
  const { surface } = useAppTheme();
  const toast = useToast();
  const isShown = useAnnouncementStore(
    ({ hydrated, viewedIds }) => hydrated && !viewedIds.includes(DOWNLOAD_APP_BANNER_DISMISS_ID),
  );
  const markAsViewed = useAnnouncementStore((state) => state.markAsViewed);
  if (!isShown) return null;
  return (
    <NoticeCard
      testID={testID}
      mainTestID={`${testID}-open`}
      icon="smartphone"
      role="link"
      accessibilityHint={t('dashboard:betaBanner.cta')}
      onPress={() => {
        openWebPage('/download').catch(() => toast.show(t('common:networkError'), 'error'));
      }}
      dismiss={{ label: t('common:close'), onPress: () => markAsViewed(DOWNLOAD_APP_BANNER_DISMISS_ID) }}
    >
      <Text numberOfLines={2} style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
        {t('dashboard:betaBanner.title')}
        {'  '}
        <Text style={{ fontSize: 12, fontWeight: '400', color: surface.mutedText }}>
          {t('dashboard:betaBanner.description')}
        </Text>
      </Text>
    </NoticeCard>
  );
}
