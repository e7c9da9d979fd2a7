// Why an answer was wrong. Without a language model, this server has the question's hint and its right answer.
import { Hono } from 'hono';
import { z } from 'zod';

import { chromeV3 } from '../../src/features/courseContent/texts/chromeV3';
import { questionEntries } from '../../src/features/lessonKit/session/scoring';
import { taughtWords } from '../content/wordBank';
import type { ServerContext } from '../context';
import { findUnit } from '../course/catalogue';
import { readProgress } from '../course/progress';
import { canReadAll } from '../course/reading';
import { unitContent } from '../course/unitContent';
import { LANGUAGE_NAMES } from '../dictionary/freeTranslation';
import { glossLanguage } from '../dictionary/glosses';
import { askModel } from '../models/askModel';
import { requireAiConsent } from '../models/consent';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';

const schema = z.object({ explanation: z.string().min(1).max(1000) });

/** Questions of study sessions belong to no unit and have no hint. */
function questionOf(unitId: string, questionId: string, isReader: boolean) {
  const unit = findUnit(unitId);
  const lessons = unit ? unitContent(unit, isReader).content.subLessons : [];
  return lessons
    .flatMap(({ flow }) => questionEntries(flow))
    .find(({ question }) => question.id === questionId)?.question;
}

/** What the app sends in place of an answer when the learner only asked to see the right one. */
const isNoAnswer = (given: string) =>
  given === '' || (['en', 'zh', 'zh-Hant'] as const).some((locale) => chromeV3(locale).notRecorded === given);

/** What the learner took for the right answer: knowing it tells the two apart. Several words may sound alike. */
const wordsTaken = (given: string, language: 'en' | 'zh'): string =>
  taughtWords
    .filter(({ thai, ipa, senses: [first] }) => [thai, ipa, first[language]].includes(given))
    .map(
      ({ thai, ipa, senses: [first] }) =>
        `${thai} ${ipa}${language === 'en' ? ': ' : '：'}${first[language]}`,
    )
    .join(' · ');

export function explainRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.post('/api/ai/explain', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const fields = await readFields(c);
    const given = textOf(fields.userAnswer);
    const expected = textOf(fields.expectedAnswer);
    if (!expected) throw refusal(c, 400, ['The right answer is missing', '缺少正确答案']);

    const isReader = canReadAll(await readProgress(context, user.id));
    const question = questionOf(textOf(fields.unitId), textOf(fields.questionId), isReader);
    const language = glossLanguage(fields.locale);
    const written = isNoAnswer(given)
      ? null
      : await askModel(context.config.models, {
          task:
            `Tell a learner who reads ${LANGUAGE_NAMES[language]}, in that language, in at most three short sentences, ` +
            'why their answer is wrong and what tells it from the right one.',
          data: { question: question?.question[language], answer: given, rightAnswer: expected },
          schema,
          timeLimitMs: 35_000,
        });
    if (written) return c.json(written);

    const hint = question?.hint;
    const [en, zh] = isNoAnswer(given)
      ? [`The right answer is “${expected}”.`, `正确答案是「${expected}」。`]
      : [
          `You answered “${given}”, the right answer is “${expected}”.`,
          `你的回答是「${given}」，正确答案是「${expected}」。`,
        ];
    const help = hint?.[language] ?? wordsTaken(given, language);
    const explanation = [fields.locale === 'en' ? en : zh, help];
    return c.json({ explanation: explanation.filter(Boolean).join('\n') });
  });
  return routes;
}
