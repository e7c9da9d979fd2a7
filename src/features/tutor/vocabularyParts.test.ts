import { toolState, vocabInput, vocabOutput } from './toolParts';
import type { ConversationToolPart } from './types';
import {
  activeVocabularySourceForPart,
  examplesForVocabularyPart,
  explainUsageHintsForMessage,
  hasPreviousUnmatchedExplainUsagePart,
  matchedVocabularyThaiForExample,
  usageHintsForVocabularyPart,
} from './vocabularyParts';

test('what the model wrote is read with care', () => {
  expect(vocabOutput({ items: [{ thai: '' }, 3, { thai: 'น้ำ', ipa: 5, translation: 'water' }] })).toEqual({
    items: [{ thai: 'น้ำ', translation: 'water' }],
  });
  expect([vocabOutput('น้ำ'), vocabOutput({ items: {} })]).toEqual([null, null]);
  expect(vocabInput(['น้ำ'])).toEqual({});
  expect(vocabInput({ words: ['น้ำ', 1], locale: '' })).toEqual({ words: ['น้ำ'] });
  expect(['output-available', 'done', undefined].map(toolState)).toEqual([
    'output-available',
    'output-error',
    'output-error',
  ]);
});

const part = (type: string, input: object, output: object = {}): ConversationToolPart => ({
  type: `tool-${type}`,
  state: 'output-available',
  input,
  output,
});

test('examples and explanations of a word stand on its card, all others on their own', () => {
  const lookup = part('lookupVocab', {}, { items: [{ thai: 'น้ำแข็ง' }] });
  const parts = [
    part('getActiveVocabulary', {}, { words: [{ thai: 'ชา' }] }),
    part('explainUsage', { thai: 'ครับ' }, { explanation: 'for men' }),
    lookup,
    part('provideExample', { word: '“น้ำ แข็ง”' }, { thai: 'ใส่น้ำแข็งไหม' }),
    part('provideExample', {}),
    part('explainUsage', { thai: 'น้ำแข็ง' }, { explanation: 'ice' }),
    part('explainUsage', {}, { explanation: 'anything' }),
  ];
  const message = { parts };

  expect(activeVocabularySourceForPart(message, 2)).toEqual({ words: [{ thai: 'ชา' }] });
  expect(examplesForVocabularyPart(message, lookup)).toMatchObject([
    { targetThai: 'น้ำแข็ง', output: { thai: 'ใส่น้ำแข็งไหม' } },
  ]);
  expect(usageHintsForVocabularyPart(message, lookup)).toMatchObject([
    { targetThai: 'น้ำแข็ง', output: { explanation: 'ice' } },
  ]);
  expect(matchedVocabularyThaiForExample(parts[4], message)).toBeUndefined();
  expect(explainUsageHintsForMessage(message).map(({ output }) => output?.explanation)).toEqual([
    'for men',
    'anything',
  ]);
  expect([1, 6].map((index) => hasPreviousUnmatchedExplainUsagePart(message, index))).toEqual([false, true]);
});
