import {
  settingsNavRootOf,
  type SettingsRoute,
  toExpandedStack,
  toNarrowRestoredStack,
  toNarrowStack,
} from './stackRules';

/** "font*" stands for a page that the navigator still has to make. */
const routes = (names: string): SettingsRoute[] =>
  names
    .split(' ')
    .filter(Boolean)
    .map((name) => (name.endsWith('*') ? { name: name.slice(0, -1) } : { name, key: `${name}-1` }));

test.each([
  ['index', '', 'profile*'],
  ['index', '/settings/help', 'help*'], // the section shown last
  ['index general', '', 'general'],
  ['index font', '', 'general* font'],
  ['general font', '', null],
  ['general', '/settings/help', null],
])('beside the list, [%s] after "%s" becomes [%s]', (before, lastPath, after) => {
  expect(toExpandedStack(routes(before), lastPath, null)).toEqual(after && routes(after));
});

test('whoever goes back to a page below which its section was put already, leaves it', () => {
  expect(toExpandedStack(routes('font'), '', 'font-1')).toEqual(routes('general*'));
  expect(toExpandedStack(routes('font'), '', 'font-0')).toEqual(routes('general* font'));
});

test.each([
  ['general font', 'index* general font', 'index* font'],
  ['profile', 'index* profile', 'index*'],
  ['index help', null, null],
  ['', null, null],
])('without the list, [%s] becomes [%s], and later [%s]', (before, narrowed, restored) => {
  expect(toNarrowStack(routes(before))).toEqual(narrowed && routes(narrowed));
  expect(toNarrowRestoredStack(routes(before))).toEqual(restored && routes(restored));
});

test('a browser’s Back can bring the page again that it was to leave', () => {
  expect(toNarrowRestoredStack(routes('general font'), 'font-1')).toEqual(routes('index* general'));
  expect(toNarrowRestoredStack(routes('general'), 'general-1')).toEqual(routes('index*'));
});

test('a page of a section marks the section', () => {
  expect(['font', 'compliance', 'privacy'].map(settingsNavRootOf)).toEqual(['general', 'help', 'privacy']);
});
