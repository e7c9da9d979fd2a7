import {
  computeUserSilentIndicesPerSegment,
  findLinkingInsertionIndices,
  silenceMistakes,
  spokenSilentIndices,
} from './silentLetters';

test('linking syllables are told from the written ones', () => {
  expect([...findLinkingInsertionIndices('ผลไม้', ['ผล', 'ละ', 'ไม้'], [1])]).toEqual([1]);
  expect(computeUserSilentIndicesPerSegment('ผลไม้', ['ผล', 'ละ', 'ไม้'], [2, 1], [1])).toEqual([[1], [], [0]]);
});

test('a syllable that isn’t written has no silent letters, and those after it keep theirs', () => {
  expect(spokenSilentIndices(['จัก', 'ยาน'], ['จัก', 'กระ', 'ยาน'], [1, 3])).toEqual([[1], [], [1]]);
  expect(spokenSilentIndices(['จัน', 'ทร์'], ['จันทร์'], [1])).toEqual([[1]]);
});

test.each([
  ['จันทร์', [1, 2], [2, 3], { heard: 'น', missed: 'ร์' }],
  ['จันทร์', [3, 2], [2, 3], { heard: '', missed: '' }],
  ['จันทร์', [9], [], { heard: '', missed: '' }],
])('%s with %j marked and %j silent', (thai, marked, silent, mistakes) => {
  expect(silenceMistakes(thai, marked, silent)).toEqual(mistakes);
});
