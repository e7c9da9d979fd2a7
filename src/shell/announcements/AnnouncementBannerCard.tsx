import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { NoticeCard } from '../NoticeCard';
import { type Announcement, isSurfaceDismissible } from './announcement';
import { followAnnouncementCta } from './announcementCta';

interface AnnouncementBannerCardProps {
  announcement: Announcement;
  onDismiss?: () => void;
  testID?: string;
}

export function AnnouncementBannerCard({
  announcement,
  onDismiss,
  testID = 'announcement-banner',
}: AnnouncementBannerCardProps) {
  const { surface } = useAppTheme();
  const { title, cta } = announcement;
  const canDismiss = onDismiss && isSurfaceDismissible(announcement, 'banner');
  return (
    <NoticeCard
      testID={testID}
      icon="bolt"
      onPress={cta ? () => followAnnouncementCta(cta.href) : undefined}
      dismiss={canDismiss ? { label: 'Dismiss announcement', onPress: onDismiss } : undefined}
    >
      <Text
        testID={`${testID}-title`}
        numberOfLines={1}
        style={{ fontSize: 14, fontWeight: '600', color: surface.text }}
      >
        {title}
      </Text>
    </NoticeCard>
  );
}
