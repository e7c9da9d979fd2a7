import { getPromptText, localizedField, resolveText } from './localizedTexts';

test.each([
  ['水', 'water', 'en', 'water'],
  ['水', 'water', 'zh', '水'],
  ['水', '', 'en', '水'],
  ['', 'water', 'zh', 'water'],
  [null, undefined, 'en', ''],
] as const)('of "%s" and "%s" a reader of %s gets "%s"', (zh, en, locale, text) => {
  expect(localizedField(zh, en, locale)).toBe(text);
});

test.each([
  [{ en: 'water' }, 'water'],
  [{ en: 'water', zh: '水' }, '水'],
  ['water', 'water'],
  [5, '5'],
  [0, '0'],
  [{}, ''],
  [null, ''],
])('%j in Chinese is "%s"', (value, text) => {
  expect(resolveText(value, 'zh')).toBe(text);
});

test('a question of an unknown type asks by its own words', () => {
  expect(getPromptText('audio_to_text')).toBe('Listen and select the correct meaning');
  expect(getPromptText('toString', { en: 'Which one?' })).toBe('Which one?');
  expect(getPromptText('other')).toBe('');
});
