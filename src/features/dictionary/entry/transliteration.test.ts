import { parseClassifiers, parseTransliterated } from './transliteration';

test.each([
  ['tua (ตัว)', { thai: 'ตัว', roman: 'tua' }],
  ['(ตัว) ', { thai: 'ตัว', roman: undefined }],
  ['tua (abc)', { thai: 'tua (abc)' }],
  ['ตัว', { thai: 'ตัว' }],
])('%s', (text, parsed) => {
  expect(parseTransliterated(text)).toEqual(parsed);
});

test('classifiers come several in one text', () => {
  expect(parseClassifiers('tua (ตัว); อัน ;').map((item) => item.thai)).toEqual(['ตัว', 'อัน']);
  expect(parseClassifiers(' ; ;')).toEqual([]);
});
