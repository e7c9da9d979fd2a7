import { GRAMMAR_EXAMPLES, TONE_EXAMPLE_PATH } from '../../src/features/basics/examples/grammarExamples';
import { transcribeWord } from '../speech/transcribe';

test.each(Object.values(GRAMMAR_EXAMPLES))('the rules read $thai as the dictionary does', ({ thai, ipa }) => {
  expect(transcribeWord(thai, false).ipa).toBe(ipa);
});

test.each(Object.entries(TONE_EXAMPLE_PATH))('the word for the %s tone has it', (tone, key) => {
  const { tones } = transcribeWord(GRAMMAR_EXAMPLES[key].thai, true);
  expect(tones!.map((row) => row.tone)).toEqual([tone]);
});
