import { Chat } from '@ai-sdk/react';
import { createStore } from 'zustand/vanilla';

import type { CourseV3RuntimeActions } from '@/features/lessonKit/runtime/runtimeContext';
import { isPlaybackRefused } from '@/platform/audioPlayer/playbackRefused';
import { failureText } from '@/platform/failures';
import { createAiChatTransport } from '@/services/aiChatTransport';
import { PLAYBACK_SPEEDS } from '@/services/audio/playbackSpeeds';
import type { RecordingResult } from '@/services/audio/useRecorder';
import { captureError, trackCourseV3TalkTimeTurn } from '@/services/telemetry';

import { type Conversation, NEW_CONVERSATION, takeReply } from './conversation';
import {
  pickLastCompleteObject,
  TALK_TIME_PATH,
  type TalkTimeChatMessage,
  type TalkTimeRequest,
  VOICE_TURN_TEXT,
} from './exchange';

/** A shorter recording holds nothing. */
export const TALK_TIME_MIN_AUDIO_BYTES = 200;
/** Unless a line has been spoken by then, the microphone gets ready. */
export const TALK_TIME_PREWARM_DELAY_MS = 3000;
/** By then a reply has come in full, or the connection is gone without a word. */
export const TALK_TIME_REPLY_LIMIT_MS = 60_000;
const BYTES_PER_BASE64_CHARACTER = 0.75;

type LineSpeed = 'normal' | 'slow';

export interface TalkTimeState extends Conversation {
  /** A reply that was of no use. What the server or the connection refuses, the chat itself tells. */
  failure: string | null;
  /** The line of the transcript that sounds. */
  playing: { index: number; speed: LineSpeed } | null;
}

interface TalkTimeOptions {
  /** The same in every request. */
  place: Pick<TalkTimeRequest, 'unitId' | 'subLessonOrder' | 'flowStep' | 'locale'>;
  stepCount: number;
  runtime: Pick<CourseV3RuntimeActions, 'playTts' | 'stopTts'>;
  /** Readies the microphone: after a line it is the learner's turn. */
  prewarmRecording: () => void;
}

/** One spoken conversation, from its first line to its last. */
export function createTalkTime({ place, stepCount, runtime, prewarmRecording }: TalkTimeOptions) {
  const store = createStore<TalkTimeState>(() => ({ ...NEW_CONVERSATION, failure: null, playing: null }));
  let fieldsToSend: TalkTimeRequest | null = null;
  let lastRequest: TalkTimeRequest = place;
  let lastReplyId: string | null = null;
  let hasSpoken = false;
  let isClosed = false;

  const chat = new Chat<TalkTimeChatMessage>({
    transport: createAiChatTransport(TALK_TIME_PATH, ({ id, messages, trigger, messageId }) => {
      const fields = fieldsToSend;
      fieldsToSend = null;
      return { id, messages, trigger, messageId, ...fields };
    }),
    onFinish({ messages, isError, isAbort }) {
      const reply = pickLastCompleteObject(messages);
      if (isClosed || isAbort) return;
      if (reply && reply.id !== lastReplyId) {
        lastReplyId = reply.id;
        handleReply(reply.data);
      } else if (!isError) store.setState({ failure: 'AI response was empty' });
    },
  });
  const isInFlight = () => chat.status === 'submitted' || chat.status === 'streaming';

  function handleReply(reply: Parameters<typeof takeReply>[1]) {
    const before = store.getState();
    let next: Conversation;
    try {
      next = takeReply(before, reply, stepCount);
    } catch (error) {
      console.error('[TalkTimeCard] Talk time response failed:', error);
      store.setState({ failure: failureText(error) });
      return;
    }
    store.setState(next);
    if (next.transcript.length === before.transcript.length) return; // to be said again
    if (next.userTurns > before.userTurns) {
      const { userTurns, sessionEnded } = next;
      trackCourseV3TalkTimeTurn({ unitId: place.unitId, userTurns, sessionEnded });
    }
    void playLine(next.transcript.length - 1);
  }

  /** The same button stops the line. */
  async function playLine(index: number, speed: LineSpeed = 'normal') {
    const { playTts, stopTts } = runtime;
    const { playing, transcript } = store.getState();
    if (!playTts || isClosed) return;
    const isSame = playing?.index === index && playing.speed === speed;
    if (playing) await stopTts?.();
    if (isSame) return store.setState({ playing: null });
    if (isClosed) return;

    const own = { index, speed };
    hasSpoken = true;
    store.setState({ playing: own });
    try {
      const { thai } = transcript[index];
      await (speed === 'slow' ? playTts(thai, { speed: PLAYBACK_SPEEDS.SLOW }) : playTts(thai));
    } catch (error) {
      if (!isPlaybackRefused(error)) {
        captureError(error, 'runtime', {
          scope: 'course-v3-talk-time-assistant-audio',
          unitId: place.unitId,
        });
      }
    }
    if (store.getState().playing === own) store.setState({ playing: null });
    if (!isClosed) prewarmRecording();
  }

  function send(request: TalkTimeRequest) {
    if (isClosed) return;
    lastRequest = request;
    if (isInFlight()) return;
    fieldsToSend = request;
    store.setState({ retryPrompt: null, failure: null });
    const limit = setTimeout(() => {
      void chat.stop();
      store.setState({ failure: 'No reply came' });
    }, TALK_TIME_REPLY_LIMIT_MS);
    void chat.sendMessage({ text: request.userInput ?? VOICE_TURN_TEXT }).finally(() => clearTimeout(limit));
  }

  const askAgain = () => store.setState({ retryPrompt: {} });

  return {
    store,
    chat,
    isInFlight,
    playLine,
    askAgain,
    open: () => send(place),
    /** Everything as it was sent before, also the recording. */
    retry: () => send(lastRequest),
    beginTurn: () => store.setState({ retryPrompt: null }),
    sendRecording(recording: RecordingResult) {
      const bytes = Math.round(recording.audioData.length * BYTES_PER_BASE64_CHARACTER);
      if (bytes < TALK_TIME_MIN_AUDIO_BYTES) {
        console.warn('[TalkTimeCard] Audio too small, discarding', bytes);
        return askAgain();
      }
      const { transcript, sessionToken } = store.getState();
      store.setState({
        transcript: [...transcript, { role: 'user', thai: '', recording }],
        suggestedReply: null,
      });
      const { audioData, format: audioFormat } = recording;
      send({ ...place, ...(sessionToken && { sessionToken }), audioData, audioFormat });
    },
    /** Nobody has said anything yet, so the microphone can get ready. */
    prewarmUnlessSpoken() {
      if (!hasSpoken) prewarmRecording();
    },
    close() {
      isClosed = true;
      void chat.stop();
      void runtime.stopTts?.();
    },
  };
}

export type TalkTime = ReturnType<typeof createTalkTime>;
