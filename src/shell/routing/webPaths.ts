/**
 * The web site and the app show much of the same content, each under its own paths. Here is the one map between them.
 */
import type { AppLocale } from '@/locales/localeStore';
import type { AppRegion } from '@/platform/appRegion';

/** Where the site serves its app-style pages. */
export const APP_BASE_PATH = '/app';
export const LOCALE_PREFIXES = ['/zh', '/en'] as const;

/** Site pages that the app shows in its in-app web view. */
export const APP_WEBVIEW_PATHS: readonly string[] = [
  '/reading',
  '/statistics',
  '/campaign/v3-beta',
  '/campaign/classic-retirement',
  '/grammar',
  '/grammar/consonants',
  '/grammar/vowels',
  '/grammar/rules',
  '/help',
  '/terms',
  '/privacy',
  '/blog',
  '/legal/cn/algorithm',
  '/legal/cn/sdk-list',
  '/legal/cn/minor-protection',
  '/legal/cn/report',
  '/legal/cn/privacy',
  '/legal/cn/terms',
];

/** Site path → app route. */
export const STATIC_APP_ROUTES: ReadonlyMap<string, string> = new Map([
  ['/dashboard', '/'],
  ['/course', '/course'],
  ['/study', '/study'],
  ['/study/session', '/study/session'],
  ['/study/focus-practice', '/study/focus-practice'],
  ['/dictionary', '/dictionary'],
  ['/explore', '/explore'],
  ['/settings', '/settings'],
  ['/settings/profile', '/settings/profile'],
  ['/settings/font', '/settings/font'],
  ['/settings/learned-words', '/learned-words'],
  ['/word-lists', '/word-lists'],
  ['/word-lists/public', '/word-lists/public'],
  ['/tutor', '/tutor'],
  ['/chat', '/conversation'],
  ['/messages', '/messages'],
  ['/initials/training', '/training/initials'],
  ['/vowels/training', '/training/vowels'],
  ['/finals/training', '/training/finals'],
  ['/letter-training', '/training/letter-training'],
  ['/training/syllable', '/training/syllable'],
  ['/training/typing', '/training/typing'],
  ['/course/v3', '/course/v3'],
  ['/games', '/games'],
  ['/games/syllable-match', '/games/syllable-match'],
  ['/games/memory-match', '/games/memory-match'],
  ['/games/word-pair-match', '/games/word-pair-match'],
  ['/games/word-triple-match', '/games/word-triple-match'],
  ['/games/wordle', '/games/wordle'],
  ['/games/crossword', '/games/crossword'],
  ['/games/consonant-2048', '/games/consonant-2048'],
  ['/leaderboard', '/leaderboard'],
]);

/** App route → site path: the table above read backwards, but for routes without a page of their own. */
const SITE_PATHS: ReadonlyMap<string, string> = new Map([
  ...[...STATIC_APP_ROUTES]
    .filter(([sitePath]) => sitePath !== '/games')
    .map(([sitePath, route]): [string, string] => [route, sitePath]),
  ['/study/session', '/study'],
  ['/study/focus-practice', '/study'],
  ['/dictionary/lookup', '/dictionary'],
  ['/login', '/auth'],
]);

/** The same on both sides. */
export const DYNAMIC_APP_ROUTES: readonly string[] = [
  '/course/v3/[unitId]/learn/[subOrder]',
  '/course/v3/[unitId]/vocabulary',
  '/course/v3/level/[levelId]',
  '/course/v3/[unitId]',
  '/word-lists/[id]',
];

/** "stay": no native screen shows this page. */
export type WebPathResolution = { kind: 'app'; route: string } | { kind: 'stay' };

export function resolveWebPath(path: string): WebPathResolution {
  const [prefixedPage, query] = splitQuery(path);
  const page = stripLocalePrefix(prefixedPage);
  if (isAtOrUnder(page, '/auth')) return { kind: 'app', route: '/login' };

  const parameters = new URLSearchParams(query);
  if (page === '/dictionary' && parameters.get('word')) {
    return { kind: 'app', route: `/dictionary/lookup${query}` };
  }
  const studyMode = parameters.get('mode') ?? '';
  if (page === '/study' && (['learn', 'review'].includes(studyMode) || parameters.get('questionType'))) {
    return { kind: 'app', route: `/study/session${query}` };
  }
  const route = STATIC_APP_ROUTES.get(page) ?? matchDynamicRoute(page);
  return route === undefined ? { kind: 'stay' } : { kind: 'app', route: route + query };
}

export function appRouteToWebPath(route: string, locale: AppLocale, edition: AppRegion): string {
  const [path, query] = splitQuery(route);
  const sitePath = SITE_PATHS.get(path) ?? matchDynamicRoute(path);
  if (sitePath === undefined) return withLocalePrefix('/dashboard', locale, edition);
  return withLocalePrefix(sitePath, locale, edition) + query;
}

/** Pages in the edition's own language carry no prefix. */
export function withLocalePrefix(path: string, locale: AppLocale, edition: AppRegion): string {
  const ownLanguage = edition === 'cn' ? 'zh' : 'en';
  return locale === ownLanguage ? path : `/${locale}${path}`;
}

export function stripLocalePrefix(path: string): string {
  for (const prefix of LOCALE_PREFIXES) {
    if (path === prefix) return '/';
    if (path.startsWith(`${prefix}/`)) return path.slice(prefix.length);
  }
  return path;
}

export function isAtOrUnder(path: string, parent: string): boolean {
  return path === parent || path.startsWith(`${parent}/`);
}

/** `path` comes without query. */
export function isWebviewPath(path: string): boolean {
  return APP_WEBVIEW_PATHS.some((page) => isAtOrUnder(path, page));
}

/** The path's segments that stand where the pattern has "[name]"; null when they don't fit. */
export function matchPattern(pattern: string, path: string): string[] | null {
  const expected = segmentsOf(pattern);
  const actual = segmentsOf(path);
  if (expected.length !== actual.length) return null;
  if (expected.some((segment, i) => !isCapture(segment) && segment !== actual[i])) return null;
  return actual.filter((_, i) => isCapture(expected[i]));
}

function matchDynamicRoute(path: string): string | undefined {
  for (const pattern of DYNAMIC_APP_ROUTES) {
    const captured = matchPattern(pattern, path);
    if (captured) {
      const segments = segmentsOf(pattern).map((segment) =>
        isCapture(segment) ? captured.shift() : segment,
      );
      return `/${segments.join('/')}`;
    }
  }
  return undefined;
}

function isCapture(segment: string): boolean {
  return segment.startsWith('[') && segment.endsWith(']');
}

function segmentsOf(path: string): string[] {
  return path.split('/').filter(Boolean);
}

/** The query keeps its "?". */
export function splitQuery(path: string): [page: string, query: string] {
  const start = path.indexOf('?');
  return start < 0 ? [path, ''] : [path.slice(0, start), path.slice(start)];
}
