import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import { AnnouncementBannerCard } from '../announcements/AnnouncementBannerCard';
import { useAnnouncements } from '../announcements/AnnouncementProvider';
import { FeatureLinks } from './FeatureLinks';
import { TabPage } from './TabPage';

export function HomeTab() {
  const { t } = useTranslation('nav');
  return (
    <TabPage routeName="index" title={t('pageTitles.dashboard')} intro={<Banner />} belowHeader>
      <FeatureLinks tab="home" />
      <SheetSection>
        <InboxRow />
      </SheetSection>
    </TabPage>
  );
}

function Banner() {
  const { bannerAnnouncement, dismissBannerAnnouncement } = useAnnouncements();
  if (!bannerAnnouncement) return null;
  return (
    <View style={{ paddingHorizontal: 16 }}>
      <AnnouncementBannerCard
        announcement={bannerAnnouncement}
        onDismiss={() => dismissBannerAnnouncement(bannerAnnouncement)}
      />
    </View>
  );
}

function InboxRow() {
  const { t } = useTranslation('messages');
  const router = useRouter();
  return (
    <SettingsRow
      icon="mail"
      testID="home-messages"
      title={t('entryLabel')}
      trailing="chevron"
      onPress={() => router.push('/messages')}
    />
  );
}
