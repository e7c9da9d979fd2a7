import { render } from '@testing-library/react-native';

import { NotFoundRedirect } from './NotFoundRedirect';

const mockRoute = { path: '', parameters: {} };
const mockRedirect = jest.fn((_props: { href: string }) => null);
jest.mock('expo-router', () => ({
  usePathname: () => mockRoute.path,
  useLocalSearchParams: () => mockRoute.parameters,
  Redirect: (props: { href: string }) => mockRedirect(props),
}));

test.each([
  ['/zh/dictionary', { word: 'น้ำ' }, `/dictionary/lookup?word=${encodeURIComponent('น้ำ')}`],
  ['/zh/dictionary', {}, '/dictionary'],
  ['/settings', { tab: 'font' }, '/'], // the route that it stands for has no screen yet
  ['/nowhere', {}, '/'],
])('%s with %j leads to %s', (path, parameters, target) => {
  mockRoute.path = path;
  mockRoute.parameters = { 'not-found': path.split('/').slice(1), ...parameters };
  render(<NotFoundRedirect />);
  expect(mockRedirect).toHaveBeenLastCalledWith({ href: target });
});
