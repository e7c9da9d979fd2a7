import {
  getScreenRouteProperties,
  type RouteState,
  screenRouteFromState,
  setScreenRouteSource,
} from './screenRoute';

const nested = (...names: string[]): RouteState => {
  const [name, ...inner] = names;
  return { routes: [{ name, state: inner.length ? nested(...inner) : undefined }] };
};

test.each<[string | null, RouteState]>([
  ['/', nested('(tabs)', '(home)', 'index')],
  ['/word-lists/[id]', nested('__root', 'word-lists/[id]')],
  ['/course', { routes: [{ name: '(tabs)', params: { screen: 'course', params: { id: 1 } } }] }],
  ['/b', { index: 1, routes: [{ name: 'a' }, { name: 'b' }] }],
  [null, nested('__root')],
  [null, { routes: [] }],
])('%s', (route, state) => {
  expect(screenRouteFromState(state)).toBe(route);
});

test('there is no route before the navigator is ready', () => {
  let ready = false;
  setScreenRouteSource({ isReady: () => ready, getRootState: () => nested('course') });
  expect(getScreenRouteProperties()).toEqual({});
  ready = true;
  expect(getScreenRouteProperties()).toEqual({ screen_route: '/course' });
});
