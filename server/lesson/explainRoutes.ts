// Why an answer was wrong. A language model would say it; this server has the question's hint and its right answer.
import { Hono } from 'hono';

import { chromeV3 } from '../../src/features/course/texts/chromeV3';
import type { I18nTextV3 } from '../../src/features/course/types';
import { questionEntries } from '../../src/features/lesson/runner/scoring';
import type { ServerContext } from '../context';
import { findUnit } from '../course/catalogue';
import { readProgress } from '../course/progress';
import { canReadAll } from '../course/reading';
import { unitContent } from '../course/unitContent';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { requireAiConsent } from '../user/consent';

/** Questions of study sessions belong to no unit and have no hint. */
function hintOf(unitId: string, questionId: string, isReader: boolean): I18nTextV3 | undefined {
  const unit = findUnit(unitId);
  const lessons = unit ? unitContent(unit, isReader).content.subLessons : [];
  return lessons
    .flatMap(({ flow }) => questionEntries(flow))
    .find(({ question }) => question.id === questionId)?.question.hint;
}

/** What the app sends in place of an answer when the learner only asked to see the right one. */
const isNoAnswer = (given: string) =>
  given === '' || (['en', 'zh', 'zh-Hant'] as const).some((locale) => chromeV3(locale).notRecorded === given);

export function explainRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.post('/api/ai/explain', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(user.id, context);
    const fields = await readFields(c);
    const given = textOf(fields.userAnswer);
    const expected = textOf(fields.expectedAnswer);
    if (!expected) throw refusal(c, 400, ['The right answer is missing', '缺少正确答案']);

    const isReader = canReadAll(await readProgress(context, user.id));
    const hint = hintOf(textOf(fields.unitId), textOf(fields.questionId), isReader);
    const [en, zh] = isNoAnswer(given)
      ? [`The right answer is “${expected}”.`, `正确答案是“${expected}”。`]
      : [
          `You answered “${given}”, the right answer is “${expected}”.`,
          `你的回答是“${given}”，正确答案是“${expected}”。`,
        ];
    const explanation = fields.locale === 'en' ? [en, hint?.en] : [zh, hint?.zh];
    return c.json({ explanation: explanation.filter(Boolean).join('\n') });
  });
  return routes;
}
