/** Sets of questions for tests. */
import { makeWord, textIn } from '@/features/courseContent/testUnit';

import type { LearnWordEntry, StudySessionPayload } from './types';

const entryOf = (thai: string): LearnWordEntry => ({
  globalWordId: thai,
  thai,
  ipa: 'maa',
  inVocabularyBook: false,
  pronunciationCount: 0,
  senses: [{ id: `${thai}-1`, pos: 'n', translations: { zh: `${thai} zh`, en: `${thai} en` } }],
  exampleTokens: [null],
  wordParts: [],
});

/** One question about each word, under the word's own name. */
export function setOf(words: string[], more: Partial<StudySessionPayload> = {}): StudySessionPayload {
  return {
    session: { id: 'set-1', newWordsCount: 0, reviewWordsCount: words.length },
    questions: words.map((id) => ({ id, type: 'concept_choice', question: textIn('?'), options: [] })),
    questionMeta: Object.fromEntries(
      words.map((wordId) => [wordId, { wordId, isNewWord: false, appearanceCount: 1, learnKind: 'default' }]),
    ),
    wordEntries: Object.fromEntries(words.map((word) => [word, entryOf(word)])),
    vocabulary: words.map(makeWord),
    audioIndex: {},
    meta: { hasDueReview: true },
    ...more,
  };
}
