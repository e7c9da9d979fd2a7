import {
  calculateTypingAccuracy,
  calculateWPM,
  compareThaiInput,
  computeTypingStats,
  evaluatePerWordAccuracy,
  getThaiGraphemeClusters,
  isTypingComplete,
  manualThaiGraphemeClusters,
} from './typedClusters';

const SARA_E = '\u0E40';
const NIKHAHIT = '\u0E4D';

test.each([
  ['สวัสดีครับ', 'ส วั ส ดี ค รั บ'],
  ['เก่ง', 'เก่ ง'],
  ['โรงเรียน', 'โร ง เรี ย น'],
  ['เกาะ', 'เก า ะ'],
  ['น้ำ', 'น้ำ'],
  [`${SARA_E}${SARA_E}ก`, `${SARA_E} เก`],
])('%s is typed as %s', (text, clusters) => {
  expect(getThaiGraphemeClusters(text)).toEqual(clusters.split(' '));
  expect(manualThaiGraphemeClusters(text).join('|')).toBe(
    Array.from(new Intl.Segmenter('th').segment(text), ({ segment }) => segment).join('|'),
  );
});

test('A leading vowel stays alone before a space', () => {
  expect(getThaiGraphemeClusters('แ ก')).toEqual(['แ', ' ', 'ก']);
});

const MARKS = { correct: '+', incorrect: '-', composing: '~', pending: '.' };
const verdicts = (target: string, typed: string) =>
  compareThaiInput(target, typed)
    .map(({ status }) => MARKS[status])
    .join('');

test.each([
  ['เก่ง', '', '..'],
  ['เก่ง', 'เ', '~.'],
  ['เก่ง', 'เก', '~.'],
  ['เก่ง', 'เก่', '+.'],
  ['กิน', 'กน', '-+'],
  ['ก', 'กิ', '-'],
  ['ก', 'กขค', '+'],
  ['', 'ก', ''],
  // The last space counts only once something follows it.
  ['ก ข', 'ก ', '+..'],
  ['ก ข', 'กข', '+-.'],
  ['ก  ข', '\u200Bก ข', '+++'],
  ['นำ', `น${NIKHAHIT}า`, '+'],
  // Below vowels may come after the tone mark, above vowels may not.
  ['กุ่', 'กุ่', '+'],
  ['กิ่', 'ก่', '-'],
])('%s, typed as %s, is judged %s', (target, typed, expected) => {
  expect(verdicts(target, typed)).toBe(expected);
});

test('Only settled clusters count for accuracy and speed', () => {
  const results = compareThaiInput('กขคิง', 'กงค');
  expect(computeTypingStats(results, 30_000)).toEqual({
    accuracy: 50,
    wpm: 1,
    correctChars: 1,
    totalChars: 2,
    elapsedMs: 30_000,
  });
  expect(calculateTypingAccuracy(compareThaiInput('กขค', 'กขง'))).toBe(67);
  expect(calculateTypingAccuracy([])).toBe(0);
});

test.each([
  [25, 60_000, 5],
  [12, 30_000, 5],
  [12, 0, 0],
  [0, 1000, 0],
])('%i clusters in %i ms are %i words a minute', (count, elapsedMs, wpm) => {
  expect(calculateWPM(count, elapsedMs)).toBe(wpm);
});

test.each([
  ['กิน', 'กิน', true],
  ['กิน', 'กิม', true],
  ['กิน', 'กิ', false],
  ['นิ', 'น', false],
  ['', '', false],
])('Of %s, %s is complete: %s', (target, typed, complete) => {
  expect(isTypingComplete(compareThaiInput(target, typed))).toBe(complete);
});

test('Each word gets its own verdict, with or without spaces between them', () => {
  const words = ['แมว', '', 'กิน', 'ปลา'].map((thai) => ({ thai }));
  const judge = (target: string, typed: string) =>
    evaluatePerWordAccuracy(words, compareThaiInput(target, typed)).map(({ isCorrect }) => isCorrect);
  expect(judge('แมวกินปลา', 'แมวกินปลู')).toEqual([true, true, true, false]);
  expect(judge('แมว กิน ปลา', 'แมว กัน ปลา')).toEqual([true, true, false, true]);
  expect(judge('แมว', 'แมว')).toEqual([true, true, false, false]);
});
