import { segmentThaiKeywords, splitFormulaCards, splitRulePoints, thaiKeywords } from './grammarText';

test('formulas end at bars, semicolons and line ends', () => {
  expect(splitFormulaCards('A | B；C; D\nE||')).toEqual(['A', 'B', 'C', 'D', 'E']);
});

test.each([
  ['Put it last. Then raise your voice!', ['Put it last', 'Then raise your voice']],
  ['Use it with people, e.g. with a friend.', ['Use it with people, e.g. with a friend']],
  ['OK. It costs 3.5 baht more.', ['It costs 3.5 baht more']],
  ['放在句子的最后面。其他词的位置不变！好。', ['放在句子的最后面', '其他词的位置不变']],
])('rules of "%s"', (text, points) => {
  expect(splitRulePoints(text)).toEqual(points);
});

test('words stand out, letters and sentences don’t', () => {
  const text = 'ไม่ before ก, not ฉันไม่ไปโรงเรียน';
  expect(thaiKeywords(text)).toEqual([{ text: 'ไม่', start: 0 }]);
  expect(segmentThaiKeywords(text).map(({ kind }) => kind)).toEqual(['thai', 'plain']);
  expect(segmentThaiKeywords('')).toEqual([{ kind: 'plain', text: '' }]);
});
