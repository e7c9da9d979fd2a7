import { getListDetailGeometry, isListDetailHostPath } from './listDetailRules';
import {
  getHomeWideLayout,
  getTabWideLayout,
  isListDetailSplit,
  isTabFullWidth,
  tabRouteNameOf,
} from './tabLayout';
import { getWindowTier } from './windowTiers';

test.each([
  [599, 'compact'],
  [600, 'medium'],
  [1023, 'medium'],
  [1024, 'expanded'],
])('a window %i wide is %s', (width, tier) => expect(getWindowTier(width)).toBe(tier));

test.each([NaN, Infinity, -Infinity])('%f is no window width', (width) => {
  expect(() => getWindowTier(width)).toThrow('window width must be finite');
});

test.each([
  [1000, 5000, null, 'single'],
  [1440, 1176, 'split', 'split'],
  [1440, 1175, 'single', 'single'],
  [500, 500, null, null],
])('a window of %i with content of %i: tabs %s, home %s', (width, content, tabs, home) => {
  expect(getTabWideLayout(width, content)).toBe(tabs);
  expect(getHomeWideLayout(width, content)).toBe(home);
});

test.each([
  [860, 0, true],
  [1000, 256, true],
  [2000, 88, false],
  [859, 0, false],
])('content of %i beside navigation of %i splits: %s', (content, nav, split) => {
  expect(isListDetailSplit(content, nav)).toBe(split);
});

test('home always takes the whole width, other tabs when they split', () => {
  expect(isTabFullWidth('index', null)).toBe(true);
  expect(isTabFullWidth('profile', 'single')).toBe(false);
  expect(isTabFullWidth('profile', 'split')).toBe(true);
  expect(isTabFullWidth('settings', 'split')).toBe(false);
  expect(tabRouteNameOf('(home)')).toBe('index');
  expect(() => tabRouteNameOf('settings')).toThrow('未知 Tab 路由：settings');
});

test.each([
  ['settings', '/settings/font/x', true],
  ['word-lists', '/word-lists/42', true],
  ['word-lists', '/word-lists/42/edit', false],
  ['course', '/course/v3/level/3/vocabulary', true],
  ['messages/index', '/messages', true],
  ['study', '/settings', false],
])('%s at %s shows list and detail: %s', (route, path, expected) => {
  expect(isListDetailHostPath(route, path)).toBe(expected);
});

test.each([
  [860, { listWidth: 300, gutter: 24, frameWidth: 812, paneWidth: 488 }],
  [927, { listWidth: 300, gutter: 24 }],
  [928, { listWidth: 360, gutter: 32, frameWidth: 864, paneWidth: 480 }],
  [1500, { frameWidth: 1112, paneWidth: 728 }],
])('list and detail in %i', (width, geometry) => {
  expect(getListDetailGeometry(width)).toMatchObject(geometry);
});
