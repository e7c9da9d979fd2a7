import { syllableAnswer } from '../../../../server/content/scriptDrills/syllables';
import { words } from '../../../../server/content/wordBank';
import { getThaiOrthographicUnitDetails, splitThaiOrthographicUnits } from './orthographicUnits';
import {
  chosenTones,
  isRightlySliced,
  NO_SLICES,
  type Slices,
  syllableRows,
  withCutToggled,
  withLinkingToggled,
  withSilentToggled,
  withTone,
} from './slices';
import type { SyllableQuestion, SyllableToneType } from './types';

const fruit: SyllableQuestion = {
  id: 's1',
  word: { id: 'w-fruit', thai: 'ผลไม้' },
  thai_segments: ['ผล', 'ไม้'],
  spoken_segments: ['ผล', 'ละ', 'ไม้'],
  tone_answer: ['Rising Tone', 'High Tone', 'High Tone'],
};
const { thai } = fruit.word;

const withTones = (slices: Slices, tones: readonly SyllableToneType[]) =>
  tones.reduce((before, tone, row) => withTone(before, row, tone), slices);

test('the ล of ผลไม้ is said twice: without its mark the answer is wrong', () => {
  const cut = withCutToggled(NO_SLICES, 2);
  expect(syllableRows(thai, cut)).toEqual(['ผล', 'ไม้']);
  expect(isRightlySliced(fruit, withTones(cut, ['Rising Tone', 'High Tone']))).toBe(false);

  const linked = withLinkingToggled(cut, 1);
  expect(syllableRows(thai, linked)).toEqual(['ผล', 'ละ', 'ไม้']);
  const right = withTones(linked, fruit.tone_answer);
  expect(isRightlySliced(fruit, right)).toBe(true);
  expect(isRightlySliced(fruit, withSilentToggled(right, 1))).toBe(false);
});

test('the tone of a syllable that is gone neither counts nor is asked for', () => {
  const plain = { ...fruit, tone_answer: ['Rising Tone', 'High Tone'] as SyllableToneType[] };
  const linked = withLinkingToggled(withCutToggled(NO_SLICES, 2), 1);
  const unlinked = withLinkingToggled(withTones(linked, fruit.tone_answer), 1);
  expect(chosenTones(syllableRows(thai, unlinked), unlinked)).toEqual(['Rising Tone', 'High Tone']);
  expect(isRightlySliced(plain, unlinked)).toBe(true);
});

test('a cut taken back takes the tones and the mark behind it along', () => {
  const cut = withCutToggled(withCutToggled(NO_SLICES, 1), 2);
  const marked = withTone(withLinkingToggled(withLinkingToggled(cut, 1), 0), 0, 'Mid Tone');
  expect(withCutToggled(marked, 1)).toEqual({ cuts: [2], silent: [], linking: [0], tones: {} });
});

test('every word that is asked can be answered rightly', () => {
  const unanswerable = words.filter((word) => {
    const answer = syllableAnswer(word);
    if (!answer) return false;
    const ends = answer.thai_segments.map((_, index) => answer.thai_segments.slice(0, index + 1).join(''));
    const said = answer.spoken_segments.length - answer.thai_segments.length;
    const slices: Slices = {
      cuts: ends.slice(0, -1).map((end) => splitThaiOrthographicUnits(end).length),
      silent: getThaiOrthographicUnitDetails(word.thai).flatMap(({ graphemeIndices }, unit) =>
        graphemeIndices.some((one) => answer.silent_letter_positions.includes(one)) ? unit : [],
      ),
      linking: Array.from({ length: said }, (_, unit) => unit),
      tones: { ...answer.tone_answer },
    };
    return !isRightlySliced({ id: word.id, word, ...answer }, slices);
  });
  expect(unanswerable.map((word) => word.thai)).toEqual([]);
});
