// Makes strokes.json, how each Thai letter is written, from the centre lines of a thin font with heads: run it after
// changing a rule here.
//   npx tsx scripts/makeStrokes.ts
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { parse } from 'opentype.js';

import { fitCurves, type Piece } from './strokes/fitCurves';
import { penRoute } from './strokes/penRoute';
import { centreLines, type Edge, type Point } from './strokes/skeleton';

const CONSONANTS = 'กขฃคฅฆงจฉชซฌญฎฏฐฑฒณดตถทธนบปผฝพฟภมยรลวศษสหฬอฮฤฦ';
const VOWELS = 'ะัาๅำิีึืุูเแโใไ็';
const MARKS_AND_DIGITS = '่้๊๋์๐๑๒๓๔๕๖๗๘๙';
const WRITTEN_BEFORE = 'เแโใไ';
const WRITTEN_AFTER = 'ะาๅำ';

const [UP, LEFT] = [-Math.PI / 2, Math.PI];
/** Where a letter begins that has no head, or two, in the font's units. Others without a head begin at their left end. */
const STARTS: Record<string, Point & { heading?: number }> = {
  ำ: { x: -131, y: 780, heading: LEFT },
  'ิ': { x: -480, y: 658, heading: UP },
  'ี': { x: -480, y: 658, heading: UP },
  'ื': { x: -480, y: 658, heading: UP },
  ใ: { x: 164, y: 116 },
  '๐': { x: 314, y: 505, heading: LEFT },
};
/** Free ends of short lines that are strokes of their own, written last: ticks of vowels from there, tails to there. */
const SHORT_LINES: Record<string, Point[]> = {
  'ี': [{ x: -113, y: 774 }],
  'ื': [
    { x: -175, y: 774 },
    { x: -113, y: 774 },
  ],
  ศ: [{ x: 561, y: 580 }],
  ส: [{ x: 514, y: 580 }],
};

const BOX = 109;
const MARGIN = 4;
/** Box units for a unit of the font: the tallest sign, ไ, just fits. */
const SCALE = 0.109;

const fontFile = readFileSync(
  require.resolve('@expo-google-fonts/noto-sans-thai-looped/100Thin/NotoSansThaiLooped_100Thin.ttf'),
);
const font = parse(new Uint8Array(fontFile).buffer);
const boxOf = (letter: string) => ({
  ...font.charToGlyph(letter).getBoundingBox(),
  width: font.charToGlyph(letter).advanceWidth ?? 0,
});
/** The dotted circle that signs stand beside takes the room of this letter. */
const CIRCLE = boxOf('ก');

/** Lines that hang together, from left to right and from top to bottom. */
function partsOf(lines: Edge[]): Edge[][] {
  let parts: Edge[][] = [];
  for (const line of lines) {
    const touches = (part: Edge[]) =>
      part.some(({ from, to }) => [line.from, line.to].some((node) => node === from || node === to));
    parts = [...parts.filter((part) => !touches(part)), [line, ...parts.filter(touches).flat()]];
  }
  const corner = (part: Edge[]) => {
    const points = part.flatMap((line) => line.points);
    return { x: Math.min(...points.map(({ x }) => x)), y: Math.min(...points.map(({ y }) => y)) };
  };
  return parts.sort((a, b) => {
    const [first, second] = [corner(a), corner(b)];
    return Math.abs(first.x - second.x) > 100 ? first.x - second.x : first.y - second.y;
  });
}

/** The strokes of a letter in the font's units, but with y downwards from the line that letters stand on. */
function write(letter: string): Piece[][] {
  if (letter === 'ึ') {
    // Its ring hides a corner of the arch, so both are taken from signs where they stand free.
    const [[arch], [ring]] = [write('ี'), write('ำ')];
    const smaller = ({ x, y }: Point) => ({ x: -115 + (x + 114) * 0.8, y: -716 + (y + 706) * 0.8 });
    return [arch, ring.map((piece) => piece.map(smaller))];
  }
  const { x1, x2 } = boxOf(letter);
  const [size, left, line] = [1300, Math.round(650 - (x1 + x2) / 2), 950];
  const start = STARTS[letter];
  const freeEnds = SHORT_LINES[letter] ?? [];
  const { lines, marked } = centreLines(
    font.charToGlyph(letter).getPath(left, line, font.unitsPerEm).commands,
    size,
    [...freeEnds, ...(start ? [start] : [])].map(({ x, y }) => ({ x: x + left, y: line - y })),
  );
  const shortLines = freeEnds.map((_, i) =>
    lines.find(({ from, to }) => from === marked[i] || to === marked[i])!,
  );
  const strokes = partsOf(lines.filter((each) => !shortLines.includes(each))).flatMap((part) =>
    penRoute(part, start && { node: marked[freeEnds.length], heading: start.heading }),
  );
  shortLines.forEach(({ from, points }, i) => {
    const beginsAtFreeEnd = VOWELS.includes(letter);
    strokes.push((from === marked[i]) === beginsAtFreeEnd ? points : [...points].reverse());
  });
  return strokes.map((stroke) => fitCurves(stroke.map(({ x, y }) => ({ x: x - left, y: y - line }))));
}

/** Where a letter stands in the box: alone in the middle, or as a sign beside a dotted circle that is in its place. */
function place(letter: string): { left: number; baseline: number } {
  const { x1, x2, y1, y2, width } = boxOf(letter);
  let [from, to, shift] = [x1, x2, 0];
  if (WRITTEN_BEFORE.includes(letter)) to = width + CIRCLE.x2;
  else if (WRITTEN_AFTER.includes(letter)) [from, to, shift] = [CIRCLE.x1, CIRCLE.width + x2, CIRCLE.width];
  else if (!width) [from, to, shift] = [CIRCLE.x1, CIRCLE.x2, CIRCLE.width];
  const usual = (BOX + CIRCLE.y2 * SCALE) / 2;
  // Tall and deep letters move just as far as they need to.
  const baseline = Math.min(Math.max(usual, MARGIN + y2 * SCALE), BOX - MARGIN + Math.min(0, y1) * SCALE);
  return { left: BOX / 2 + (shift - (from + to) / 2) * SCALE, baseline: Math.round(baseline * 10) / 10 };
}

function toSvg(letter: string): string {
  const { left, baseline } = place(letter);
  const text = ({ x, y }: Point) => `${+(left + x * SCALE).toFixed(1)} ${+(baseline + y * SCALE).toFixed(1)}`;
  const paths = write(letter).map((pieces) => {
    const d = pieces.map((piece) => (piece.length === 2 ? 'L' : 'C') + piece.slice(1).map(text).join(' '));
    return `<path d="M${text(pieces[0][0])}${d.join('')}"/>`;
  });
  return `<svg viewBox="0 0 ${BOX} ${BOX}" data-baseline="${baseline}">${paths.join('')}</svg>`;
}

const letters = [...CONSONANTS, ...VOWELS, ...MARKS_AND_DIGITS];
writeFileSync(
  join(__dirname, '../server/thai/strokes/strokes.json'),
  `${JSON.stringify(Object.fromEntries(letters.map((letter) => [letter, toSvg(letter)])), null, 2)}\n`,
);
