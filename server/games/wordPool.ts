// The words that a run may have: those that the learner has learned, chosen as reviews are, or those of one unit.
import type { Context } from 'hono';

import type { PracticeEmptyReason } from '../../src/features/gameKit/emptyReasons';
import type { SessionSource } from '../../src/features/gameKit/wireSchemas';
import type { ServerContext } from '../context';
import { requireUnit } from '../course/requireUnit';
import { unitContent } from '../course/unitContent';
import type { GlossLanguage } from '../dictionary/glosses';
import { type Card, learnedCards } from '../learning/cards';
import { mainMeaningKey } from '../learning/learnedWords';
import { type Learner, readLearner } from '../learning/learner';
import { whyNoWords } from '../learning/whyNoWords';
import { readSources } from '../learning/wordSources';
import { currentListId, studiedLists } from '../wordLists/library';

export interface WordPool {
  learner: Learner;
  /** To be played first: due for review, or the unit's own. */
  first: Card[];
  others: Card[];
  /** How many words there are, whether or not the game can use them. */
  wordCount: number;
  /** Why there are too few. */
  whyTooFew: PracticeEmptyReason;
  /** Of the one list that the learner studies. */
  wordListName?: string;
}

/** The unit's own words, learned or not; behind them those that its lessons borrow, once they are learned. */
function poolOfUnit(c: Context, learner: Learner, unitId: string): WordPool {
  const { vocabulary, metadata } = unitContent(requireUnit(c, unitId)).content;
  const cards = vocabulary.map(({ slug: wordId }): Card => {
    const key = mainMeaningKey(wordId);
    const step = learner.learned.get(wordId)?.meanings[key]?.step ?? 0;
    return { wordId, key, step, isFurtherSense: false };
  });
  const ownCount = metadata?.wordCount ?? cards.length;
  const first = cards.slice(0, ownCount);
  const others = cards
    .slice(ownCount)
    .filter(({ wordId, step }) => step > 0 && !learner.learned.get(wordId)?.suspendedAt);
  const wordCount = first.length + others.length;
  return { learner, first, others, wordCount, whyTooFew: 'not_enough_learned_words' };
}

/** One meaning a word: a tile with the same Thai would have two right partners. */
function oncePerWord(cards: Card[], taken: Set<string>): Card[] {
  return cards.filter(({ wordId }) => !taken.has(wordId) && taken.add(wordId));
}

export async function readWordPool(
  c: Context,
  context: ServerContext,
  userId: string,
  source: SessionSource,
  language: GlossLanguage,
): Promise<WordPool> {
  const learner = await readLearner(context, userId);
  if (source.kind === 'unit') return poolOfUnit(c, learner, source.unitId);

  const studied = await studiedLists(context, userId);
  const listId = (await currentListId(context, userId, studied)) ?? undefined;
  const sources = await readSources(c, context, learner, { currentListId: listId, language });
  const { due, others } = learnedCards(learner, sources.places.keys());
  const taken = new Set<string>();
  const pool = { learner, first: oncePerWord(due, taken), others: oncePerWord(others, taken) };

  const list = studied.find((one) => one.list.id === listId)?.list;
  const wordListName = list && ((language === 'en' ? list.nameEn : list.nameZh) ?? list.name);
  return {
    ...pool,
    wordCount: taken.size,
    whyTooFew: taken.size === 0 ? whyNoWords(learner, sources) : 'not_enough_learned_words',
    ...(wordListName && { wordListName }),
  };
}
