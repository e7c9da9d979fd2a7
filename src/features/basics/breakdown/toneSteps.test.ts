import { i18n, loadTexts } from '@/locales/i18n';

import { classNote, relatedRules, steps } from './toneSteps';
import type { ThaiToneRow } from './types';

beforeAll(() => loadTexts('basics'));
const texts = () => i18n.getFixedT('en', 'basics');

const row = (fields: Partial<ThaiToneRow>): ThaiToneRow => ({
  thai: 'มา',
  initial: 'ม',
  consonantClass: 'C1',
  classSource: 'own',
  finalConsonant: null,
  finalLetterClass: null,
  toneMark: null,
  syllableType: 'live',
  vowelLength: 'long',
  tone: 'mid',
  ...fields,
});

const YAAK = row({
  initial: 'อย',
  consonantClass: 'B',
  finalConsonant: 'ก',
  finalLetterClass: 'B',
  syllableType: 'dead',
  tone: 'low',
});
const NOO = row({ initial: 'หน', consonantClass: 'A', classSource: 'leading-h', tone: 'rising' });
const MAI = row({ toneMark: '\u0E49', tone: 'high' });
const GO = row({ initial: 'ก', classSource: 'special', syllableType: 'dead', tone: 'falling' });

test.each([
  [YAAK, ['อย is class B', 'Final ก is class B', 'Dead · Long vowel'], 'อ leads, so it counts as class B'],
  [NOO, ['หน is class A', 'No final', 'Live · Long vowel'], 'ห leads, so it counts as class A'],
  [MAI, ['ม is class C1', 'No final', 'Tone mark ◌้', 'Live · Long vowel'], null],
  [GO, [], 'Special reading'],
  // Nothing is said of a final whose class nobody knows.
  [row({ finalConsonant: 'ฃ' }), ['ม is class C1', 'Live · Long vowel'], null],
])('the reasons for $tone', (syllable, reasons, note) => {
  expect(steps(syllable, texts())).toEqual(reasons);
  expect(classNote(syllable, texts())).toBe(note);
});

test('each rule that a word follows is linked once, and a special reading follows none', () => {
  const links = relatedRules([YAAK, YAAK, NOO, MAI, GO], texts());
  expect(links.map(({ target, label }) => [target.rule, label])).toEqual([
    ['leadingO', expect.stringContaining('in only 4 words')],
    ['liveDead', 'Final is C2 / B / A · -k -p -t → Dead'],
    ['unmarked', 'Class B + Dead · Long vowel → Low tone'],
    ['leadingH', expect.stringContaining('takes its tone as class A')],
    ['liveDead', 'No final · Long or special vowel → Live'],
    ['unmarked', 'Class A + Live · Long vowel → Rising tone'],
    ['marked', 'Class C1 + ◌้ → High tone'],
  ]);
});
