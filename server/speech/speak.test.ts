import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { words } from '../content/wordBank';
import { splitFrames } from './mp3';
import { numberWords } from './numberWords';
import { parseReading, soundName } from './reading';
import { SOUNDS_FOLDER } from './sounds';
import { speakThai, utterances } from './speak';

test('every syllable of the bank has its sound (if not, run scripts/makeSounds.ts)', () => {
  const names = words.flatMap((word) => word.syllables).map(({ ipa }) => soundName(parseReading(ipa)!));
  expect([...new Set(names)].filter((name) => !existsSync(join(SOUNDS_FOLDER, `${name}.mp3`)))).toEqual([]);
});

test('every sound is made of whole frames that stand alone, so that any two can be joined', () => {
  const broken = readdirSync(SOUNDS_FOLDER).filter((file) => {
    const frames = splitFrames(readFileSync(join(SOUNDS_FOLDER, file)));
    // The first bits after the header tell how far a frame reaches back into the ones before it.
    return !frames || frames.length < 5 || frames.some((frame) => frame[4] !== 0);
  });
  expect(broken).toEqual([]);
});

test.each(['ก', 'ไป', 'สวัสดีครับ', 'ราคา 1,250 บาท', 'hello', '\n', 'ะะ'])(
  '%j becomes a playable file',
  (text) => {
    const sound = speakThai(text);
    expect(sound.length).toBeGreaterThanOrEqual(2000);
    expect(splitFrames(sound)).not.toBeNull();
  },
);

test('a longer text speaks longer, and ๆ says the word again', () => {
  expect(speakThai('ช้าง').length).toBeLessThan(speakThai('ช้างกินกล้วย').length);
  expect(speakThai('เขาพูดช้าๆ')).toEqual(speakThai('เขาพูดช้าช้า'));
});

test.each([
  ['สระ อา', 'sa-low ra-low aa-mid'],
  ['สระ เอียะ', 'sa-low ra-low ia-low'],
  ['ฤๅ', 'ruue-mid'],
  ['ว่ายน้ำในสระ', 'waay-falling naam-high nay-mid sa-low'],
])('%s sounds %s', (text, sounds) => {
  const names = utterances(text).map((one) => (one.kind === 'syllable' ? soundName(one.syllable) : one.kind));
  expect(names.join(' ')).toBe(sounds);
  for (const name of names) expect(existsSync(join(SOUNDS_FOLDER, `${name}.mp3`))).toBe(true);
});

test.each([
  ['0', 'ศูนย์'],
  ['11', 'สิบ เอ็ด'],
  ['๒๑', 'ยี่ สิบ เอ็ด'],
  ['305', 'สาม ร้อย ห้า'],
  ['1000001', 'หนึ่ง ล้าน หนึ่ง'],
  ['081', 'ศูนย์ แปด หนึ่ง'],
])('%s is said %s', (number, said) => {
  expect(numberWords(number).join(' ')).toBe(said);
});
