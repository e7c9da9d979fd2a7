import { Hono } from 'hono';

import { questionEntries } from '../../src/features/lessonKit/session/scoring';
import type { ServerContext } from '../context';
import { courseLevels } from '../course/catalogue';
import { unitContent } from '../course/unitContent';
import { readModelSettings } from '../models/modelSettings';
import { explainRoutes } from './explainRoutes';

let hasConsent = true;
const context = {
  config: { models: readModelSettings({}) },
  auth: { api: { getSession: async () => ({ user: { id: 'nok' } }) } },
  database: { documents: { read: async () => hasConsent } },
} as unknown as ServerContext;
const app = new Hono().route('/', explainRoutes(context));

async function explain(fields: object) {
  const body = { userAnswer: 'ไฟ', expectedAnswer: 'น้ำ', locale: 'en', ...fields };
  const reply = await app.request('/api/ai/explain', { method: 'POST', body: JSON.stringify(body) });
  return { status: reply.status, ...(await reply.json()) };
}

/** The first question of the course that has a hint. */
function hintedQuestion() {
  for (const unit of courseLevels.flatMap(({ units }) => units)) {
    const flows = unitContent(unit).content.subLessons.map(({ flow }) => flow);
    const found = flows.flatMap((flow) => questionEntries(flow)).find(({ question }) => question.hint);
    if (found) return { unitId: unit.id, questionId: found.question.id, hint: found.question.hint! };
  }
  throw new Error('No question has a hint');
}

test('says the right answer and the question’s hint in the language asked for', async () => {
  const { hint, ...question } = hintedQuestion();
  expect((await explain(question)).explanation).toBe(
    `You answered “ไฟ”, the right answer is “น้ำ”.\n${hint.en}`,
  );
  expect((await explain({ ...question, locale: 'zh' })).explanation).toContain(hint.zh);
  const studied = await explain({ unitId: 'STUDY_SESSION', questionId: '1' });
  expect(studied.explanation).toMatch(/น้ำ”\.\nไฟ fai: /);
  const unanswered = await explain({ userAnswer: '(not recorded)' });
  expect(unanswered.explanation).toBe('The right answer is “น้ำ”.');
});

test('asks for consent first', async () => {
  hasConsent = false;
  expect(await explain({})).toMatchObject({ status: 451, code: 'AI_CONSENT_REQUIRED' });
});
