import { useLocaleStore } from '@/locales/localeStore';
import { getWebBase } from '@/platform/serverAddress';
import { withAppEmbedParam, withoutAppEmbedParam } from '@/platform/webView/embedParam';

import { getWebViewPageTitle, isWebViewPage } from '../routing/webViewPages';
import { isEmbeddedInApp } from './embedMarker';
import { buildPageUrl, isSameDomain, toPageToken } from './pageAddress';
import { messageIdOf, readWebViewRoute } from './webViewRoute';

test.each([
  ['/statistics', true, 'Statistics'],
  ['/reading?x=1', true, 'AI Reading'],
  ['/grammar/vowels', true, 'Vowels'],
  ['/grammar/vowels/long', true, 'Grammar'],
  ['/messages/42', false, 'Messages'],
  ['/zh/privacy', false, ''],
  ['/', false, ''],
])('%s: a page %s, titled "%s"', (path, isPage, title) => {
  useLocaleStore.setState({ locale: 'en' });
  expect(isWebViewPage(path)).toBe(isPage);
  expect(getWebViewPageTitle(path)).toBe(title);
});

test('the address carries language and font', () => {
  expect(buildPageUrl('/reading?from=course&unitId=3', 'zh', 'sarabun')).toBe(
    `${getWebBase()}/zh/reading?from=course&unitId=3&__thaiFont=sarabun`,
  );
  expect(buildPageUrl('/statistics', 'en', 'sarabun')).toBe(`${getWebBase()}/statistics`);
  expect(toPageToken('a.b-c_1"; alert(1)\r\n')).toBe('a.b-c_1alert1');
});

test.each([
  ['https://a.example:81/x', 'http://a.example:81', true],
  ['https://a.example', 'https://a.example:81', false],
  ['mailto:a@a.example', 'https://a.example', false],
  ['nothing', 'nothing', false],
])('%s and %s share a host: %s', (a, b, same) => expect(isSameDomain(a, b)).toBe(same));

test.each([
  [{ slug: ['reading'], from: 'course', unitId: '3' }, '/reading?from=course&unitId=3'],
  [{ slug: 'help', q: 'a b', tag: ['x', 'y'], gone: undefined }, '/help?q=a%20b&tag=x%2Cy'],
  [{}, '/'],
])('route parameters %j show %s', (parameters, path) => {
  expect(readWebViewRoute(parameters).path).toBe(path);
});

test('messages and games are told apart from other pages', () => {
  expect([messageIdOf('/messages/a b'), messageIdOf('/messages'), messageIdOf('/help/1')]).toEqual([
    'a b',
    null,
    null,
  ]);
  expect(readWebViewRoute({ slug: ['games', 'crossword'] }).needsExitConfirm).toBe(true);
});

test('the mark for pages inside the app', () => {
  expect(withAppEmbedParam('/page#top')).toBe('/page?embed=app#top');
  expect(withAppEmbedParam('/page?x=1')).toBe('/page?x=1&embed=app');
  for (const url of ['/page#top', '/page?x=1'])
    expect(withoutAppEmbedParam(withAppEmbedParam(url))).toBe(url);
  const page = (search: string, parent: unknown) => ({ location: { search }, parent }) as unknown as Window;
  const alone = page('?embed=app', null);
  Object.assign(alone, { parent: alone });
  expect(isEmbeddedInApp(alone)).toBe(false);
  expect(isEmbeddedInApp(page('?embed=app', {}))).toBe(true);
  expect(isEmbeddedInApp(page('', { location: { pathname: '/app/study' } }))).toBe(true);
  expect(isEmbeddedInApp(page('', { location: { pathname: '/apple' } }))).toBe(false);
});
