// Puts a set together: what is asked, with everything that its cards show.
import { randomUUID } from 'node:crypto';

import type { CourseV3Question } from '../../src/features/courseContent/cardTypes';
import { i18n } from '../content/course/compose';
import type { BankWord } from '../content/types';
import type { ServerContext } from '../context';
import { wordParts } from '../dictionary/entries';
import { wordInTurn } from '../dictionary/guessedWords';
import type { Card } from '../learning/cards';
import { type Learner, meaningsOf } from '../learning/learner';
import type { WordSource } from '../learning/wordSources';
import { pronunciationsOf } from '../pronunciations/pronunciations';
import { spokenAddress } from '../speech/spokenAddress';
import { transcribeSentence } from '../speech/transcribe';
import { holds } from '../wordLists/wordLists';
import { metSentences } from './metSentences';
import {
  chooseWritten,
  isInScript,
  makeQuestion,
  questionTypeFor,
  type StudyQuestionType,
  toVocabularyItem,
} from './questions';
import { type Asked, askInSentences } from './sentenceQuestions';

/** Long: new words that were learned without a connection come when the app is next opened. */
const MOST_AGE_MS = 30 * 24 * 60 * 60 * 1000;

export type SessionKind = 'learn' | 'review';

/** The id says when the set was made, so that nothing has to be kept for it. */
export function newSessionId(kind: SessionKind, today: Date, isInScriptOnly: boolean): string {
  return [kind, today.getTime(), ...(isInScriptOnly ? ['script'] : []), randomUUID()].join('.');
}

interface SessionFacts {
  kind: SessionKind;
  /** In milliseconds: a learner makes no two sets at once. */
  madeAt: number;
  isOld: boolean;
  /** Practice of one type whose answers are written in Thai letters alone. */
  isInScriptOnly: boolean;
}

/** Null for an id that no set has. */
export function readSessionId(id: string, today: Date): SessionFacts | null {
  const [, kind, madeAt, script] = /^(learn|review)\.(\d+)\.(script\.)?/.exec(id) ?? [];
  if (!kind) return null;
  const isOld = today.getTime() - Number(madeAt) > MOST_AGE_MS;
  return {
    kind: kind as SessionKind,
    madeAt: Number(madeAt),
    isOld,
    isInScriptOnly: script !== undefined,
  };
}

interface SetRequest {
  kind: SessionKind;
  cards: Card[];
  places: Map<string, WordSource>;
  /** Without it the questions are mixed. */
  type: StudyQuestionType | null;
  withWriting: boolean;
  /** An address of the server, as the client named it. */
  server: string;
}

async function learnEntry(context: ServerContext, learner: Learner, word: BankWord, server: string) {
  const { id, thai, ipa, example, synonyms } = word;
  const tokens = transcribeSentence(example.th).words ?? [];
  const exampleTokens = tokens
    .filter((token) => token.thai.trim() !== '')
    .map((token) => ({ th: token.thai, ipa: token.ipa ?? '' }));
  const meanings = meaningsOf(learner, word);
  // The dictionary's example shows its first sense; a word without dictionary senses shows it all the same.
  const shown = Math.max(
    0,
    meanings.findIndex(({ ordinal }) => ordinal === 1),
  );
  return {
    globalWordId: id,
    thai,
    ipa,
    audioUrl: spokenAddress(thai, server),
    inVocabularyBook: learner.lists.some((list) => holds(list, id)),
    pronunciationCount: (await pronunciationsOf(context, learner.id, id)).length,
    senses: meanings.map(({ key, pos, zh, en }, index) => ({
      id: key,
      pos,
      translations: { zh, en },
      ...(index === shown && { examples: example }),
    })),
    exampleTokens: meanings.map((_, index) => (index === shown ? exampleTokens : null)),
    wordParts: wordParts(word),
    ...(synonyms && { metadata: { synonyms } }),
  };
}

/** A question for each, and the sentences and phrases that the questions refer to. */
function askAll(learner: Learner, asked: Asked[], { kind, type, withWriting }: SetRequest) {
  const setId = randomUUID().slice(0, 8);
  const { canRead, learned } = learner;
  const inSet = new Set(asked.map(({ word }) => word.id));
  const isKnown = ({ id }: BankWord) => learned.has(id) || inSet.has(id);
  const idOf = (index: number) => `${setId}-${index + 1}`;
  // Practice of one type stays with it.
  const isMixed = kind === 'review' && type === null;
  const met = isMixed ? metSentences(learner.progress) : [];
  const inSentences = askInSentences(asked, met, learner, idOf, Math.random);
  const alone = asked.filter((_, index) => !inSentences[index]);
  const written = chooseWritten(withWriting ? alone : [], canRead, Math.random);
  const typeOf = (each: Asked): StudyQuestionType =>
    written.has(each)
      ? 'meaning_to_writing'
      : questionTypeFor(each.card, each.word, each.meaning, canRead, Math.random);
  const questions = asked.map((each, index): CourseV3Question => {
    const inSentence = inSentences[index];
    if (inSentence) return inSentence.question;
    const { word, meaning } = each;
    return makeQuestion(type ?? typeOf(each), idOf(index), word, meaning, { isKnown, canRead }, Math.random);
  });
  const heardWords = questions.flatMap((question, index) => {
    const isHeardAlone = 'phraseId' in question && question.phraseId && !inSentences[index];
    const { thai, ipa } = asked[index].word;
    const { en, zh } = asked[index].meaning;
    return isHeardAlone ? [{ id: question.id, thai, ipa, translations: i18n([en, zh]) }] : [];
  });
  return {
    questions,
    sentences: inSentences.flatMap((each) => each?.sentences ?? []),
    practicalPhrases: [...inSentences.flatMap((each) => each?.practicalPhrases ?? []), ...heardWords],
  };
}

/** What the client tells back with the answer. */
function metaOf({ wordId, key, step, isFurtherSense }: Card, { kind, places }: SetRequest) {
  const source = places.get(wordId);
  return {
    wordId,
    senseKey: key,
    isNewWord: step === 0,
    appearanceCount: 1,
    ...(kind === 'learn' ? { learnKind: isFurtherSense ? 'sense' : 'default' } : source && { source }),
  };
}

export async function makeSet(context: ServerContext, learner: Learner, request: SetRequest) {
  const { kind, cards, type, server } = request;
  const asked: Asked[] = [];
  for (const card of cards) {
    const word = await wordInTurn(card.wordId);
    const meaning = word && meaningsOf(learner, word).find(({ key }) => key === card.key);
    if (word && meaning) asked.push({ card, word, meaning });
  }
  const { questions, sentences, practicalPhrases } = askAll(learner, asked, request);
  const words = new Map(asked.map(({ word }) => [word.id, word]));
  const wordEntries =
    kind === 'learn'
      ? await Promise.all(
          [...words].map(
            async ([id, word]) => [id, await learnEntry(context, learner, word, server)] as const,
          ),
        )
      : [];
  const newWordsCount = cards.filter(({ step }) => step === 0).length;
  return {
    session: {
      id: newSessionId(kind, learner.today, type !== null && isInScript(type)),
      newWordsCount,
      reviewWordsCount: asked.length - newWordsCount,
    },
    questions,
    questionMeta: Object.fromEntries(
      asked.map(({ card }, index) => [questions[index].id, metaOf(card, request)]),
    ),
    wordEntries: Object.fromEntries(wordEntries),
    vocabulary: asked.map(({ word, meaning }) => toVocabularyItem(word, meaning, learner, server)),
    sentences,
    practicalPhrases,
    audioIndex: Object.fromEntries([
      ...asked.map(({ word, meaning }) => [meaning.key, spokenAddress(word.thai, server)]),
      ...[...sentences, ...practicalPhrases].map(({ id, thai }) => [id, spokenAddress(thai, server)]),
    ]),
  };
}
