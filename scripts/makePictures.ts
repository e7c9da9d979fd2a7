// Makes the pictures of words in server/content/pictures anew: run it after changing drawings.ts.
//   npm install --no-save @iconify-json/noto
//   npx tsx scripts/makePictures.ts
// Only this script needs that package, so that package.json doesn't name it.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';

import { details, drawings, ownDrawings } from './drawings';

const sharp = require('sharp');

const FOLDER = join(__dirname, '../server/content/pictures');
const SIZE = 512;
const GROUND = '#f8ead2';

type Place = [x: number, y: number, size: number];

/** Where one, two and three equal drawings stand. */
const PLACES: Place[][] = [
  [[76, 76, 360]],
  [
    [22, 141, 230],
    [260, 141, 230],
  ],
  [
    [146, 32, 220],
    [30, 256, 220],
    [262, 256, 220],
  ],
];
const LARGE: Place = [44, 48, 330];
const CORNER: Place = [290, 286, 190];

const noto = JSON.parse(readFileSync(require.resolve('@iconify-json/noto/icons.json'), 'utf8'));

function draw(name: string, [x, y, size]: Place): string {
  const [drawing, box] = details[name] ?? [name, [0, 0, 128, 128]];
  const body = ownDrawings[drawing] ?? noto.icons[drawing]?.body;
  if (!body) throw new Error(`There is no drawing "${drawing}"`);
  const scale = size / Math.max(box[2], box[3]);
  const [width, height] = [box[2] * scale, box[3] * scale];
  const [left, top] = [x + (size - width) / 2, y + (size - height) / 2];
  return `<svg x="${left}" y="${top}" width="${width}" height="${height}" viewBox="${box.join(' ')}">${body}</svg>`;
}

function drawPaint(colour: string): string {
  return `<circle cx="256" cy="256" r="170" fill="${colour}" stroke="#0002" stroke-width="4"/>`;
}

const DIGITS = ['zero', 'one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine'];

/** The digits in a row, with a gap before each group of three. */
function drawNumber(number: string): string {
  const gapsAfter = (i: number) => Math.floor((number.length - 1 - i) / 3);
  const columns = number.length + gapsAfter(0) / 3;
  const width = Math.min(200, 440 / columns);
  return [...number]
    .map((digit, i) => {
      const column = i + (gapsAfter(0) - gapsAfter(i)) / 3;
      const middle = SIZE / 2 + (column + 0.5 - columns / 2) * width;
      // A digit fills the middle half of its square.
      return draw(`digit-${DIGITS[Number(digit)]}`, [middle - width, SIZE / 2 - width, width * 2]);
    })
    .join('');
}

function drawWord(drawing: string): string {
  if (drawing.startsWith('#')) return drawPaint(drawing);
  if (/^\d+$/.test(drawing)) return drawNumber(drawing);
  const [large, small] = drawing.split(' + ');
  if (small) return draw(large, LARGE) + draw(small, CORNER);
  const names = drawing.split(' ');
  return names.map((name, i) => draw(name, PLACES[names.length - 1][i])).join('');
}

async function main() {
  rmSync(FOLDER, { recursive: true, force: true });
  mkdirSync(FOLDER);
  for (const [wordId, drawing] of Object.entries(drawings)) {
    const svg = `
      <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${SIZE}" height="${SIZE}">
        <rect width="100%" height="100%" fill="${GROUND}"/>
        ${drawWord(drawing)}
      </svg>`;
    const file = join(FOLDER, `w-${wordId}.webp`);
    await sharp(Buffer.from(svg.trim())).webp({ quality: 80, effort: 6 }).toFile(file);
  }
  console.log(`${Object.keys(drawings).length} pictures made`);
}

void main().catch((error) => {
  console.error(error);
  process.exitCode = 1;
});
