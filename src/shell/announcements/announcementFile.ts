import { loadHant, toHantDeep } from '@/locales/hant/loader';
import { type AppLocale, getDisplayLocale } from '@/locales/localeStore';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { getWebBase } from '@/platform/serverAddress';
import { wholeBody } from '@/services/sendRequest';

import { getReleaseChannel } from '../appVersion/releaseChannel';
import { type Announcement, filterActive } from './announcement';

const TIMEOUT_MS = 10_000;

interface FileQuery {
  webBase?: string;
  build?: number;
  channel?: string;
}

export function getAnnouncementUrl(
  language: string = 'zh',
  { webBase = getWebBase(), build, channel }: FileQuery = {},
): string {
  const file = `${webBase.replace(/\/$/, '')}/announcements/${language === 'en' ? 'en' : 'zh'}.json`;
  const query = [
    build !== undefined && `build=${build}`,
    channel && `channel=${encodeURIComponent(channel)}`,
  ].filter(Boolean);
  return query.length > 0 ? `${file}?${query.join('&')}` : file;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Entries that aren't announcements at all are left out. */
export function parseAnnouncementsResponse(reply: unknown): Announcement[] {
  if (!isRecord(reply)) return [];
  if (Array.isArray(reply.announcements)) {
    return reply.announcements.filter((entry) => isRecord(entry) && typeof entry.content === 'string');
  }
  if (typeof reply.id !== 'string' || typeof reply.content !== 'string') return [];
  // Older servers send one announcement, and of it only what the release notes need.
  const { version, ...announcement } = reply;
  const title = version === undefined || version === null || version === '' ? 'Update' : `v${version}`;
  return [{ type: 'release', surface: 'modal', title, ...announcement } as unknown as Announcement];
}

/** Null when the server refuses. */
export async function loadAnnouncements(language: AppLocale): Promise<Announcement[] | null> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT_MS);
  try {
    const url = getAnnouncementUrl(language, {
      build: Number(getInstalledVersion().build) || 0,
      channel: getReleaseChannel(),
    });
    const reply = await fetch(url, {
      headers: { 'X-Platform': 'android' },
      credentials: 'omit',
      signal: abort.signal,
    });
    if (!reply.ok) {
      console.warn('Failed to load announcements:', reply.status);
      return null;
    }
    return filterActive(parseAnnouncementsResponse(await readInDisplayScript(reply)));
  } finally {
    clearTimeout(timer);
  }
}

async function readInDisplayScript(reply: Response): Promise<unknown> {
  const value: unknown = await wholeBody(reply.json());
  if (getDisplayLocale() !== 'zh-Hant') return value;
  await loadHant();
  return toHantDeep(value);
}
