import { INITIAL_DATA_BY_LETTER } from '@/ui/thai/script/initialConsonants';

import { words } from '../../../server/content/wordBank';
import { CONSONANT_CHART, FINALS_CHART, type FinalsChartCell } from './consonantCharts';
import { getLetterInfo } from './letterInfo';
import { TONE_TABLE_MARKED, TONE_TABLE_UNMARKED } from './toneCharts';
import { SPECIAL_VOWELS, VOWEL_PAIRS } from './vowelCharts';

test('the chart of consonants', () => {
  const rows = CONSONANT_CHART.map((row) => {
    const columns = row.columns.map(
      ({ sound, letters }) => `${sound}: ${letters.map(({ letter }) => letter).join('')}`,
    );
    return `${row.class} ${row.baseTone} ${row.count} ${columns.join(' ')}`;
  });
  expect(rows).toEqual([
    'C1 mid 10 ng: ง n: นณ m: ม r: ร l: ลฬ y: ยญ w: ว',
    'C2 mid 14 k: คฆฅ t: ทฑฒธ ch: ชฌ s: ซ p: พภ f: ฟ h: ฮ',
    'B mid 9 g: ก j: จ d: ดฎ dt: ตฏ b: บ bp: ป ʔ: อ',
    'A rising 11 k: ขฃ t: ถฐ ch: ฉ s: สศษ p: ผ f: ฝ h: ห',
  ]);
});

test('the chart of finals has expected letters first, and marks the usual and the weak ones', () => {
  const show = ({ letters, representative, weak }: FinalsChartCell) =>
    letters.join('') +
    (representative ? ` usual ${representative}` : '') +
    (weak.length > 0 ? ` weak ${weak.join('')}` : '');
  const rows = [...FINALS_CHART.live, ...FINALS_CHART.dead].map(({ sound, cells }) =>
    [sound, show(cells.A), show(cells.B), show(cells.C1), show(cells.C2)].join('|'),
  );
  expect(rows).toEqual([
    'n|||นณรลฬญ usual น|',
    'm|||ม|',
    'ng|||ง|',
    'i|||ย|',
    'o|||ว|',
    'k|ข|ก usual ก||คฆ',
    'p|ผ weak ผ|บป usual บ||พภฟ',
    't|ถฐสศษ|ดฎตฏจ usual ด||ทฑฒธชฌซฮ weak ฮ',
  ]);
  expect(FINALS_CHART.cannotBeFinal.join('')).toBe('ฉฝหอ');
});

test('the tone tables', () => {
  const unmarked = TONE_TABLE_UNMARKED.map(
    ({ syllable, byClass }) => `${syllable} ${Object.values(byClass).join(' ')}`,
  );
  expect(unmarked).toEqual([
    'live rising mid mid mid',
    'dead-short low low high high',
    'dead-long low low falling falling',
  ]);
  const marked = TONE_TABLE_MARKED.map((row) => `${row.class} ${Object.values(row.byMark).join(' ')}`.trim());
  expect(marked).toEqual([
    'A low falling',
    'B low falling high rising',
    'C1 falling high',
    'C2 falling high',
  ]);
});

test('the charts of vowels', () => {
  const pairs = VOWEL_PAIRS.map((pair) =>
    [pair.long, pair.short]
      .flatMap(({ ipa, display, closedDisplay }) => [ipa, display, closedDisplay ?? ''])
      .join(' ')
      .replace(/ +/g, ' ')
      .trim(),
  );
  expect(pairs).toEqual([
    'aa อา a อะ อั-',
    'ii อี i อิ',
    'ʉʉ อือ อื- ʉ อึ',
    'uu อู u อุ',
    'ee เอ e เอะ เอ็-',
    'ɛɛ แอ ɛ แอะ แอ็-',
    'oo โอ o โอะ อ-',
    'ɔɔ ออ ɔ เอาะ อ็อ-',
    'əə เออ เอิ- ə เออะ',
    'ia เอีย iaˈ เอียะ',
    'ʉa เอือ ʉaˈ เอือะ',
    'ua อัว อว- uaˈ อัวะ',
  ]);
  const special = SPECIAL_VOWELS.map(({ pattern, ipa, display }) => `${pattern} ${ipa} ${display}`);
  expect(special.join(', ')).toBe(
    '◌ำ am อำ, ไ◌ ai ไอ, ใ◌ ai ใอ, เ◌า ao เอา, เ◌ย əəi เอย, ฤ rʉ ฤ, ฤๅ rʉʉ ฤๅ, ฦ lʉ ฦ, ฦๅ lʉʉ ฦๅ',
  );
  expect(SPECIAL_VOWELS.filter(({ obsolete }) => obsolete).map(({ pattern }) => pattern)).toEqual([
    'ฦ',
    'ฦๅ',
  ]);
});

test.each([
  ['ท', 'C2 t t', 'ฑฒธ', 'A', 'ถฐ'],
  ['ส', 'A s t', 'ศษ', 'C2', 'ซ'],
  ['อ', 'B ʔ -', '', null, ''],
])('%s is %s and sounds like %s', (letter, sounds, homophones, pairClass, pairs) => {
  const info = getLetterInfo(letter);
  expect([info.class, info.initialSound, info.finalSound ?? '-'].join(' ')).toBe(sounds);
  expect([info.homophones.join(''), info.pairClass, info.pairs.join('')]).toEqual([
    homophones,
    pairClass,
    pairs,
  ]);
  expect(info).toMatchObject({ obsolete: false, sample: { imageUrl: expect.stringMatching(/_s0\.webp/) } });
});

test('an obsolete letter has no sample, and a vowel is no letter', () => {
  expect(getLetterInfo('ฃ')).toMatchObject({
    sample: null,
    finalSound: null,
    homophones: ['ข'],
    pairs: ['ค', 'ฆ', 'ฅ'],
    obsolete: true,
  });
  expect(() => getLetterInfo('า')).toThrow('า 不是辅音字母');
});

test('the dictionary reads its words as the charts say', () => {
  const others = words.flatMap(({ syllables }) =>
    syllables.filter(({ finalSound, finalLetter, finalLetterClass }) => {
      if (!finalLetter) return false;
      const info = getLetterInfo(finalLetter);
      return info.finalSound !== finalSound || info.class !== finalLetterClass;
    }),
  );
  expect(others).toEqual([]);
  expect(INITIAL_DATA_BY_LETTER.size).toBe(44);
});
