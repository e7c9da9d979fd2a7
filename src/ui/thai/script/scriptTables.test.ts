import { imageAssetId } from '../../../../server/content/scriptDrills/composeDrills';
import { findWord } from '../../../../server/content/wordBank';
import { analyseSyllable } from '../../../../server/thai/toneRules';
import { FINAL_DATA_BY_LETTER, FINAL_LETTERS_DATA, LETTERS_BY_TYPE } from './finalConsonants';
import { INITIAL_LETTERS_DATA } from './initialConsonants';
import { FIXED_WORD_READINGS, LETTER_READINGS, TRANSCRIPTION_EXAMPLE_READINGS } from './letterReadings';
import { TONE_RULES, TONE_VOWEL_MAP, toneOf } from './toneTable';
import { VOWEL_GROUPS } from './vowelGroups';

test('every final has its sound, in the order of the table', () => {
  const rows = FINAL_LETTERS_DATA.map(({ thaiLetter, finalSound }) => thaiLetter + finalSound);
  expect(rows.join(' ')).toBe(
    'งng มm นn ณn ญn รn ลn ฬn กk คk ขk ฆk ดt ตt จt ฏt ฐt ฑt ฒt ถt ทt ธt ศt ษt สt ชt ซt ฌt ฎt ฮt บp ปp พp ฟp ภp ผp วo ยi',
  );
  expect([...LETTERS_BY_TYPE].map(([type, letters]) => `${type} ${letters.length}`)).toEqual([
    'nasal 8',
    'stop 28',
    'glide 2',
  ]);
  const never = INITIAL_LETTERS_DATA.filter(({ thaiLetter }) => !FINAL_DATA_BY_LETTER.has(thaiLetter));
  expect(never.map(({ thaiLetter }) => thaiLetter).join('')).toBe('อฉฝหฃฅ');
});

test('the tone table has a row for each class, mark and kind of syllable', () => {
  const rows = TONE_RULES.map(({ consonantClass, toneMark, syllableType }) =>
    [toneMark, consonantClass, syllableType].join(),
  );
  expect(new Set(rows).size).toBe(60);
  expect(toneOf('C2', '\u0E4B', 'live')).toBe('rising');
  expect(toneOf('A', '\u0E4A', 'dead-long')).toBe('high');
});

test.each([
  ['low', 'aa', 'àa'],
  ['falling', 'ia', 'îa'],
  ['high', 'rʉʉ', 'rʉ\u0301ʉ'],
  ['rising', 'gɔ', 'gɔ\u030C'],
  ['rising', 'a', '\u01CE'],
  ['mid', 'uai', 'uai'],
] as const)('in %s tone, %s is written %s', (tone, vowel, written) => {
  expect(TONE_VOWEL_MAP[tone][vowel]).toBe(written);
  expect(Object.keys(TONE_VOWEL_MAP[tone])).toHaveLength(35);
});

test('the vowels, with the form in which they are said', () => {
  const groups = VOWEL_GROUPS.map(({ vowels }) =>
    vowels.map(({ ipa, example, speakExample }) => `${ipa} ${speakExample ?? example}`).join(', '),
  );
  expect(groups).toEqual([
    'a อะ, i อิ, ʉ อึ, u อุ, e เอะ, ɛ แอะ, o โอะ, ɔ เอาะ, ə เออะ',
    'aa อา, ii อี, ʉʉ อือ, uu อู, ee เอ, ɛɛ แอ, oo โอ, ɔɔ ออ, əə เออ',
    'iaˈ เอียะ, ia เอีย, ʉaˈ เอือะ, ʉa เอือ, uaˈ อัวะ, ua อัว, ao เอา, ai ใอ, ai ไอ, am อำ',
    'rʉ ฤ, rʉʉ ฤๅ, lʉ ฦ, lʉʉ ฦๅ',
  ]);
});

test('letters and fixed words are read as in the dictionary, and their pictures are its own', () => {
  const samples = LETTER_READINGS.flatMap(({ sample }) => sample ?? []);
  const readings = [...samples, ...FIXED_WORD_READINGS.values()];
  expect([samples.length, readings.length]).toEqual([42, 42 + 24]);
  expect(readings.filter(({ thai, ipa }) => findWord(thai)?.ipa !== ipa)).toEqual([]);
  expect(samples.filter((one) => imageAssetId(findWord(one.thai)!.id) !== one.imageAssetId)).toEqual([]);

  const names = LETTER_READINGS.map(({ name }) => name).filter(
    ({ thai, ipa }) => analyseSyllable(thai).ipa !== ipa,
  );
  expect(names).toEqual([]);
  expect([...TRANSCRIPTION_EXAMPLE_READINGS.values()].map(({ thai, ipa }) => `${thai} ${ipa}`)).toEqual([
    'สวัสดี sà-wàt-dii',
    'มีสติ mii sà-dtì',
  ]);
});
