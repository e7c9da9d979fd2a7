import { getTrainingThaiTitleFontSize, isThaiCombiningMark, trainingThaiFontSize } from './stimulusText';

test.each([
  ['กิน', 72],
  ['ก่ก่ก่ก่กกกก', 72], // eight letters, four tone marks
  ['ก'.repeat(9), 56],
  ['ก'.repeat(13), 36],
  ['ก'.repeat(21), 30],
  ['ก'.repeat(25), 24],
])('%s is %i high', (text, size) => {
  expect(getTrainingThaiTitleFontSize(text)).toBe(size);
});

test.each([
  [15, false, undefined, undefined, 36],
  [15, true, undefined, undefined, 36],
  [15, true, 72, true, 30],
  [3, false, 60, undefined, 60],
  [3, true, 72, true, 52],
])('%i letters, short question: %s', (count, isShort, largest, stepDown, size) => {
  expect(trainingThaiFontSize('ก'.repeat(count), isShort, largest, stepDown)).toBe(size);
});

test('ำ carries no mark of its own', () => {
  expect(['่', 'ิ', 'ำ', 'ก'].map((char) => isThaiCombiningMark(char.charCodeAt(0)))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
