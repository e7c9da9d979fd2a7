import { createContext, type ReactNode, Suspense, use, useEffect, useState } from 'react';

import { usePrivacyConsentStore } from '@/auth/privacy/privacyConsent';
import { useDisplayLocale } from '@/locales/localeStore';
import { isCnRegion } from '@/platform/appRegion';

import {
  type Announcement,
  filterBySurface,
  isSurfaceDismissible,
  needsClassicProgressForModal,
  pickFirst,
  pickModalAnnouncement,
} from './announcement';
import { loadAnnouncements } from './announcementFile';
import { AnnouncementModal } from './AnnouncementModal';
import { useAnnouncementStore } from './announcementStore';
import { useClassicProgress } from './useClassicProgress';

/** Lets the first screen appear before something covers it. */
const MODAL_DELAY_MS = 1500;

export interface AnnouncementsContextValue {
  bannerAnnouncement?: Announcement;
  /** The first load has ended, well or badly. */
  announcementsLoaded: boolean;
  dismissBannerAnnouncement: (announcement: Announcement) => void;
}

const AnnouncementsContext = createContext<AnnouncementsContextValue>({
  announcementsLoaded: false,
  dismissBannerAnnouncement: () => {},
});

export const useAnnouncements = () => use(AnnouncementsContext);

function useActiveAnnouncements() {
  // They come in the script that is read.
  const language = useDisplayLocale();
  const [announcements, setAnnouncements] = useState<Announcement[]>([]);
  const [loaded, setLoaded] = useState(false);
  useEffect(() => {
    let overtaken = false;
    loadAnnouncements(language === 'en' ? 'en' : 'zh')
      .catch((error: unknown) => {
        console.warn('Error loading announcements:', error);
        return null;
      })
      .then((active) => {
        if (overtaken) return;
        if (active) setAnnouncements(active);
        setLoaded(true);
      });
    return () => {
      overtaken = true;
    };
  }, [language]);
  return { announcements, loaded };
}

/** Opens a while after there is something to show; closed by the user, it waits for another announcement. */
function useDelayedOpening(announcementId: string | undefined) {
  const [isOpen, setOpen] = useState(false);
  if (announcementId === undefined && isOpen) setOpen(false);
  useEffect(() => {
    if (announcementId === undefined) return;
    const timer = setTimeout(() => setOpen(true), MODAL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [announcementId]);
  return [isOpen, () => setOpen(false)] as const;
}

/** Loads what the makers announce, shows the newest once over the app and offers a banner to the screens. */
export function AnnouncementProvider({ children }: { children: ReactNode }) {
  const viewedIds = useAnnouncementStore((state) => state.viewedIds);
  const markAsViewed = useAnnouncementStore((state) => state.markAsViewed);
  const { announcements, loaded } = useActiveAnnouncements();

  // A bare id is how earlier versions kept it.
  const isViewed = ({ id }: Announcement) => viewedIds.includes(`modal:${id}`) || viewedIds.includes(id);
  const hasClassicProgress = useClassicProgress(needsClassicProgressForModal(announcements, isViewed));
  const modalAnnouncement = pickModalAnnouncement(announcements, hasClassicProgress, isViewed);
  // The China edition's first question comes before anything else.
  const hasAgreed = usePrivacyConsentStore((state) => state.launchAccepted) || !isCnRegion();
  const [isOpen, close] = useDelayedOpening(hasAgreed ? modalAnnouncement?.id : undefined);

  const banners = filterBySurface(announcements, 'banner').filter(
    (announcement) =>
      !isSurfaceDismissible(announcement, 'banner') || !viewedIds.includes(`banner:${announcement.id}`),
  );
  const value: AnnouncementsContextValue = {
    bannerAnnouncement: pickFirst(banners),
    announcementsLoaded: loaded,
    dismissBannerAnnouncement(announcement) {
      if (isSurfaceDismissible(announcement, 'banner')) markAsViewed(`banner:${announcement.id}`);
    },
  };

  return (
    <AnnouncementsContext value={value}>
      {children}
      {modalAnnouncement && isOpen && (
        // Its texts may still be on their way; the app below it goes on.
        <Suspense>
          <AnnouncementModal
            announcement={modalAnnouncement}
            isOpen
            onClose={() => {
              markAsViewed(`modal:${modalAnnouncement.id}`);
              close();
            }}
            onDismiss={close}
          />
        </Suspense>
      )}
    </AnnouncementsContext>
  );
}
