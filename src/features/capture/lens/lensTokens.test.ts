import { buildLensTokens } from './lensTokens';

const box = { x: 0, y: 0, w: 1, h: 0.1 };
const read = (...lines: [string, number][]) => lines.map(([text, confidence]) => ({ text, confidence, box }));
const textOf = (blocks: { text: string }[]) => blocks.map(({ text }) => text).join('\n');
const word = (text: string, start = 0) => ({ text, start, end: start + text.length });

function build(blocks: ReturnType<typeof read>, words: ReturnType<typeof word>[]) {
  return buildLensTokens(blocks, textOf(blocks), words);
}

test('words belong to their line, and only lines with Thai can be tapped', () => {
  const { tokens, lines, alignQuality } = build(read(['สวัสดี', 0.9], ['hello', 0.95]), [
    word('สวัสดี'),
    word('hello', 7),
  ]);
  expect(alignQuality).toBe('exact');
  expect(tokens.map(({ blockIndex, tappable }) => [blockIndex, tappable])).toEqual([
    [0, true],
    [1, true],
  ]);
  expect(lines.map((line) => [line.blockIndex, line.tokens.length])).toEqual([[0, 1]]);
});

test('a word across two lines belongs to neither', () => {
  const { tokens, lines } = build(read(['กินข้', 0.9], ['าวแล้ว', 0.9]), [word('กิน'), word('ข้าว'), word('แล้ว')]);
  expect(tokens[1]).toMatchObject({
    charStart: 3,
    charEnd: 8,
    blockIndex: -1,
    confidence: 0,
    tappable: false,
  });
  expect(lines.map((line) => line.tokens.map(({ text }) => text))).toEqual([['กิน'], ['แล้ว']]);
});

test('a line that was hardly readable is none', () => {
  const { tokens, lines } = build(read(['กิน', 0.39], ['ข้าว', 0.4]), [word('กิน'), word(' '), word('ข้าว')]);
  expect(tokens.map(({ tappable }) => tappable)).toEqual([false, true]);
  expect(lines.map(({ text }) => text)).toEqual(['ข้าว']);
});

test('lines can be tapped even when no word was found in them', () => {
  const { tokens, lines, alignQuality } = build(read(['กินข้าว', 0.9]), [word('สวัสดี', 2)]);
  expect(alignQuality).toBe('failed');
  expect(tokens).toEqual([
    expect.objectContaining({ charStart: 2, charEnd: 8, blockIndex: -1, tappable: false }),
  ]);
  expect(lines).toEqual([expect.objectContaining({ text: 'กินข้าว', tokens: [] })]);
});
