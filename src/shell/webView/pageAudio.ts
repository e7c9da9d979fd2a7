import { failureText } from '@/platform/failures';
import { audioService } from '@/services/audio/audioService';
import { getPostHog } from '@/services/telemetry';
import { captureSampled } from '@/services/telemetry/analyticsSinks';

import type { ConsoleLog } from './consoleLog';
import type { PageFunction } from './pageScripts';

export type CallPage = (name: PageFunction, ...args: (string | number)[]) => void;

export interface SpeechRequest {
  text: string;
  audioUrl?: string;
  speed?: number;
  voiceName?: string;
  gender?: 'male' | 'female';
}

interface Playback {
  /** The message's type, and what the log lines tell about it. */
  name: string;
  subject?: string;
  play: () => Promise<void>;
  failureEvent: string;
  failureDetails: Record<string, unknown>;
}

const inQuotes = (text: string) => `"${text.slice(0, 40)}"`;

/** Plays what a page asks for. The page hears of the end of every playback, however it ended. */
export class PageAudio {
  constructor(
    private log: ConsoleLog,
    private callPage: CallPage,
  ) {}

  private note(level: 'info' | 'warn' | 'error', line: string): void {
    this.log.echoAppLine(level, `[WebViewAudio] ${line}`);
  }

  private async follow({ name, subject, play, failureEvent, failureDetails }: Playback): Promise<void> {
    const about = subject ? ` ${subject}` : '';
    try {
      await play();
      this.note('info', `${name} ended${about}`);
    } catch (error) {
      this.note('error', `${name} failed${about} error=${failureText(error, 160)}`);
      getPostHog()?.capture(failureEvent, { error: failureText(error, 200), ...failureDetails });
    } finally {
      this.callPage('__VELMARION_AUDIO_ENDED__');
    }
  }

  speak({ text, audioUrl, speed, voiceName, gender }: SpeechRequest): Promise<void> {
    const subject = `text=${inQuotes(text)}`;
    const audio_text = text.slice(0, 50);
    this.note('info', `playAudio received ${subject}`);
    captureSampled('audio_played', { audio_text, source: 'webview_bridge' });
    return this.follow({
      name: 'playAudio',
      subject,
      play: () =>
        audioUrl
          ? audioService.playFromUrl(audioUrl, { speed, text })
          : audioService.play(text, speed, { voiceName, gender }),
      failureEvent: 'webview_bridge_audio_error',
      failureDetails: { audio_text },
    });
  }

  playUrl(url: string, speed?: number): Promise<void> {
    const subject = `url=${inQuotes(url)}`;
    const audio_url = url.slice(0, 50);
    this.note('info', `playAudioUrl received ${subject}`);
    captureSampled('audio_played', { audio_url, source: 'webview_bridge_url' });
    return this.follow({
      name: 'playAudioUrl',
      subject,
      play: () => audioService.playFromUrl(url, { speed }),
      failureEvent: 'webview_bridge_audio_url_error',
      failureDetails: { audio_url },
    });
  }

  playData(data: string, format?: string): Promise<void> {
    this.note('info', `playAudioData received format="${format || 'wav'}"`);
    return this.follow({
      name: 'playAudioData',
      play: () => audioService.playFromBase64(data, format || 'wav'),
      failureEvent: 'webview_bridge_audio_data_error',
      failureDetails: { format },
    });
  }

  async stop(): Promise<void> {
    this.note('info', 'stopAudio received');
    try {
      await audioService.stop();
    } catch (error) {
      this.note('warn', `stopAudio failed error=${failureText(error, 160)}`);
      getPostHog()?.capture('webview_bridge_stop_error', { error: failureText(error, 200) });
    }
  }
}
