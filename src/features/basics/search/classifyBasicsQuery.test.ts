import { BASICS_QUERY_MAX_LENGTH, classifyBasicsQuery } from './classifyBasicsQuery';

const vowel = (ipa: string) => ({ kind: 'vowel', tab: 'vowels', ipa });
const tone = (name: string) => ({ kind: 'tone', tab: 'tones', tone: name });
const sound = (name: string) => ({ kind: 'sound', tab: 'consonants', sound: name });
const letter = (one: string) => ({ kind: 'letter', tab: 'consonants', letter: one });
const word = (text: string) => ({ kind: 'thai', text, truncated: false });

test.each([
  ['  ', { kind: 'empty' }],
  ['ก', letter('ก')],
  ['ฃ', letter('ฃ')],
  // Also the vowel ɔɔ without its consonant.
  ['อ', letter('อ')],
  ['า', vowel('aa')],
  ['อา', vowel('aa')],
  ['ใ', vowel('ai')],
  ['ไอ', vowel('ai')],
  ['ฤ', vowel('rʉ')],
  // Also əə without its consonant.
  ['เอ', vowel('ee')],
  ['เอะ', vowel('e')],
  ['เออ', vowel('əə')],
  ['ๆ', { kind: 'none' }],
  ['◌ะ', word('◌ะ')],
  [' อยาก ', word('อยาก')],
  ['k ก', word('k ก')],
  ['BP', sound('bp')],
  ['ʔ', sound('ʔ')],
  ['AA', vowel('aa')],
  ['MID TONE', tone('mid')],
  ['rising', tone('rising')],
  ['升调', tone('rising')],
  ['升調', tone('rising')],
  ['降', tone('falling')],
  ['tone', { kind: 'none' }],
  ['x', { kind: 'none' }],
])('"%s"', (query, result) => {
  expect(classifyBasicsQuery(query)).toEqual(result);
});

test('a text longer than one request may carry is cut', () => {
  const longest = 'ก'.repeat(BASICS_QUERY_MAX_LENGTH);
  expect(classifyBasicsQuery(longest)).toEqual(word(longest));
  expect(classifyBasicsQuery(`${longest}า`)).toEqual({ kind: 'thai', text: longest, truncated: true });
});
