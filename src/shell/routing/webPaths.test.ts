import {
  buildNewUiHref,
  isLegacyHostAllowedRoute,
  legacyAppRedirectHref,
} from '../otherHosts/uiVersionLinks';
import { isAppReturnPath, isSafeRedirectPath, resolveAuthRedirectTarget } from './authRedirects';
import { appRouteToWebPath, matchPattern, resolveWebPath } from './webPaths';

test.each([
  ['/zh/dashboard', '/'],
  ['/en', null],
  ['/zhx/dashboard', null],
  ['/zh/auth/callback?x=1', '/login'],
  ['/dictionary?word=', '/dictionary?word='],
  ['/dictionary?word=ma', '/dictionary/lookup?word=ma'],
  ['/study?mode=daily', '/study?mode=daily'],
  ['/study?mode=review&n=3', '/study/session?mode=review&n=3'],
  ['/study?questionType=tone', '/study/session?questionType=tone'],
  ['/word-lists/public', '/word-lists/public'],
  ['/word-lists/abc/', '/word-lists/abc'],
  ['/course/v3/u1/learn/2?from=mail', '/course/v3/u1/learn/2?from=mail'],
  ['/reading', null],
  ['constructor', null],
])('the site path %s leads to the route %s', (path, route) => {
  expect(resolveWebPath(path)).toEqual(route === null ? { kind: 'stay' } : { kind: 'app', route });
});

test.each([
  ['/study/session?mode=learn', 'en', 'global', '/study?mode=learn'],
  ['/games?x=1', 'en', 'global', '/dashboard'],
  ['/', 'zh', 'global', '/zh/dashboard'],
  ['/login', 'zh', 'cn', '/auth'],
  ['/course/v3/level/2', 'en', 'cn', '/en/course/v3/level/2'],
] as const)('the route %s (%s, %s) has the site path %s', (route, locale, edition, path) => {
  expect(appRouteToWebPath(route, locale, edition)).toBe(path);
});

test('a pattern captures in order and needs every segment', () => {
  expect(matchPattern('/course/v3/[unitId]/learn/[subOrder]', '/course/v3/7/learn/2/')).toEqual(['7', '2']);
  expect(matchPattern('/games', '/games')).toEqual([]);
  expect(matchPattern('/word-lists/[id]', '/word-lists')).toBeNull();
});

test.each([
  ['/study?mode=learn#top', '/study?mode=learn#top'],
  ['/a/b/../c', '/a/c'],
  ['', null],
  ['https://other.example/x', null],
  ['//other.example', null],
  ['/.//other.example', null],
  ['/\t/other.example', null],
  ['javascript:alert(1)', null],
  ['/x\\y', null],
  ['/x%5Cy', null],
  ['/%zz', null],
  ['/authors', null],
  ['/zh/auth/login', null],
  ['/x/../%61uth', null],
])('%s is a safe redirect: %s', (value, expected) => {
  expect(isSafeRedirectPath(value)).toBe(expected);
});

test.each([
  ['/app', true],
  ['/app/x?next=//y', true],
  ['/apple', false],
  ['/app//x', false],
  ['/app/../x', false],
  ['/app/%2e%2e/app/x', false],
  ['/app/'.padEnd(512, 'x'), true],
  ['/app/'.padEnd(513, 'x'), false],
])('%s is a return path of the app: %s', (path, expected) => {
  expect(isAppReturnPath(path)).toBe(expected);
});

test.each([
  ['/zh/dashboard', '/app/'],
  ['/zh/help/audio?x=1#y', '/app/webview/help/audio?x=1#y'],
  ['/pricing', '/pricing'],
  ['//other.example', null],
])('after a sign-in on the site, %s leads to %s', (value, target) => {
  expect(resolveAuthRedirectTarget(value)).toBe(target);
});

test('links from older pages keep their query, less what belongs to the old page', () => {
  expect(legacyAppRedirectHref('/zh/games/wordle', '?_rsc=1&level=2&locale=zh', 'zh')).toBe(
    '/app/games/wordle?level=2&locale=zh&via=legacy-app',
  );
  expect(legacyAppRedirectHref('/games', '', 'en')).toBeNull();
  expect(buildNewUiHref('/reading?x=1', 'en')).toBe('/app/webview/reading?locale=en&via=entry');
  expect(isLegacyHostAllowedRoute('/leaderboard?x=1')).toBe(true);
  expect(isLegacyHostAllowedRoute('/games')).toBe(false);
});
