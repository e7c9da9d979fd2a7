import { setImmediate as nextTurn } from 'node:timers/promises';

import { numberWords } from './numberWords';
import { parseReading } from './reading';
import { speakThai, speechMs, utterances } from './speak';
import { voiceOf } from './voices';

test.each(['ก', 'ไป', 'สวัสดีครับ', 'ราคา 1,250 บาท', 'ทรัมเป็ต', 'hello', '\n', 'ะะ'])(
  '%j becomes a playable file',
  async (text) => {
    const sound = await speakThai(text);
    expect(sound.length).toBeGreaterThanOrEqual(2000);
    expect(sound.readUInt16BE(0)).toBe(0xfff3);
  },
);

test.each(['woman', 'man'] as const)('a %s can say every syllable that a reading can name', (speaker) => {
  const { halvesOf } = voiceOf(speaker);
  const onsets = ['', ...'bdfghjklmnprstwy', 'bp', 'ch', 'dt', 'ng', 'kr', 'dtr'];
  const finals = ['', 'k', 't', 'p', 'm', 'n', 'ng', 'y', 'w'] as const;
  for (const vowel of ['a', 'ii', 'ʉ', 'uu', 'e', 'ɛɛ', 'o', 'ɔɔ', 'ə', 'ia', 'ʉa', 'ua']) {
    for (const onset of onsets) halvesOf({ onset, vowel, final: '', tone: 'mid' });
    for (const final of finals) halvesOf({ onset: '', vowel, final, tone: 'mid' });
  }
});

test.each([
  ['วัง', 'วาง'],
  ['กัด', 'กาด'],
  ['เข็น', 'เขน'],
  ['ไข', 'ขาย'],
  ['เกาะ', 'ก้อ'],
])('the vowel of %s is shorter than that of %s', (short, long) => {
  expect(speechMs(long)).toBeGreaterThan(speechMs(short) * 1.2);
});

test('where a line has the words of men and women, one voice says only its own', () => {
  expect(speechMs('ผม/ฉันสบายดีครับ/ค่ะ')).toBe(speechMs('ฉันสบายดีค่ะ'));
});

test('words are quicker in a sentence than alone', () => {
  const sentence = ['พ่อ', 'ซื้อ', 'ปลา', 'ที่', 'ตลาด'];
  const alone = sentence.reduce((sum, word) => sum + speechMs(word), 0);
  expect(speechMs(sentence.join(''))).toBeLessThan(alone * 0.8);
});

test.each([
  ['สระ อา', 'sà rà aa'],
  ['สระ เอียะ', 'sà rà ìa'],
  ['ฤๅ', 'rʉʉ'],
  ['ว่ายน้ำในสระ', 'wâai náam nai sà'],
  ['เด็ก ๆ มี 5 คน', 'dèk dèk mii hâa kon'],
])('%s sounds %s', (text, readings) => {
  const said = utterances(text).map((one) => (one.kind === 'syllable' ? one.syllable : one.kind));
  expect(said).toEqual(readings.split(' ').map(parseReading));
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

test('while a long text is said, others are answered', async () => {
  let isSaid = false;
  const saying = speakThai('ฉันชอบกินข้าว'.repeat(60)).finally(() => (isSaid = true));
  let turns = 0;
  for (; !isSaid; turns++) await nextTurn();
  expect((await saying).length).toBeGreaterThan(200_000);
  expect(turns).toBeGreaterThan(10);
});

test('a short text that stands for hours of speech is cut off', () => {
  expect(speechMs(`กรุงเทพมหานคร${'ๆ'.repeat(1900)}`)).toBeLessThan(20 * 60_000);
});
