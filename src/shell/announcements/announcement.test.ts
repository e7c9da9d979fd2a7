import {
  type Announcement,
  filterActive,
  filterBySurface,
  isSurfaceDismissible,
  pickFirst,
} from './announcement';
import { mapWebHrefToMobileRoute } from './announcementCta';
import { getAnnouncementUrl, parseAnnouncementsResponse } from './announcementFile';

const entry = (fields: Partial<Announcement>): Announcement => ({
  id: 'a',
  type: 'release',
  title: 'Title',
  content: 'Text',
  publishedAt: '2026-01-01T00:00:00Z',
  ...fields,
});

test.each<[Partial<Announcement>, shown: string[]]>([
  [{ display: { banner: true } }, ['banner']],
  [{ display: { banner: {} }, surface: 'modal' }, ['banner']],
  [{ display: { banner: { visible: false, dismissible: true } } }, []],
  [{ display: { banner: null, modal: true } }, ['modal']],
  [{ display: null, surface: 'banner' }, ['banner']],
  [{ surface: 'both' }, ['modal']],
  [{}, []],
])('%j shows on %j', (fields, shown) => {
  const surfaces = (['modal', 'banner'] as const).filter(
    (surface) => filterBySurface([entry(fields)], surface).length > 0,
  );
  expect(surfaces).toEqual(shown);
});

test('a banner can be dismissed only when it says so', () => {
  const dismissible = (banner: object | boolean | null) =>
    isSurfaceDismissible(entry({ display: { banner } }), 'banner');
  expect([{ dismissible: true }, {}, true, null].map(dismissible)).toEqual([true, false, false, false]);
});

test.each<[Partial<Announcement>, boolean]>([
  [{ visible: false }, false],
  [{ startAt: '2026-03-02T00:00:00Z' }, false],
  [{ endAt: '2026-02-28T00:00:00Z' }, false],
  [{ startAt: 'soon', endAt: 'later' }, true],
  [{ minBuildNumber: 99 }, true],
])('%j is active: %s', (fields, active) => {
  expect(filterActive([entry(fields)], Date.parse('2026-03-01T00:00:00Z'))).toHaveLength(active ? 1 : 0);
});

test('the newest comes first, of equals the first listed', () => {
  const list = ['01', '03', '03', '02'].map((day, index) =>
    entry({ id: String(index), publishedAt: `2026-01-${day}T00:00:00Z` }),
  );
  expect(pickFirst(list)?.id).toBe('1');
  expect(pickFirst([])).toBeUndefined();
});

test.each([
  [{ announcements: [null, 3, 'x', entry({})] }, [entry({})]],
  [
    { id: 'v', content: 'News', version: '2.1' },
    [{ id: 'v', content: 'News', type: 'release', surface: 'modal', title: 'v2.1' }],
  ],
  [{ id: 'v', content: 'News', title: 'Own' }, [expect.objectContaining({ title: 'Own' })]],
  [{ id: 'v', content: 'News' }, [expect.objectContaining({ title: 'Update' })]],
  [{ id: 5, content: 'News' }, []],
  [{ announcements: 'none' }, []],
  [null, []],
])('%j is read', (reply, announcements) => {
  expect(parseAnnouncementsResponse(reply)).toEqual(announcements);
});

test('the file’s address names the build and the channel', () => {
  const webBase = 'https://site.example/';
  expect(getAnnouncementUrl('en', { webBase, build: 0, channel: 'a&b' })).toBe(
    'https://site.example/announcements/en.json?build=0&channel=a%26b',
  );
  expect(getAnnouncementUrl('fr', { webBase, channel: '' })).toBe(
    'https://site.example/announcements/zh.json',
  );
});

test.each([
  ['', '/', false],
  ['/course/v3', '/(tabs)/course', false],
  ['/course/v3/abc', '/course/v3/abc', false],
  ['/dictionary', '/dictionary/lookup', false],
  ['/dictionary/abc', '/dictionary/abc', false],
  ['/letter-training/x', '/training/letter-training/x', false],
  ['/study?mode=learn', '/study/session?mode=learn', false],
  ['/help?topic=1', 'https://site.example/help?topic=1', true],
  ['https://other.example', 'https://other.example', true],
])('the link "%s" leads to %s', (href, route, external) => {
  expect(mapWebHrefToMobileRoute(href, { webBaseUrl: 'https://site.example/' })).toEqual({ route, external });
});
