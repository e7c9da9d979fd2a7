// Study sessions: what is due, the sets, and what their answers change.
import { type Context, Hono } from 'hono';

import type { ServerContext } from '../context';
import { wordByGlobalId } from '../dictionary/guessedWords';
import { type Card, countDueWords, keysOf, learnedCards, newCards } from '../learning/cards';
import { ANSWER_XP, learnMeaning, reviewMeaning } from '../learning/learnedWords';
import { type Learner, readLearner } from '../learning/learner';
import { doneToday } from '../learning/learningHours';
import { type ChosenSources, readSources, type WordSources } from '../learning/wordSources';
import { INCOMPLETE, refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { shuffled } from '../steadyChance';
import { canAsk, FOCUS_TYPES, type StudyQuestionType } from './questions';
import { makeSet, readSessionId } from './session';
import { studyListRoutes } from './studyListRoutes';
import { suspendedWordRoutes } from './suspendedWordRoutes';

const NEW_WORDS = 5;
const REVIEW_SIZES = ['10', '15', '20'];

const TEXTS = {
  badRequest: INCOMPLETE,
  expired: ['This set is more than a month old. Start a new one.', '这组单词已超过一个月，请重新开始'],
  noSuchMeaning: ['This meaning is no longer there', '这个义项已不存在'],
  typeUnavailable: [
    'None of the words that you have learned fits this question type yet',
    '学过的词里还没有适合这种题型的',
  ],
} as const;

interface ChosenCards {
  cards: Card[];
  hasDueReview: boolean;
  /** Said when there are no cards. */
  whyEmpty: { learnEmptyReason?: string; reviewEmptyReason?: string };
}

const chosenSources = (c: Context): ChosenSources => ({
  listId: c.req.query('wordListId'),
  currentListId: c.req.query('currentWordListId'),
  language: c.req.query('locale'),
});

function chooseNew(c: Context, learner: Learner, { listed, isOneList }: WordSources): ChosenCards {
  const open = newCards(learner, listed);
  const cards = c.req.query('learnOrder') === 'shuffle' ? shuffled(open, learner.id, ({ key }) => key) : open;
  const isOwnOnly = learner.scopes.has('uwe') && learner.scopes.size === 1;
  const whyNone = isOwnOnly ? 'scope_uwe_only' : 'books_exhausted';
  // Whoever has emptied their current list needs another one.
  const hasNoList = listed.length === 0 && !isOneList;
  return {
    cards: cards.slice(0, NEW_WORDS),
    hasDueReview: false,
    whyEmpty: { learnEmptyReason: hasNoList ? 'no_subscription' : whyNone },
  };
}

function chooseReviews(
  c: Context,
  learner: Learner,
  { listed, places, isOneList }: WordSources,
  type: StudyQuestionType | null,
): ChosenCards {
  const size = REVIEW_SIZES.find((offered) => offered === c.req.query('reviewSize')) ?? REVIEW_SIZES[0];
  const { due, others } = learnedCards(learner, places.keys());
  const fits = ({ wordId }: Card) => type === null || canAsk(type, wordByGlobalId(wordId)!);
  // Practice of one type goes on when nothing is due.
  const cards = (type ? [...due, ...others] : due).filter(fits).slice(0, Number(size));
  const hasLearned = listed.some((wordId) => learner.learned.has(wordId));
  const whyNone = isOneList && !hasLearned ? 'current_list_no_learned' : 'nothing_due';
  const isTypeTheReason = type !== null && due.length + others.length > 0;
  return {
    cards,
    hasDueReview: cards.some((card) => due.includes(card)),
    whyEmpty: { reviewEmptyReason: isTypeTheReason ? 'question_type_unavailable' : whyNone },
  };
}

function chooseDaily(c: Context, learner: Learner, sources: WordSources): ChosenCards {
  const reviews = chooseReviews(c, learner, sources, null);
  const { cards } = chooseNew(c, learner, sources);
  return { ...reviews, cards: [...reviews.cards, ...cards] };
}

export function studyRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  routes.route('/', studyListRoutes(context));
  routes.route('/', suspendedWordRoutes(context));

  routes.get('/api/study/session/v3', async (c) => {
    const user = await requireUser(c, context);
    const { mode, questionType } = c.req.query();
    const isKnownType = !questionType || Object.hasOwn(FOCUS_TYPES, questionType);
    if (!isKnownType || (mode && mode !== 'learn' && mode !== 'review')) {
      throw refusal(c, 400, TEXTS.badRequest);
    }
    const type = questionType ? FOCUS_TYPES[questionType as keyof typeof FOCUS_TYPES] : null;
    const learner = await readLearner(context, user.id);
    const sources = await readSources(c, context, learner, chosenSources(c));
    const isLearn = mode === 'learn' && !type;
    const choose = () => {
      if (isLearn) return chooseNew(c, learner, sources);
      return mode || type ? chooseReviews(c, learner, sources, type) : chooseDaily(c, learner, sources);
    };
    const { cards, hasDueReview, whyEmpty } = choose();
    if (cards.length === 0) {
      const [en, zh] = TEXTS.typeUnavailable;
      const message = c.req.query('locale') === 'en' ? en : zh;
      return c.json({
        questions: [],
        questionMeta: {},
        wordEntries: {},
        vocabulary: [],
        audioIndex: {},
        meta: { hasDueReview, ...whyEmpty },
        ...(whyEmpty.reviewEmptyReason === 'question_type_unavailable' && { message }),
      });
    }
    const set = await makeSet(context, learner, {
      kind: isLearn ? 'learn' : 'review',
      cards,
      places: sources.places,
      type,
      withWriting: c.req.query('reviewWriting') !== '0',
      server: c.req.url,
    });
    return c.json({ ...set, meta: { hasDueReview } });
  });

  routes.post('/api/study/session', async (c) => {
    const user = await requireUser(c, context);
    const { sessionId, globalWordId, isCorrect, senseKey } = await readFields(c);
    const learner = await readLearner(context, user.id);
    const session = readSessionId(textOf(sessionId), learner.today);
    if (!session || typeof isCorrect !== 'boolean') throw refusal(c, 400, TEXTS.badRequest);
    if (session.kind === 'learn' && session.isOld) {
      throw refusal(c, 403, TEXTS.expired, 'LEARN_SESSION_EXPIRED');
    }
    const word = wordByGlobalId(textOf(globalWordId));
    const keys = word ? keysOf(learner, word.id) : [];
    const key = textOf(senseKey) || keys[0];
    if (!word || !keys.includes(key)) throw refusal(c, 403, TEXTS.noSuchMeaning, 'SENSE_CARD_UNAVAILABLE');
    // A new word of a mixed set is learned by its first answer, which earns its XP below.
    await learnMeaning(context, user.id, word.id, key, session.kind === 'learn' ? ANSWER_XP : 0);
    if (session.kind === 'review') {
      const { isInScriptOnly: isInScript, madeAt: set } = session;
      await reviewMeaning(context, user.id, word.id, key, isCorrect, { isInScript, set });
    }
    return c.json({ success: true });
  });

  routes.get('/api/study/due-count', async (c) => {
    const user = await requireUser(c, context);
    const learner = await readLearner(context, user.id);
    const { places } = await readSources(c, context, learner, chosenSources(c));
    return c.json({ count: countDueWords(learner, places.keys()) });
  });

  routes.get('/api/study/daily-usage', async (c) => {
    const user = await requireUser(c, context);
    return c.json({ learnedToday: (await doneToday(context, user.id)).learned });
  });
  return routes;
}
