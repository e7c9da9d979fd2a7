// Conversations in lessons. Without models that hear and answer, the other one keeps to a script beside the card, and moves
// on with whatever the learner says.
import { randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';

import { createUIMessageStream, createUIMessageStreamResponse } from 'ai';
import { Hono } from 'hono';
import { z } from 'zod';

import { allowLargeBody } from '../bodySize';
import type { Spoken, TalkScript } from '../content/course/records';
import type { ServerContext } from '../context';
import { findUnit, type ListedUnit } from '../course/catalogue';
import { accessTo, readProgress } from '../course/progress';
import { unitContent } from '../course/unitContent';
import { requireAiConsent } from '../models/consent';
import { hearThai } from '../models/hearThai';
import { problem } from '../problem';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { hasVoice } from '../speech/recording';
import { segmentThai } from '../speech/segmentThai';
import { transcribeSentence } from '../speech/transcribe';
import { answerLearner } from './freeTalk';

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

/**
 * The token says how many turns the learner has had, and what was said once that isn't the script's. So nothing is kept:
 * after a restart the talk goes on.
 */
const tokenAfter = (turns: number, lines: string[] = []) =>
  `turn-${turns}.${Buffer.from(JSON.stringify(lines)).toString('base64url')}`;

const LONGEST_LINE = 500;
const linesSchema = z.array(z.string().max(LONGEST_LINE)).max(2 * MAX_TURNS);

function readToken(token: string, script: TalkScript): { turns: number; lines: string[] } | null {
  const [, turns, lines] = /^turn-(\d)\.([\w-]*)$/.exec(token) ?? [];
  if (!turns || Number(turns) >= turnsOf(script)) return null;
  try {
    return {
      turns: Number(turns),
      lines: linesSchema.parse(JSON.parse(Buffer.from(lines, 'base64url').toString())),
    };
  } catch {
    return null;
  }
}

const turnsOf = ({ steps }: TalkScript) => Math.min(steps.length, MAX_TURNS);

function suggestionFor(
  script: TalkScript,
  turns: number,
  locale: Locale,
): { suggestedReply?: { thai: string; translation: string; thaiIpa?: string } } {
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

function talkCard(unit: ListedUnit, place: string) {
  for (const { order, flow } of unitContent(unit).content.subLessons) {
    const card = flow.find(({ step }) => `l${order}-${step}` === place)?.card;
    if (card?.kind === 'talk_time') return card;
  }
  throw new Error(`No conversation stands at ${place} of ${unit.id}`);
}

/** Once more: the conversation stays where it was. */
const askAgain = (script: TalkScript, turns: number, locale: Locale, lines: string[]) => ({
  sessionToken: tokenAfter(turns, lines),
  thai: '',
  translation: '',
  sessionEnded: false,
  retryRecording: true,
  feedback: NOT_HEARD[locale],
  userTurns: turns,
  currentState: turns,
  ...suggestionFor(script, turns, locale),
});

type TalkTimeReply = (ReturnType<typeof lineAfter> | ReturnType<typeof askAgain>) & { transcript?: string };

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
    await requireAiConsent(c, user.id, context);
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
    const before = readToken(token, script);
    if (!before) return problem(c, 400, { title: 'This conversation is over, or never was' });
    const { turns, lines } = before;
    const recording = Buffer.from(textOf(fields.audioData), 'base64');
    const written = textOf(fields.userInput);
    if (!written && !hasVoice(recording)) return streamReply(askAgain(script, turns, locale, lines));

    const { models } = context.config;
    const heard = (written || (await hearThai(models, recording)))?.slice(0, LONGEST_LINE) ?? null;
    if (heard === '') return streamReply(askAgain(script, turns, locale, lines));
    const next = lineAfter(script, turns + 1, locale);
    if (heard === null) return streamReply(next);
    const said = lines.length > 0 ? lines : [script.steps[turns].says.thai];
    const talk = { card: talkCard(unit, step), turns, lines: said, heard, planned: next.thai };
    const answer = await answerLearner(models, talk, locale);
    if (!answer) return streamReply({ ...next, transcript: heard });
    const { reply, suggestion, remark } = answer;
    return streamReply({
      ...next,
      ...reply,
      ipa: transcribeSentence(reply.thai).ipa,
      sessionToken: tokenAfter(turns + 1, [...said, heard, reply.thai]),
      feedback: remark ?? undefined,
      transcript: heard,
      ...(next.suggestedReply && {
        suggestedReply: { ...suggestion, thaiIpa: transcribeSentence(suggestion.thai).ipa },
      }),
    });
  });
  return routes;
}
