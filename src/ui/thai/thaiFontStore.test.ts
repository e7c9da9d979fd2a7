import AsyncStorage from '@react-native-async-storage/async-storage';

const mockTrack = jest.fn();
const mockCapture = jest.fn();
jest.mock('@/services/telemetry', () => ({
  trackSettingsThaiFontRehydrateFailed: (...args: unknown[]) => mockTrack(...args),
  captureError: (...args: unknown[]) => mockCapture(...args),
}));

async function start(stored: string) {
  await AsyncStorage.setItem('thai-font-store', stored);
  let module!: typeof import('./thaiFontStore');
  jest.isolateModules(() => {
    module = require('./thaiFontStore');
  });
  await new Promise((resolve) => setTimeout(resolve, 0));
  return module;
}

test.each([
  ['hand', 'advertising'],
  ['sans', 'standard'],
  ['mitr', 'mitr'],
  ['Kanit', 'standard'],
  [7, 'standard'],
])('a stored %j loads as %s', async (stored, fontStyle) => {
  const { useThaiFontStore } = await start(JSON.stringify({ state: { fontStyle: stored }, version: 0 }));
  expect(useThaiFontStore.getState().fontStyle).toBe(fontStyle);
});

test('a broken record is reported, and the next choice replaces it', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { useThaiFontStore } = await start('{broken');
  expect(mockTrack).toHaveBeenCalledWith({ error_kind: 'SyntaxError', message: expect.any(String) });
  expect(mockCapture).toHaveBeenCalledWith(expect.any(SyntaxError), 'runtime', {
    source: 'thai_font_store_rehydrate',
  });
  useThaiFontStore.getState().setFontStyle('pridi');
  expect(JSON.parse((await AsyncStorage.getItem('thai-font-store'))!).state).toEqual({ fontStyle: 'pridi' });
  warn.mockRestore();
});

test('a classifier that answers nothing leaves the kind to the error', async () => {
  const { errorKindOf } = await start('{}');
  expect(errorKindOf(new TypeError('x'), () => '')).toBe('TypeError');
  expect(errorKindOf('x')).toBe('non_error_string');
  expect(errorKindOf('x', () => 'offline')).toBe('offline');
});
