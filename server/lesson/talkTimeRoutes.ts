// Conversations in lessons. A language model would play the other one; this server has a script beside the card, and moves on
// with whatever the learner says.
import { randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';

import { createUIMessageStream, createUIMessageStreamResponse } from 'ai';
import { Hono } from 'hono';

import { allowLargeBody } from '../bodySize';
import type { Spoken, TalkScript } from '../content/course/records';
import type { ServerContext } from '../context';
import { findUnit } from '../course/catalogue';
import { accessTo, readProgress } from '../course/progress';
import { unitContent } from '../course/unitContent';
import { problem } from '../problem';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { hasVoice } from '../speech/recording';
import { segmentThai } from '../speech/segmentThai';
import { requireAiConsent } from '../user/consent';

const PATH = '/api/course/v3/talk-time';
const MAX_TURNS = 8;
const PIECE_PAUSE_MS = 60;

type Locale = 'en' | 'zh' | 'zh-Hant';

const LOCKED: Record<Locale, string> = {
  en: 'Finish the unit before this one first',
  zh: '请先完成上一个单元',
  'zh-Hant': '請先完成上一個單元',
};
const NOT_HEARD: Record<Locale, string> = {
  en: 'Nothing could be heard. Hold the button while you speak.',
  zh: '没有听到声音。说话时请按住按钮。',
  'zh-Hant': '沒有聽到聲音。說話時請按住按鈕。',
};

const localeOf = (field: unknown): Locale => (field === 'en' || field === 'zh-Hant' ? field : 'zh');

/** The token says how many turns the learner has had, so nothing is kept: after a restart the talk goes on. */
const tokenAfter = (turns: number) => `turn-${turns}`;

function turnsBefore(token: string, script: TalkScript): number | null {
  const turns = Number(/^turn-(\d)$/.exec(token)?.[1] ?? Number.NaN);
  return turns < turnsOf(script) ? turns : null;
}

const turnsOf = ({ steps }: TalkScript) => Math.min(steps.length, MAX_TURNS);

function suggestionFor(script: TalkScript, turns: number, locale: Locale) {
  const next = turns < turnsOf(script) ? script.steps[turns].suggest : null;
  if (!next) return {};
  const { thai, ipa, translations } = next;
  return { suggestedReply: { thai, translation: translations[locale], thaiIpa: ipa } };
}

/** What the other one says once the learner has had so many turns. */
function lineAfter(script: TalkScript, turns: number, locale: Locale) {
  const isOver = turns === turnsOf(script);
  const { thai, ipa, translations }: Spoken = isOver ? script.farewell : script.steps[turns].says;
  return {
    sessionToken: tokenAfter(turns),
    thai,
    ipa,
    translation: translations[locale],
    sessionEnded: isOver,
    userTurns: turns,
    currentState: turns,
    ...suggestionFor(script, turns, locale),
  };
}

/** Once more: the conversation stays where it was. */
const askAgain = (script: TalkScript, turns: number, locale: Locale) => ({
  sessionToken: tokenAfter(turns),
  thai: '',
  translation: '',
  sessionEnded: false,
  retryRecording: true,
  feedback: NOT_HEARD[locale],
  userTurns: turns,
  currentState: turns,
  ...suggestionFor(script, turns, locale),
});

type TalkTimeReply = ReturnType<typeof lineAfter> | ReturnType<typeof askAgain>;

/** The line word by word, then the whole reply. */
function streamReply(reply: TalkTimeReply): Response {
  const stream = createUIMessageStream({
    async execute({ writer }) {
      const id = randomUUID();
      writer.write({ type: 'start', messageId: id });
      if (reply.thai) {
        writer.write({ type: 'text-start', id });
        for (const { text } of segmentThai(reply.thai)) {
          writer.write({ type: 'text-delta', id, delta: text });
          await pause(PIECE_PAUSE_MS);
        }
        writer.write({ type: 'text-end', id });
      }
      writer.write({ type: 'data-talk-time', data: reply });
      writer.write({ type: 'finish' });
    },
  });
  return createUIMessageStreamResponse({ stream });
}

export function talkTimeRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  allowLargeBody(PATH, 10);

  routes.post(PATH, async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(user.id, context);
    const fields = await readFields(c);
    const locale = localeOf(fields.locale);
    const unit = findUnit(textOf(fields.unitId));
    const step = `l${countOf(fields.subLessonOrder, 0)}-${countOf(fields.flowStep, 0)}`;
    const script = unit && unitContent(unit).talkScripts[step];
    if (!script) return problem(c, 404, { title: 'The course has no such conversation' });
    if (!accessTo(unit, await readProgress(context, user.id)).canAccess) {
      const text = LOCKED[locale];
      return problem(c, 403, { title: text, error: text, code: 'COURSE_UNIT_REQUIRES_PREVIOUS' });
    }

    const token = textOf(fields.sessionToken);
    if (!token) return streamReply(lineAfter(script, 0, locale));
    const turns = turnsBefore(token, script);
    if (turns === null) return problem(c, 400, { title: 'This conversation is over, or never was' });
    const isHeard =
      textOf(fields.userInput) !== '' || hasVoice(Buffer.from(textOf(fields.audioData), 'base64'));
    return streamReply(isHeard ? lineAfter(script, turns + 1, locale) : askAgain(script, turns, locale));
  });
  return routes;
}
