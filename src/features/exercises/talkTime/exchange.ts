/** What a spoken conversation and the server tell each other. */
import type { UIMessage } from 'ai';
import { z } from 'zod';

import type { CourseV3CardOf } from '@/features/courseContent/cardTypes';
import type { CourseUnitV3, LocaleV3 } from '@/features/courseContent/types';

export const TALK_TIME_PATH = '/api/course/v3/talk-time';

/** How many turns a conversation gives the learner at most. The server counts them. */
export const TALK_TIME_MAX_USER_TURNS = 8;

/** What is heard, not typed, stands for itself in the chat. */
export const VOICE_TURN_TEXT = '🎤';

/** The card's place in its unit. */
export interface TalkTimeLocator {
  subLessonOrder: number;
  flowStep: number;
}

export interface TalkTimeRequest extends TalkTimeLocator {
  unitId: string;
  locale: LocaleV3;
  /** Absent on the request that opens the conversation. */
  sessionToken?: string;
  /** What the learner says in writing. Never beside a recording. */
  userInput?: string;
  /** Base64 */
  audioData?: string;
  audioFormat?: string;
}

const count = z.number().int().min(0);

export const CourseV3TalkTimeOutputSchema = z.object({
  /** Goes back with the next request. */
  sessionToken: z.string(),
  thai: z.string(),
  translation: z.string(),
  ipa: z.string().optional(),
  ipaFailed: z.boolean().optional(),
  sessionEnded: z.boolean(),
  /** The recording wasn't accepted: the learner says it again, and the other one says nothing. */
  retryRecording: z.boolean().optional(),
  /** On what the learner said last. */
  feedback: z.string().optional(),
  /** What the server heard. */
  transcript: z.string().optional(),
  /** Steps of the scene that are done. */
  currentState: count.optional(),
  coveredObjectives: z.array(z.number()).optional(),
  userTurns: count,
  /** What the learner could say next. */
  suggestedReply: z
    .object({ thai: z.string(), translation: z.string(), thaiIpa: z.string().optional() })
    .optional(),
});
export { CourseV3TalkTimeOutputSchema as AIOutputSchema };

export type TalkTimeReply = z.infer<typeof CourseV3TalkTimeOutputSchema>;

export type TalkTimeChatMessage = UIMessage<unknown, { 'talk-time': TalkTimeReply }>;
type ReadMessage = Pick<TalkTimeChatMessage, 'id' | 'role' | 'parts'>;

/** Finds the very record that the lesson shows: an equal card may stand elsewhere. */
export function resolveTalkTimeLocator(
  { subLessons }: Pick<CourseUnitV3, 'subLessons'>,
  card: CourseV3CardOf<'talk_time'>,
): TalkTimeLocator {
  for (const { order, flow } of subLessons) {
    const step = flow.find((entry) => entry.card === card);
    if (step) return { subLessonOrder: order, flowStep: step.step };
  }
  throw new Error('talk_time card 未命中所属 flow');
}

/** The newest complete reply. While the next one arrives, it stays this one. */
export function pickLastCompleteObject(
  messages: readonly ReadMessage[],
): { id: string; data: TalkTimeReply } | null {
  for (const { id, parts } of messages.toReversed()) {
    const reply = parts.find((part) => part.type === 'data-talk-time');
    if (reply) return { id, data: reply.data };
  }
  return null;
}

/** What the other one has said so far of the line that arrives. */
export function pickStreamingThai(messages: readonly ReadMessage[]): string | null {
  const last = messages.at(-1);
  if (last?.role !== 'assistant') return null;
  return last.parts.map((part) => (part.type === 'text' ? part.text : '')).join('') || null;
}

const LOCK_CODES = ['AI_LOCKED_LEARN_WORDS', 'COURSE_UNIT_REQUIRES_PREVIOUS'];

/** Why the server keeps this conversation closed, out of a refused reply's text. null for any other failure. */
export function lockReason(failure: string): string | null {
  try {
    const { code, error } = JSON.parse(failure) ?? {};
    return LOCK_CODES.includes(code) && typeof error === 'string' && error ? error : null;
  } catch {
    return null;
  }
}
