import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import { matchesClassicProgressRequirement } from '../announcements/announcement';
import { AnnouncementBannerCard } from '../announcements/AnnouncementBannerCard';
import { useAnnouncements } from '../announcements/AnnouncementProvider';
import { useAnnouncementStore } from '../announcements/announcementStore';
import { useClassicProgress } from '../announcements/useClassicProgress';
import { NOTICE_HEIGHT } from '../NoticeCard';
import { homeSectionSlot } from '../slots';
import { FeatureLinks } from './FeatureLinks';
import { TabPage } from './TabPage';

export function HomeTab() {
  const { t } = useTranslation('nav');
  const sections = homeSectionSlot.useEntries();
  return (
    <TabPage routeName="index" title={t('pageTitles.dashboard')} intro={<Banner />} belowHeader>
      <FeatureLinks tab="home" />
      {sections.map(({ name, Component }) => (
        <Component key={name} />
      ))}
      <SheetSection>
        <InboxRow />
      </SheetSection>
    </TabPage>
  );
}

function Banner() {
  const { bannerAnnouncement, announcementsLoaded, dismissBannerAnnouncement } = useAnnouncements();
  const hasDismissedOne = useAnnouncementStore((state) =>
    state.viewedIds.some((id) => id.startsWith('banner:')),
  );
  const hasClassicProgress = useClassicProgress(bannerAnnouncement?.requiresClassicProgress === true);
  // There is nearly always one for those who never closed any: its room is kept while it loads.
  if (!announcementsLoaded && !hasDismissedOne) return <View style={{ height: NOTICE_HEIGHT }} />;
  if (!bannerAnnouncement || !matchesClassicProgressRequirement(bannerAnnouncement, hasClassicProgress)) {
    return null;
  }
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
