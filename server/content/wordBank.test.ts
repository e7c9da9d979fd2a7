import { createHantConverter } from '../../src/locales/hant/converters';
import { toneFor } from '../thai/toneRules';
import { findWord, wordById, words } from './wordBank';

const THAI_TEXT = /^[ก-ฮฤฤๅะ-ฺเ-์ๆ ]+$/;
const toHant = createHantConverter();
const PARTS_OF_SPEECH = 'n v adj adv prep conj pron part interj classifier num det'.split(' ');

/** Whether the text can be cut into words of the bank without a rest. */
function consistsOfKnownWords(text: string): boolean {
  const reachable = new Set([0]);
  for (let start = 0; start < text.length; start += 1) {
    if (!reachable.has(start)) continue;
    if (/[ ๆ]/.test(text[start])) reachable.add(start + 1);
    for (let end = start + 1; end <= text.length; end += 1) {
      if (findWord(text.slice(start, end))) reachable.add(end);
    }
  }
  return reachable.has(text.length);
}

function repeated(values: string[]): string[] {
  return values.filter((value, index) => values.indexOf(value) !== index);
}

test('there are enough words, each once', () => {
  expect(words.length).toBeGreaterThanOrEqual(600);
  expect(repeated(words.map((word) => word.id))).toEqual([]);
  expect(repeated(words.map((word) => word.thai))).toEqual([]);
});

// One list of offenders a rule, so that a failure names the words to mend.
test.each<[string, (word: (typeof words)[number]) => boolean]>([
  ['a plain id', (word) => /^w-[a-z]+(-[a-z]+)*$/.test(word.id)],
  ['known Thai letters only', (word) => THAI_TEXT.test(word.thai) && THAI_TEXT.test(word.example.th)],
  ['composed text', (word) => JSON.stringify(word) === JSON.stringify(word).normalize('NFC')],
  [
    'syllables that join to the word',
    (word) => word.syllables.map((syllable) => syllable.thai).join('') === word.thai,
  ],
  [
    'one to three senses in both languages',
    (word) =>
      word.senses.length >= 1 &&
      word.senses.length <= 3 &&
      word.senses.every(
        (sense) => PARTS_OF_SPEECH.includes(sense.pos) && /\p{Script=Han}/u.test(sense.zh) && sense.en !== '',
      ),
  ],
  [
    'Chinese that is converted rightly for readers of Traditional',
    ({ senses, example }) =>
      !/鍾(?!情)|后面|沒有云|[沒巾嚨]幹|彆[著氣]|直髮|檯筆|[船燒便]面/.test(
        toHant([example.zh, ...senses.map(({ zh }) => zh)].join('\n')),
      ),
  ],
  [
    'an example that contains it, in three languages',
    (word) =>
      word.example.th.includes(word.thai) &&
      /\p{Script=Han}/u.test(word.example.zh) &&
      /^[\x20-\x7E]+$/.test(word.example.en),
  ],
  ['an example made of known words', (word) => consistsOfKnownWords(word.example.th)],
  [
    'classifiers with their reading',
    (word) =>
      !word.classifier ||
      word.classifier
        .split(';')
        .every(
          (item) => /^\P{Script=Thai}+ \(\p{Script=Thai}+\)$/u.test(item) && !item.startsWith('undefined'),
        ),
  ],
  [
    'synonyms that can be looked up',
    (word) => (word.synonyms ?? []).every((thai) => findWord(thai) !== null),
  ],
  [
    'initials that stand in the word',
    (word) => word.syllables.every(({ thai, initial }) => thai.includes(initial)),
  ],
  [
    'tones that follow from the class told',
    (word) =>
      word.syllables.every(
        (syllable) =>
          syllable.classSource === 'special' ||
          toneFor(syllable.consonantClass, syllable.toneMark, syllable.syllableType, syllable.vowelLength) ===
            syllable.tone,
      ),
  ],
])('every word has %s', (_rule, holds) => {
  expect(words.filter((word) => !holds(word)).map((word) => word.thai)).toEqual([]);
});

test.each([
  ['กิน', 'gin'],
  ['น้ำ', 'náam'],
  ['ข้าว', 'kâao'],
  ['สวัสดี', 'sà-wàt-dii'],
  ['ขอบคุณ', 'kɔ̀ɔp-kun'],
  ['โรงเรียน', 'roong-rian'],
  ['สนุก', 'sà-nùk'],
  ['ผลไม้', 'pǒn-lá-máai'],
  ['ตลาด', 'dtà-làat'],
  ['ที่', 'tîi'],
  ['ไทย', 'tai'],
  ['ขนม', 'kà-nǒm'],
  ['ถนน', 'tà-nǒn'],
  ['อร่อย', 'à-rɔ̀i'],
  ['ตำรวจ', 'dtam-rùat'],
  ['ท่าน', 'tân'],
  ['เงิน', 'ngən'],
  ['เล่น', 'lên'],
  ['เช้า', 'cháao'],
  ['เก้า', 'gâao'],
  ['เก้าอี้', 'gâo-îi'],
  ['จริง', 'jing'],
  ['ทราย', 'saai'],
  ['ทราบ', 'sâap'],
  ['สร้าง', 'sâang'],
  ['เศร้า', 'sâo'],
  ['เสาร์', 'sǎo'],
  ['กษัตริย์', 'gà-sàt'],
  ['ฤดู', 'rʉ́-duu'],
  ['กรรไกร', 'gan-grai'],
  ['อังกฤษ', 'ang-grìt'],
  ['ก็', 'gɔ̂'],
  ['หลงใหล', 'lǒng-lǎi'],
  ['สะใภ้', 'sà-pái'],
  ['ธนาคาร', 'tá-naa-kaan'],
  ['นาฬิกา', 'naa-lí-gaa'],
  ['เสมอ', 'sà-mə̌ə'],
  ['แมลง', 'má-lɛɛng'],
  ['เปรี้ยว', 'bprîao'],
  ['เหนื่อย', 'nʉ̀ai'],
  ['พฤษภาคม', 'prʉ́t-sà-paa-kom'],
  ['ประโยค', 'bprà-yòok'],
  ['โทรศัพท์', 'too-rá-sàp'],
  ['แหวน', 'wɛ̌ɛn'],
  ['เร็ว', 'reo'],
  ['ท้อง', 'tɔ́ɔng'],
  ['น้อง', 'nɔ́ng'],
  ['ช่าง', 'châng'],
])('%s is read %s', (thai, ipa) => {
  expect(findWord(thai)?.ipa).toBe(ipa.normalize('NFC'));
});

test('a word is found by its id', () => {
  expect(wordById('w-gin')?.thai).toBe('กิน');
  expect(wordById('w-nothing')).toBeNull();
});
