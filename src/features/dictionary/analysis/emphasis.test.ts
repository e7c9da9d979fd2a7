import { readMarkdownRows, splitBold, splitRichText } from './emphasis';

/** Each span as its text between the marks of its kind. */
function marked(text: string, words?: string[]): string {
  const marks = { plain: ['', ''], quote: ['[', ']'], word: ['*', '*'], thai: ['_', '_'] };
  return splitRichText(text, words)
    .map(({ text: part, kind }) => marks[kind].join(part))
    .join('');
}

test.each<[string, string[] | undefined, string]>([
  ['สวัสดีครับ ใช้ "สวัสดี" ทักทาย', ['สวัสดี'], '*สวัสดี*_ครับ_ _ใช้_ ["สวัสดี"] _ทักทาย_'],
  // Within a longer run of Thai, only its beginning is looked at.
  ['ไม่สวัสดี', ['สวัสดี'], '_ไม่สวัสดี_'],
  ['กินข้าว', ['กิน', 'กินข้าว'], '*กินข้าว*'],
  ["don't worry, it's fine", undefined, 'don[t worry, it]s fine'],
  ['a.c abc', ['a.c'], '*a.c* abc'],
  ['“curly”', undefined, '“curly”'],
])('%s', (text, words, expected) => {
  expect(marked(text, words)).toBe(expected);
});

test('Markdown lines become rows', () => {
  expect(readMarkdownRows('1.  **polite** word\n- item\n\n1) item\n1.\n* star')).toEqual([
    { kind: 'numbered', number: '1', text: '**polite** word' },
    { kind: 'bullet', text: 'item' },
    { kind: 'gap' },
    { kind: 'paragraph', text: '1) item' },
    { kind: 'paragraph', text: '1.' },
    { kind: 'paragraph', text: '* star' },
  ]);
});

test('bold runs lose their asterisks, unless they hold one', () => {
  expect(splitBold('a **b** c')).toEqual([
    { text: 'a ', isBold: false },
    { text: 'b', isBold: true },
    { text: ' c', isBold: false },
  ]);
  expect(splitBold('**a*b**')).toEqual([{ text: '**a*b**', isBold: false }]);
});
