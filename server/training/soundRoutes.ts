import { Hono } from 'hono';

import {
  type IpaSessionResponse,
  SOUND_TYPES,
  type SoundType,
} from '../../src/features/training/sounds/types';
import { now } from '../clock';
import { wordById } from '../content/wordBank';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { learnedWords } from '../learning/learnedWords';
import { isMastered, recordAnswers, scriptMastery, type ScriptSkill } from '../learning/scriptMastery';
import { refusal } from '../refusal';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { soundProgress } from './soundProgress';
import { askedItems, isAsked, pickSounds, toQuestion } from './soundQuiz';
import { wordsOfUnit } from './unitWords';

const SKILLS: Record<SoundType, ScriptSkill> = { initials: 'initial', vowels: 'vowel', finals: 'final' };
const USUAL_QUESTIONS = 15;
const MOST_QUESTIONS = 100;

const TEXTS = {
  noSuchSound: ['This letter is not part of the training', '训练里没有这个字母'],
} as const;

/** Training of initials, vowels and finals in words. */
export function soundRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  for (const type of SOUND_TYPES) {
    const skill = SKILLS[type];

    routes.get(`/api/${type}/progress`, async (c) => {
      const { id } = await requireUser(c, context);
      return c.json(soundProgress(type, await scriptMastery(context, id, skill), now(id)));
    });

    routes.get(`/api/${type}/training/session`, async (c) => {
      const { id } = await requireUser(c, context);
      const { limit, unitId } = c.req.query();
      const [known, learned] = await Promise.all([
        scriptMastery(context, id, skill),
        learnedWords(context, id),
      ]);
      const learner = {
        known,
        today: now(id),
        // Words that are marked as known aren't asked.
        learnedWords: [...learned].flatMap(([wordId, word]) =>
          word.suspendedAt ? [] : (wordById(wordId) ?? []),
        ),
      };
      const picked = pickSounds(
        type,
        learner,
        countOf(limit, USUAL_QUESTIONS, MOST_QUESTIONS),
        unitId ? wordsOfUnit(c, unitId) : undefined,
      );
      const form = { language: glossLanguage(c.req.header('X-Locale')), server: c.req.url };
      const allMastered = askedItems(type).every((item) => {
        const mastery = known.get(item);
        return mastery && isMastered(mastery);
      });
      return c.json({
        questions: picked.map((sound) => toQuestion(type, sound, form)),
        meta: { allMastered },
      } satisfies IpaSessionResponse);
    });

    routes.post(`/api/${type}/training/session`, async (c) => {
      const { id } = await requireUser(c, context);
      const { isCorrect, thaiLetter, vowelPattern } = await readFields(c);
      const item = textOf(type === 'vowels' ? vowelPattern : thaiLetter);
      if (!isAsked(type, item)) throw refusal(c, 400, TEXTS.noSuchSound);
      await recordAnswers(context, id, skill, [{ item, isRight: isCorrect === true }]);
      return c.body(null, 204);
    });
  }
  return routes;
}
