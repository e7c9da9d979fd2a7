import {
  canonicalizeThaiMarks,
  isThaiCombiningMark,
  thaiDisplayForm,
  thaiLetterDisplayForm,
  thaiSoundLabel,
} from './glyphRules';

test.each([
  ['\u0e48', '◌\u0e48'],
  ['ำ', '◌ำ'],
  ['ก', 'ก'],
  ['', ''],
])('%j alone is shown as %j', (text, shown) => {
  expect(thaiDisplayForm(text)).toBe(shown);
});

test.each([
  ['เ-าะ', 'เ◌าะ'],
  ['-\u0e31-', '◌\u0e31◌'],
  ['ไ', 'ไ◌'],
  ['า', '◌า'],
  ['\u0e34', '◌\u0e34'],
  ['ก', 'ก'],
  ['◌\u0e38', '◌\u0e38'],
])('letter or pattern %j is shown as %j', (text, shown) => {
  expect(thaiLetterDisplayForm(text)).toBe(shown);
});

test.each([
  ['ก', 'กอ', 'กอ'],
  ['-า', 'อา', 'อา'],
  ['\u0e48', 'ไม้เอก', 'ไม้เอก'],
  ['ข', 'คอ', 'ข'],
  ['ฃ', '', 'ฃ'],
])('the sound row of %j, spoken %j, is labelled %j', (letter, sound, label) => {
  expect(thaiSoundLabel(letter, sound)).toBe(label);
});

test.each([
  ['ก\u0e48\u0e35', 'ก\u0e35\u0e48'],
  ['ก\u0e49\u0e31น', 'ก\u0e31\u0e49น'],
  ['ก\u0e47', 'ก\u0e47'],
  ['ก\u0e49\u0e48ำ', 'ก\u0e49\u0e48ำ'],
])('%j has its marks in the order %j', (typed, canonical) => {
  expect(canonicalizeThaiMarks([...typed]).join('')).toBe(canonical);
});

test('two marks together are no single mark', () => {
  expect(isThaiCombiningMark('\u0e48\u0e35')).toBe(false);
});
