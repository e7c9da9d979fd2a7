/** How a spoken conversation changes with each reply. */
import type { RecordingResult } from '@/services/audio/useRecorder';

import type { TalkTimeReply } from './exchange';

export interface CharacterLine {
  role: 'assistant';
  thai: string;
  ipa?: string;
  translation: string;
  feedback?: string;
}

export interface LearnerLine {
  role: 'user';
  /** Empty until the server has said what it heard. */
  thai: string;
  recording: RecordingResult;
}

export type TalkTimeMessage = CharacterLine | LearnerLine;

export interface Conversation {
  transcript: TalkTimeMessage[];
  sessionToken?: string;
  /** As the server counts them. */
  userTurns: number;
  /** Steps of the scene that show as done. */
  coveredSteps: number;
  sessionEnded: boolean;
  suggestedReply: TalkTimeReply['suggestedReply'] | null;
  /** The learner has to record again; the server may say why. */
  retryPrompt: { feedback?: string } | null;
}

export const NEW_CONVERSATION: Conversation = {
  transcript: [],
  userTurns: 0,
  coveredSteps: 0,
  sessionEnded: false,
  suggestedReply: null,
  retryPrompt: null,
};

/** Replies come from a language model: absent and odd numbers are made whole ones. */
const wholeNumber = (value: number | undefined) => Math.max(0, Math.floor(value || 0));

/** Throws when the reply is of no use. */
export function takeReply(conversation: Conversation, reply: TalkTimeReply, stepCount: number): Conversation {
  const next = {
    ...conversation,
    sessionToken: reply.sessionToken || conversation.sessionToken,
    userTurns: wholeNumber(reply.userTurns),
    sessionEnded: reply.sessionEnded === true,
    suggestedReply: reply.suggestedReply ?? null,
  };
  if (reply.retryRecording === true) return { ...next, retryPrompt: { feedback: reply.feedback } };
  if (!reply.thai) throw new Error('AI response was empty');
  if (!reply.sessionToken) throw new Error('Talk Time response missing session token');
  const { thai, ipa, translation, feedback } = reply;
  return {
    ...next,
    coveredSteps: Math.min(wholeNumber(reply.currentState), stepCount),
    transcript: [
      ...withTranscript(conversation.transcript, reply.transcript),
      { role: 'assistant', thai, ipa, translation: translation ?? '', feedback },
    ],
  };
}

/** Puts what the server heard to the learner's last recording. */
function withTranscript(transcript: TalkTimeMessage[], heard: string | undefined): TalkTimeMessage[] {
  const last = transcript.findLastIndex(({ role }) => role === 'user');
  if (!heard || last < 0 || transcript[last].thai) return transcript;
  return transcript.map((message, index) => (index === last ? { ...message, thai: heard } : message));
}
