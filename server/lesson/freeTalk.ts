// The other one in a conversation, played by a model: it answers what the learner said, and keeps to the lesson's steps.
import { z } from 'zod';

import type { CourseV3CardOf } from '../../src/features/courseContent/cardTypes';
import { LANGUAGE_NAMES } from '../dictionary/freeTranslation';
import { askModel } from '../models/askModel';
import type { ModelSettings } from '../models/modelSettings';

const line = z.object({ thai: z.string().regex(/[ก-ฮ]/).max(200), translation: z.string().min(1).max(300) });

const turnSchema = z.object({
  reply: line.describe('What the other one says next, in one or two very simple sentences'),
  remark: z
    .string()
    .max(300)
    .nullish()
    .describe('How a Thai would say it; only where the learner said it otherwise'),
  suggestion: line.describe('What the learner could say to that'),
});

export interface TalkSoFar {
  card: CourseV3CardOf<'talk_time'>;
  /** How many turns the learner has had. */
  turns: number;
  /** By turns, the other one first. */
  lines: string[];
  heard: string;
  /** What the lesson's script says next. */
  planned: string;
}

export function answerLearner(
  models: ModelSettings,
  { card, turns, lines, heard, planned }: TalkSoFar,
  locale: 'en' | 'zh' | 'zh-Hant',
) {
  const language = locale === 'zh-Hant' ? 'Traditional Chinese' : LANGUAGE_NAMES[locale];
  return askModel(models, {
    task:
      `You play the other one in a conversation with a beginner. Stay in the scene, and say what was planned, changed ` +
      `as far as the learner's words ask for it. All but the Thai is in ${language}.`,
    data: {
      scene: card.scenario.en,
      conversation: lines,
      learnerWasTo: card.states[turns]?.ask.en,
      heard,
      planned,
      learnerIsNextTo: card.states[turns + 1]?.ask.en ?? 'say goodbye',
    },
    schema: turnSchema,
  });
}
