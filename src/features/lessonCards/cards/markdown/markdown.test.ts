import { flattenInline } from './flattenInline';
import { parseMarkdown, stripRedundantHeading } from './parseMarkdown';

test.each([
  ['# Tones\n\nFive of them', 'Five of them'],
  ['# Tones', ''],
  ['## Tones\nFive', '## Tones\nFive'],
  ['# tones\nFive', '# tones\nFive'],
])('under the title "Tones", %j is shown as %j', (source, shown) => {
  expect(stripRedundantHeading(source, 'Tones')).toBe(shown);
});

const flatten = (source: string) => flattenInline(parseMarkdown(source)[0].children!);

test('bold text in two scripts gets a span for each', () => {
  expect(flatten('Say **มา maa**, `x` or [go](https://example.com)')).toEqual({
    text: 'Say มา maa,  x  or go',
    spans: [
      { start: 4, end: 7, bold: true, thai: true },
      { start: 7, end: 10, bold: true },
      { start: 12, end: 15, mono: true },
    ],
  });
});

test('a line break stays within the text', () => {
  expect(flatten('one  \ntwo')).toEqual({ text: 'one\ntwo', spans: [] });
});
