import type { ReactNode } from 'react';
import { View } from 'react-native';

import { matchesClassicProgressRequirement } from '@/shell/announcements/announcement';
import { AnnouncementBannerCard } from '@/shell/announcements/AnnouncementBannerCard';
import { useAnnouncements } from '@/shell/announcements/AnnouncementProvider';
import { useAnnouncementStore } from '@/shell/announcements/announcementStore';
import { NOTICE_HEIGHT } from '@/shell/NoticeCard';

/** What the makers announce; null when there is nothing. */
export function useAnnouncementBanner(hasClassicProgress: boolean | undefined): ReactNode {
  const { bannerAnnouncement, announcementsLoaded, dismissBannerAnnouncement } = useAnnouncements();
  const hasDismissedOne = useAnnouncementStore((state) =>
    state.viewedIds.some((id) => id.startsWith('banner:')),
  );
  // There is nearly always one for those who never closed any: its room is kept while it loads.
  if (!announcementsLoaded && !hasDismissedOne) return <View style={{ height: NOTICE_HEIGHT }} />;
  if (!bannerAnnouncement || !matchesClassicProgressRequirement(bannerAnnouncement, hasClassicProgress)) {
    return null;
  }
  return (
    <AnnouncementBannerCard
      announcement={bannerAnnouncement}
      onDismiss={() => dismissBannerAnnouncement(bannerAnnouncement)}
    />
  );
}
