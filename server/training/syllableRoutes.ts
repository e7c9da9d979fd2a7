import { randomUUID } from 'node:crypto';

import { type Context, Hono } from 'hono';

import type { PracticeEmptyReason } from '../../src/features/gameKit/emptyReasons';
import { shuffleArray } from '../../src/features/gameKit/seededRandom';
import type { SyllableQuestion, SyllableSessionResponse } from '../../src/features/training/syllables/types';
import { taughtSense } from '../content/course/taught';
import { syllableAnswer, syllableWords } from '../content/scriptDrills/syllables';
import type { BankWord } from '../content/types';
import { wordById } from '../content/wordBank';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { mainMeaningKey } from '../learning/learnedWords';
import { type Learner, readLearner } from '../learning/learner';
import { recordAnswers, scriptMastery } from '../learning/scriptMastery';
import { whyNoWords } from '../learning/whyNoWords';
import { readSources } from '../learning/wordSources';
import { refusal } from '../refusal';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { spokenAddress } from '../speech/spokenAddress';
import { inOrderOfNeed, practiceFigures } from './practiceNeed';
import { wordsOfUnit } from './unitWords';

const USUAL_QUESTIONS = 10;
const MOST_QUESTIONS = 100;

const TEXTS = { noSuchWord: ['This word can’t be asked', '这个词不能用来练习'] } as const;

interface Pool {
  /** Those that can be asked. */
  wordIds: string[];
  whyNone: PracticeEmptyReason;
}

const canBeAsked = (wordId: string): boolean => {
  const word = wordById(wordId);
  return word !== null && syllableAnswer(word) !== null;
};

async function learnedPool(c: Context, context: ServerContext, learner: Learner): Promise<Pool> {
  const sources = await readSources(c, context, learner, {
    currentListId: c.req.query('currentWordListId') || undefined,
  });
  const isAsked = (wordId: string) => {
    const word = learner.learned.get(wordId);
    return !!word?.meanings[mainMeaningKey(wordId)] && !word.suspendedAt && canBeAsked(wordId);
  };
  return {
    wordIds: learner.scopes.has('default') ? [...sources.places.keys()].filter(isAsked) : [],
    whyNone: whyNoWords(learner, sources),
  };
}

const difficulties = new Map(syllableWords.map(({ word, difficulty }) => [word.id, difficulty]));

/** Words that are said otherwise than they are written, the easy ones first; then others, if they can be cut at all. */
function inOrderOfWorth(wordIds: readonly string[]): string[] {
  const place = (wordId: string) =>
    difficulties.get(wordId) ?? (wordById(wordId)!.syllables.length > 1 ? 10 : 11);
  return shuffleArray(wordIds).sort((a, b) => place(a) - place(b));
}

function toQuestion(c: Context, word: BankWord): SyllableQuestion {
  const { id, thai, ipa } = word;
  const translation = taughtSense(word)[glossLanguage(c.req.header('X-Locale'))];
  return {
    id: randomUUID(),
    word: { id, thai, translation, audioUrl: spokenAddress(thai, c.req.url) },
    ipa,
    ...syllableAnswer(word)!,
  };
}

/** Training that cuts words into syllables. */
export function syllableRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.get('/api/training/syllable/session', async (c) => {
    const { id } = await requireUser(c, context);
    const { limit, unitId } = c.req.query();
    const [learner, known] = await Promise.all([
      readLearner(context, id),
      scriptMastery(context, id, 'syllable'),
    ]);
    const { wordIds, whyNone }: Pool = unitId
      ? {
          wordIds: wordsOfUnit(c, unitId)
            .map((word) => word.id)
            .filter(canBeAsked),
          whyNone: 'pool_exhausted',
        }
      : await learnedPool(c, context, learner);
    const { total, studied, mastered, due } = practiceFigures(wordIds, known, learner.today);
    const count = limit === '0' ? 0 : countOf(limit, USUAL_QUESTIONS, MOST_QUESTIONS);
    const picked = inOrderOfNeed(inOrderOfWorth(wordIds), known, learner.today).slice(0, count);
    return c.json({
      questions: picked.map((wordId) => toQuestion(c, wordById(wordId)!)),
      stats: {
        learningCount: studied - mastered,
        dueCount: due,
        masteredCount: mastered,
        totalStudied: studied,
        newCount: total - studied,
      },
      ...(wordIds.length === 0 && { emptyReason: whyNone, playableCount: 0, minRequired: 1 }),
    } satisfies SyllableSessionResponse);
  });

  routes.post('/api/training/syllable/session', async (c) => {
    const { id } = await requireUser(c, context);
    const { wordId, isCorrect } = await readFields(c);
    const item = textOf(wordId);
    if (!canBeAsked(item)) throw refusal(c, 400, TEXTS.noSuchWord);
    await recordAnswers(context, id, 'syllable', [{ item, isRight: isCorrect === true }]);
    return c.body(null, 204);
  });
  return routes;
}
