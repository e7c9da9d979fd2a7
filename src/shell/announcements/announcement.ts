/** What the makers announce, and the rules for which of it shows where. */

export interface SurfaceOptions {
  visible?: boolean;
  dismissible?: boolean;
}

type SurfaceDisplay = boolean | SurfaceOptions | null;

export type AnnouncementSurface = 'modal' | 'banner';

export interface Announcement {
  id: string;
  type: 'release' | 'marketing' | 'system';
  title: string;
  /** Lines of a small Markdown; see SimpleMarkdown. */
  content: string;
  display?: Partial<Record<AnnouncementSurface, SurfaceDisplay>> | null;
  /** An older way to say where it shows, for entries without `display`. "both" means the modal only. */
  surface?: AnnouncementSurface | 'both';
  /** `href` is a path of the web site or a full address. */
  cta?: { text: string; href: string } | null;
  publishedAt: string;
  startAt?: string;
  endAt?: string;
  visible?: boolean;
  /** The server applies it; it gets the build with the request. */
  minBuildNumber?: number;
  /** Only for learners who have progress in the classic course. */
  requiresClassicProgress?: boolean;
}

type ViewedTest = (announcement: Announcement) => boolean;

/** A date that can't be read never hides an entry. */
export function filterActive(list: Announcement[], now = Date.now(), buildNumber?: number): Announcement[] {
  return list.filter(({ visible, minBuildNumber, startAt, endAt }) => {
    if (visible === false) return false;
    if (minBuildNumber && buildNumber !== undefined && buildNumber < minBuildNumber) return false;
    return !(startAt && Date.parse(startAt) > now) && !(endAt && Date.parse(endAt) < now);
  });
}

function isShownOn({ display, surface }: Announcement, asked: AnnouncementSurface): boolean {
  if (!display) return surface === asked || (surface === 'both' && asked === 'modal');
  const member = display[asked];
  return typeof member === 'object' && member !== null ? member.visible !== false : member === true;
}

export function filterBySurface(list: Announcement[], surface: AnnouncementSurface): Announcement[] {
  return list.filter((announcement) => isShownOn(announcement, surface));
}

export function isSurfaceDismissible({ display }: Announcement, surface: AnnouncementSurface): boolean {
  const member = display?.[surface];
  return typeof member === 'object' && member?.dismissible === true;
}

export function matchesClassicProgressRequirement(
  { requiresClassicProgress }: Announcement,
  hasClassicProgress: boolean | undefined,
): boolean {
  return !requiresClassicProgress || hasClassicProgress === true;
}

/** Whether the choice of the modal depends on the learner's progress at all. */
export function needsClassicProgressForModal(list: Announcement[], isViewed: ViewedTest): boolean {
  return filterBySurface(list, 'modal').some(
    (announcement) => announcement.requiresClassicProgress === true && !isViewed(announcement),
  );
}

export function pickModalAnnouncement(
  list: Announcement[],
  hasClassicProgress: boolean | undefined,
  isViewed: ViewedTest,
): Announcement | undefined {
  const open = filterBySurface(list, 'modal').filter(
    (announcement) =>
      !isViewed(announcement) && matchesClassicProgressRequirement(announcement, hasClassicProgress),
  );
  return pickFirst(open);
}

/** The newest; of two equally new ones the first in the list. */
export function pickFirst(list: Announcement[]): Announcement | undefined {
  const publishedAt = (announcement: Announcement) => Date.parse(announcement.publishedAt) || 0;
  return list.reduce<Announcement | undefined>(
    (newest, next) => (newest && publishedAt(newest) >= publishedAt(next) ? newest : next),
    undefined,
  );
}
