import { INITIAL_LETTERS_DATA } from '../../src/ui/thai/script/initialConsonants';
import { analyseSyllable, consonantClassOf, syllableSounds } from './toneRules';

// Spoken syllable, reading, tone, class, live or dead, vowel length.
test.each([
  ['มา', 'maa', 'mid', 'C1', 'live', 'long'],
  ['ปลา', 'bplaa', 'mid', 'B', 'live', 'long'],
  ['ขา', 'kǎa', 'rising', 'A', 'live', 'long'],
  ['ไก่', 'gài', 'low', 'B', 'live', 'short'],
  ['ข้าว', 'kâao', 'falling', 'A', 'live', 'long'],
  ['ช้าง', 'cháang', 'high', 'C2', 'live', 'long'],
  ['ค่ะ', 'kâ', 'falling', 'C2', 'dead', 'short'],
  ['โต๊ะ', 'dtó', 'high', 'B', 'dead', 'short'],
  ['เดี๋ยว', 'dǐao', 'rising', 'B', 'live', 'long'],
  ['กะ', 'gà', 'low', 'B', 'dead', 'short'],
  ['ผัก', 'pàk', 'low', 'A', 'dead', 'short'],
  ['รัก', 'rák', 'high', 'C1', 'dead', 'short'],
  ['มาก', 'mâak', 'falling', 'C1', 'dead', 'long'],
  ['ออก', 'ɔ̀ɔk', 'low', 'B', 'dead', 'long'],
])(
  '%s is read %s: %s tone, class %s, %s, %s vowel',
  (spoken, ipa, tone, consonantClass, syllableType, vowelLength) => {
    expect(analyseSyllable(spoken)).toMatchObject({
      ipa: ipa.normalize('NFC'),
      tone,
      consonantClass,
      syllableType,
      vowelLength,
    });
  },
);

// Spellings where the same letters could be cut in two ways.
test.each([
  ['กลม', 'gl', 'o', 'm'],
  ['กล', 'g', 'o', 'n'],
  ['กวน', 'g', 'ua', 'n'],
  ['กว่า', 'gw', 'aa', ''],
  ['วน', 'w', 'o', 'n'],
  ['แก้ว', 'g', 'ɛɛ', 'o'],
  ['แขวน', 'kw', 'ɛɛ', 'n'],
  ['แห้ง', 'h', 'ɛɛ', 'ng'],
  ['เหงา', 'ng', 'a', 'o'],
  ['โหม', 'h', 'oo', 'm'],
  ['โหล', 'l', 'oo', ''],
  ['ไหว', 'w', 'a', 'i'],
  ['ไทย', 't', 'a', 'i'],
  ['หวย', 'h', 'ua', 'i'],
  ['อยู่', 'y', 'uu', ''],
  ['เลย', 'l', 'əə', 'i'],
  ['พร', 'p', 'ɔɔ', 'n'],
  ['กรร', 'g', 'a', 'n'],
  ['ธรรม', 't', 'a', 'm'],
])('%s sounds %s + %s + %s', (spoken, initial, vowel, final) => {
  expect(syllableSounds(spoken)).toEqual({ initial, vowel, final });
});

test('a consonant lends its class to the syllable after it', () => {
  const first = analyseSyllable('ตะ', 'ต');
  expect(analyseSyllable('หฺลาด', 'ลาด', first)).toMatchObject({
    ipa: 'làat',
    initial: 'ล',
    consonantClass: 'B',
    classSource: 'boss',
    finalLetter: 'ด',
    finalLetterClass: 'B',
  });
});

test('a written ห raises the letter after it', () => {
  expect(analyseSyllable('หนู')).toMatchObject({
    ipa: 'nǔu',
    initial: 'หน',
    consonantClass: 'A',
    classSource: 'leading-h',
  });
});

test('the facts told about a respelt syllable are those of its written letters', () => {
  expect(analyseSyllable('น้าม', 'น้ำ')).toMatchObject({ ipa: 'náam', finalLetter: null, classSource: 'own' });
  expect(analyseSyllable('ซาย', 'ทราย')).toMatchObject({ ipa: 'saai', initial: 'ทร', consonantClass: 'C2' });
  expect(analyseSyllable('มั้ย', 'ไหม')).toMatchObject({ ipa: 'mái', classSource: 'special' });
});

test('what is no single syllable is refused', () => {
  expect(() => analyseSyllable('สวัสดี')).toThrow('สวัสดี');
  expect(() => analyseSyllable('')).toThrow();
});

test('the app’s table of letters names the same classes', () => {
  const others = INITIAL_LETTERS_DATA.filter(
    (letter) => consonantClassOf(letter.thaiLetter) !== letter.class,
  );
  expect(others).toEqual([]);
});
