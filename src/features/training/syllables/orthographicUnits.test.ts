import {
  mapGraphemePositionsToOrthographicUnitPositions,
  splitThaiByOrthographicUnitPositions,
  splitThaiGraphemes,
  splitThaiOrthographicUnits,
} from './orthographicUnits';

test.each([
  ['เก็บ', 'เ·ก็·บ', 'เก็บ'],
  ['เกม', 'เ·ก·ม', 'เก·ม'],
  ['ผลไม้', 'ผ·ล·ไ·ม้', 'ผ·ล·ไม้'],
  ['น้ำ', 'น้·ำ', 'น้ำ'],
  ['เกาะ', 'เ·ก·า·ะ', 'เกาะ'],
  ['จันทร์', 'จั·น·ท·ร์', 'จั·น·ท·ร์'],
  ['โรงเรียน', 'โ·ร·ง·เ·รี·ย·น', 'โร·ง·เรี·ย·น'],
  ['เเก', 'เ·เ·ก', 'เเ·ก'],
  ['ไ', 'ไ', 'ไ'],
  ['่าก', '่·า·ก', '่า·ก'],
  ['เ่ก', 'เ่·ก', 'เ่·ก'],
  ['', '', ''],
])('%s is made of %s, and can be cut into %s', (text, graphemes, units) => {
  expect(splitThaiGraphemes(text).join('·')).toBe(graphemes);
  expect(splitThaiOrthographicUnits(text).join('·')).toBe(units);
});

test.each([
  ['ผลไม้', [2, 2, 0, 5], 'ผล·ไม้'],
  ['ผลไม้', [2, 1], 'ผ·ล·ไม้'],
  ['ผลไม้', [], 'ผลไม้'],
  ['', [1], ''],
])('%s with cuts at %j', (text, cuts, segments) => {
  expect(splitThaiByOrthographicUnitPositions(text, cuts).join('·')).toBe(segments);
});

test.each([
  ['จันทร์', [3, 2], [2, 3]],
  ['โรงเรียน', [4, 3, -1, 9], [2]],
  ['จันทร์', [], []],
])('%s: the graphemes %j stand in the units %j', (text, graphemes, units) => {
  expect(mapGraphemePositionsToOrthographicUnitPositions(text, graphemes)).toEqual(units);
});
