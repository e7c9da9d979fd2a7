import { classifyBasicsQuery } from '../search/classifyBasicsQuery';
import { readBasicsRoute, viewOf } from './basicsRoute';

const view = (params: Record<string, string>, query = '', canSplit = false, isFocused = true) =>
  viewOf({ route: readBasicsRoute(params), query, result: classifyBasicsQuery(query), canSplit, isFocused });

test('a letter in the address opens its sheet, or stands beside the chart where there is room', () => {
  expect(view({ letter: 'ข' })).toMatchObject({ split: false, sheetLetter: 'ข', selectedLetter: 'ข' });
  expect(view({ letter: 'ข' }, '', true)).toMatchObject({ split: true, sheetLetter: null, paneLetter: 'ข' });
  expect(view({}, '', true)).toMatchObject({ paneLetter: 'ง', selectedLetter: 'ง' });
  // Covered by another screen, on another tab, or searching.
  expect(view({ letter: 'ข' }, '', false, false).sheetLetter).toBeNull();
  expect(view({ letter: 'ข', tab: 'vowels' }).sheetLetter).toBeNull();
  expect(view({ letter: 'ข' }, 'กิน').sheetLetter).toBeNull();
});

test('what is found shows on its own tab, whichever the address names', () => {
  expect(view({ tab: 'vowels' }, 'ก')).toMatchObject({
    tab: 'consonants',
    selectedLetter: 'ก',
    sheetLetter: null,
    isSearching: false,
  });
  expect(view({ tab: 'vowels' }, 'กิน', true)).toMatchObject({
    tab: 'vowels',
    isSearching: true,
    split: true,
  });
  expect(view({ seg: 'practice' }, 'ก', true)).toMatchObject({ located: null, split: false });
});

test('a rule is scrolled to only while its own page shows', () => {
  const params = { tab: 'tones', rule: 'marked' };
  expect(view(params).toneRule).toBe('marked');
  expect(view(params, 'ก').toneRule).toBeNull();
  expect(view({ tab: 'finals', rule: 'whatever' })).toMatchObject({ rule: null, toneRule: null });
});

test.each([{ seg: 'x' }, { tab: 'x' }, { from: 'x' }, { tab: 'tones', rule: 'leadingH' }])(
  '%j is refused',
  (params) => {
    expect(() => readBasicsRoute(params)).toThrow('/training/basics: 无效的');
  },
);
