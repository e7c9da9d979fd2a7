import { type Context, Hono } from 'hono';

import { isTypingV3Level, TYPING_V3_LEVELS } from '../../src/features/training/typing/levels';
import type { TypingSessionResponse, TypingSentence } from '../../src/features/training/typing/types';
import { now } from '../clock';
import {
  type TypingSentence as StoredSentence,
  typingSentences,
} from '../content/scriptDrills/typingSentences';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { recordAnswers, scriptMastery, type ScriptMastery } from '../learning/scriptMastery';
import { refusal } from '../refusal';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { spokenAddress } from '../speech/spokenAddress';
import { needOf, practiceFigures } from './practiceNeed';

const USUAL_SENTENCES = 10;

const TEXTS = { noSuchWord: ['This word is not part of the training', '训练里没有这个词'] } as const;

const wordIdsOf = (sentences: readonly StoredSentence[]) => [
  ...new Set(sentences.flatMap(({ words }) => words.map(({ globalWordId }) => globalWordId))),
];

let allWordIds: ReadonlySet<string> | null = null;

function isTyped(wordId: string): boolean {
  allWordIds ??= new Set(wordIdsOf(TYPING_V3_LEVELS.flatMap(typingSentences)));
  return allWordIds.has(wordId);
}

/** Those with the most to practise, the short ones first; if there is nothing, those that weren't typed for longest. */
function pickSentences(
  sentences: readonly StoredSentence[],
  count: number,
  known: ReadonlyMap<string, ScriptMastery>,
  today: Date,
): StoredSentence[] {
  const weighed = sentences.map((sentence, place) => {
    const words = sentence.words.map(({ globalWordId }) => known.get(globalWordId));
    const open = words.filter((word) => needOf(word, today) !== 'none').length;
    const lastTyped = words.map((word) => word?.reviewedAt ?? '').sort()[0];
    return { sentence, place, need: open / words.length, lastTyped };
  });
  return weighed
    .sort((a, b) => b.need - a.need || a.lastTyped.localeCompare(b.lastTyped) || a.place - b.place)
    .slice(0, count)
    .sort((a, b) => a.place - b.place)
    .map(({ sentence }) => sentence);
}

function toReply(c: Context, { id, thai, ipa, words, ...meanings }: StoredSentence): TypingSentence {
  const meaning = meanings[glossLanguage(c.req.header('X-Locale'))];
  return { id, thai, ipa, meaning, audioUrl: spokenAddress(thai, c.req.url), words };
}

/** Training that has sentences typed. */
export function typingRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.get('/api/training/typing/v3/session', async (c) => {
    const { id } = await requireUser(c, context);
    const level = Number(c.req.query('level'));
    const limit = c.req.query('limit');
    const sentences = isTypingV3Level(level) ? typingSentences(level) : [];
    const [known, today] = [await scriptMastery(context, id, 'typing'), now(id)];
    const { total, studied, mastered, due } = practiceFigures(wordIdsOf(sentences), known, today);
    const count = limit === '0' ? 0 : countOf(limit, USUAL_SENTENCES);
    return c.json({
      sentences: pickSentences(sentences, count, known, today).map((sentence) => toReply(c, sentence)),
      stats: { masteredCount: mastered, totalWords: total, dueCount: due, totalStudied: studied },
    } satisfies TypingSessionResponse);
  });

  routes.post('/api/training/typing/v3/session', async (c) => {
    const { id } = await requireUser(c, context);
    const { globalWordId, isCorrect } = await readFields(c);
    const item = textOf(globalWordId);
    if (!isTyped(item)) throw refusal(c, 400, TEXTS.noSuchWord);
    await recordAnswers(context, id, 'typing', [{ item, isRight: isCorrect === true }]);
    return c.body(null, 204);
  });
  return routes;
}
