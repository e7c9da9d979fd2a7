import { runInNewContext } from 'node:vm';

import { act, renderHook } from '@testing-library/react-native';

import type { ColorScheme } from '@/platform/colorScheme/colorScheme';
import { keyValueStore } from '@/platform/keyValueStore';

import { themeBootScript } from './themeBootScript';
import { navigationThemes } from './themeColors';
import { useThemeStore, type ThemeMode } from './themeStore';
import { useAppTheme } from './useAppTheme';

jest.mock('expo-router', () => ({
  DefaultTheme: { dark: false, colors: {} },
  DarkTheme: { dark: true, colors: {} },
}));

let mockLive: ColorScheme | null = 'light';
jest.mock('@/platform/colorScheme/colorScheme', () => ({
  readColorScheme: () => 'dark',
  useLiveColorScheme: () => mockLive,
}));

beforeEach(() => {
  mockLive = 'light';
  useThemeStore.setState({ mode: 'system', previewMode: null });
});

test.each<[string, ThemeMode, ThemeMode | null, ColorScheme | null, ThemeMode, boolean]>([
  ['the choice wins over the phone', 'dark', null, 'light', 'dark', true],
  ['"system" follows the phone', 'system', null, 'dark', 'system', true],
  ['a silent phone is as it was at the start', 'system', null, null, 'system', true],
  ['a preview wins over the choice', 'dark', 'light', 'light', 'light', false],
  ['a preview of "system"', 'dark', 'system', 'light', 'system', false],
  ['a stored mode of another version', 'auto' as ThemeMode, null, 'light', 'system', false],
])('%s', (_, mode, previewMode, live, effectiveMode, isDark) => {
  mockLive = live;
  useThemeStore.setState({ mode, previewMode });
  const { result } = renderHook(useAppTheme);
  expect(result.current).toMatchObject({ mode, previewMode, effectiveMode, isDark });
  expect(result.current.brandPrimaryA25).toBe(isDark ? 'rgba(30, 215, 96, 0.25)' : 'rgba(21, 128, 61, 0.25)');
});

test('all readers share one record', () => {
  const first = renderHook(useAppTheme).result.current;
  expect(renderHook(useAppTheme).result.current).toBe(first);
});

test('choosing a theme ends a preview and is stored without it', async () => {
  const store = useThemeStore.getState();
  act(() => void store.setPreviewMode('dark'));
  expect(useThemeStore.getState().previewMode).toBe('dark');
  act(() => void store.setPreviewMode(''));
  expect(useThemeStore.getState().previewMode).toBeNull();
  act(() => void store.setPreviewMode('light'));
  act(() => void store.setMode('auto' as ThemeMode));
  expect(useThemeStore.getState()).toMatchObject({ mode: 'system', previewMode: null });

  act(() => void store.setMode('dark'));
  expect(JSON.parse((await keyValueStore.getItem('theme-store'))!)).toEqual({
    state: { mode: 'dark', showDevThemeSwitch: true },
    version: 0,
  });
});

test.each([
  ['dark', false, 'dark'],
  ['light', true, 'light'],
  ['system', true, 'dark'],
  [null, false, 'light'],
])('before the app has loaded, a stored %j with a dark browser %j shows %s', (mode, browserIsDark, theme) => {
  const classes: string[] = [];
  const page = { dataset: {}, style: {}, classList: { add: (name: string) => classes.push(name) } };
  runInNewContext(themeBootScript, {
    document: { documentElement: page },
    localStorage: { getItem: () => mode && JSON.stringify({ state: { mode }, version: 0 }) },
    matchMedia: () => ({ matches: browserIsDark }),
  });
  expect(page).toMatchObject({
    dataset: { theme },
    style: { colorScheme: theme, backgroundColor: theme === 'dark' ? '#080B14' : '#F6F7F4' },
  });
  expect(classes).toEqual([theme]);
});

test('the navigator has the app’s colours', () => {
  expect(navigationThemes.dark).toMatchObject({
    dark: true,
    colors: { primary: '#1ED760', card: '#12161F', border: 'rgba(233,240,245,0.1)' },
  });
});
