import { displayThaiLetter } from './displayThaiLetter';
import { FONT_MATRIX_TEST_STRING, THAI_DEBUG_PHRASES, THAI_MARK_GROUPS } from './samples';

test.each([
  ['ั', '◌ั'],
  ['๎', '◌๎'],
  ['ำ', 'ำ'],
  ['กุ้', 'กุ้'],
  ['', ''],
])('%j alone is shown as %j', (letter, shown) => expect(displayThaiLetter(letter)).toBe(shown));

test('the marks above and below, and the tone marks, are the ones that need a base', () => {
  const combining = THAI_MARK_GROUPS.map(
    ({ entries }) => entries.filter(([mark]) => displayThaiLetter(mark) !== mark).length,
  );
  expect(combining).toEqual([0, 6, 2, 0, 8]);
});

test('the longest samples are long enough to wrap on a phone', () => {
  expect(THAI_DEBUG_PHRASES[4].thai).toHaveLength(60);
  expect(FONT_MATRIX_TEST_STRING.split(' ')).toHaveLength(6);
});
