import { type ConsoleLevel, toConsoleLevel } from './consoleLog';
import type { SpeechRequest } from './pageAudio';

/** What a page posts, as JSON. */
export interface WebViewBridgeMessage {
  type: string;
  payload?: Record<string, unknown>;
}

export type PageRequest =
  | { kind: 'console'; level: ConsoleLevel; text: string }
  | { kind: 'speak'; speech: SpeechRequest }
  | { kind: 'playUrl'; url: string; speed?: number }
  | { kind: 'playData'; data: string; format?: string }
  | { kind: 'stopAudio' | 'startRecording' | 'stopRecording' | 'back' }
  | { kind: 'switchTab'; payload: Record<string, unknown> }
  /** Needs nothing of the web view, lacks what it needs, or is unknown. */
  | { kind: 'other' };

const asText = (value: unknown) => (value === undefined || value === null ? '' : String(value));
const ifText = (value: unknown) => (typeof value === 'string' ? value : undefined);
const ifNumber = (value: unknown) => (typeof value === 'number' ? value : undefined);

function readGender(value: unknown): SpeechRequest['gender'] {
  return value === 'male' || value === 'female' ? value : undefined;
}

/** Null for what isn't JSON. */
export function parseBridgeMessage(text: string): WebViewBridgeMessage | null {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message !== null ? message : { type: '' };
  } catch {
    return null;
  }
}

export function readPageRequest({ type, payload }: WebViewBridgeMessage): PageRequest {
  const fields = payload ?? {};
  switch (type) {
    case 'stopAudio':
    case 'startRecording':
    case 'stopRecording':
      return { kind: type };
    case 'nativeBack':
      return { kind: 'back' };
    case '__console__':
      if (!payload) break;
      return { kind: 'console', level: toConsoleLevel(fields.level), text: asText(fields.text) };
    case 'playAudio': {
      const text = asText(fields.text);
      if (!text) break;
      const speech = {
        text,
        audioUrl: ifText(fields.audioUrl),
        speed: ifNumber(fields.speed),
        voiceName: ifText(fields.voiceName),
        gender: readGender(fields.gender),
      };
      return { kind: 'speak', speech };
    }
    case 'playAudioUrl': {
      const url = asText(fields.url);
      if (!url) break;
      return { kind: 'playUrl', url, speed: ifNumber(fields.speed) };
    }
    case 'playAudioData': {
      const data = asText(fields.data);
      if (!data) break;
      return { kind: 'playData', data, format: ifText(fields.format) };
    }
    case 'navigateToTab':
      if (!asText(fields.route)) break;
      return { kind: 'switchTab', payload: fields };
  }
  return { kind: 'other' };
}
