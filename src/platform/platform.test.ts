import AsyncStorage from '@react-native-async-storage/async-storage';

import { getAppRegion, parseAppRegion } from './appRegion';
import type { Settings } from './settings/types';

const mockSettings: Settings = {};
jest.mock('./settings/settings', () => ({ readSettings: () => mockSettings }));

function freshAddresses(): typeof import('./serverAddress') {
  let module!: typeof import('./serverAddress');
  jest.isolateModules(() => {
    module = require('./serverAddress');
  });
  return module;
}

beforeEach(async () => {
  for (const key of Object.keys(mockSettings)) delete mockSettings[key as keyof Settings];
  await AsyncStorage.clear();
});

test.each([
  [' CN ', 'cn'],
  ['global', 'global'],
  ['  ', null],
  [undefined, null],
  [7, null],
])('region setting %p reads as %p', (value, region) => {
  expect(parseAppRegion(value)).toBe(region);
});

test('an unknown region fails every reader, with the value as written', () => {
  mockSettings.appRegion = 'China';
  expect(() => getAppRegion()).toThrow(
    '[app-region] Invalid appRegion="China". Expected one of: global, cn.',
  );
});

test('an override replaces all three addresses, survives a restart and can be taken back', async () => {
  mockSettings.baseUrl = 'https://base.example';
  mockSettings.apiUrl = 'https://api.example';
  const first = freshAddresses();
  expect([first.getApiBase(), first.getWebBase()]).toEqual(['https://api.example', 'https://base.example']);
  await first.setBaseUrlOverride('https://test.example');

  const restarted = freshAddresses();
  await restarted.hydrateBaseUrlOverride();
  expect([restarted.getBaseUrl(), restarted.getApiBase(), restarted.getWebBase()]).toEqual(
    Array(3).fill('https://test.example'),
  );
  expect(restarted.getDefaultBaseUrl()).toBe('https://base.example');

  await restarted.setBaseUrlOverride('');
  expect(restarted.getApiBase()).toBe('https://api.example');
  expect(await AsyncStorage.getItem('__base_url_override__')).toBeNull();
});

test('a refused write leaves the addresses as they were', async () => {
  const addresses = freshAddresses();
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('disk full'));
  await expect(addresses.setBaseUrlOverride('https://test.example')).rejects.toThrow('disk full');
  expect(addresses.getOverride()).toBeNull();
});
