import { type Href, router } from 'expo-router';

import type { PageMessage, WebViewHandle } from '@/platform/webView/webView';
import { getPostHog } from '@/services/telemetry';
import { useNavigationStore } from '@/stores/navigationStore';

import { ConsoleLog, toConsoleLevel } from './consoleLog';
import { handleBridgeMessage } from './fallbackRouter';
import { getOrigin, getWebBase } from './pageAddress';
import { PageAudio } from './pageAudio';
import { PageRecording } from './pageRecording';
import { callPageFunction, type PageFunction } from './pageScripts';
import { resolveNavigateToTab } from './tabRoutes';

/** What a page posts, as JSON. */
export interface WebViewBridgeMessage {
  type: string;
  payload?: Record<string, unknown>;
}

const toText = (value: unknown) => (value === undefined || value === null ? '' : String(value));
const textOrNone = (value: unknown) => (typeof value === 'string' ? value : undefined);
const numberOrNone = (value: unknown) => (typeof value === 'number' ? value : undefined);

function readMessage(text: string): WebViewBridgeMessage | null {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message !== null ? message : { type: '' };
  } catch {
    return null;
  }
}

/** The way between one web view's pages and the app: pages post messages, the app calls functions that they define. */
export class PageBridge {
  readonly log = new ConsoleLog();
  /** The web view that stands at the moment, if any. */
  webView: WebViewHandle | null = null;
  private audio = new PageAudio(this.log, (name, ...args) => this.callPage(name, ...args));
  private recording = new PageRecording((name, ...args) => this.callPage(name, ...args));

  attach = (webView: WebViewHandle | null): void => {
    this.webView = webView;
  };

  runScript(source: string): void {
    this.webView?.runScript(source);
  }

  private callPage(name: PageFunction, ...args: (string | number)[]): void {
    this.runScript(callPageFunction(name, ...args));
  }

  /** So that a page doesn't go on showing a playback that ended while the app was away. */
  resetPlayback(): void {
    this.callPage('__VELMARION_AUDIO_ENDED__');
  }

  close(): void {
    this.recording.close();
  }

  handleMessage = ({ text, pageUrl }: PageMessage): void => {
    if (!pageUrl) return;
    const origin = getOrigin(pageUrl);
    if (origin !== getOrigin(getWebBase())) {
      getPostHog()?.capture('webview_bridge_origin_rejected', {
        origin: origin.slice(0, 100),
        source: 'AppWebView',
      });
      return;
    }
    const message = readMessage(text);
    if (!message) {
      getPostHog()?.capture('webview_bridge_parse_error', {
        raw_preview: text.slice(0, 200),
        source: 'AppWebView',
      });
      return;
    }
    if (!this.dispatch(message)) handleBridgeMessage(text);
  };

  /** False for a message that isn't this web view's, or that lacks what it needs. */
  private dispatch({ type, payload }: WebViewBridgeMessage): boolean {
    const fields = payload ?? {};
    switch (type) {
      case '__console__':
        if (payload) this.log.addPageLine(toConsoleLevel(fields.level), toText(fields.text));
        return payload !== undefined;
      case 'playAudio':
        return this.speak(fields);
      case 'playAudioUrl':
        if (toText(fields.url)) void this.audio.playUrl(toText(fields.url), numberOrNone(fields.speed));
        return toText(fields.url) !== '';
      case 'playAudioData':
        if (toText(fields.data)) void this.audio.playData(toText(fields.data), textOrNone(fields.format));
        return toText(fields.data) !== '';
      case 'stopAudio':
        void this.audio.stop();
        return true;
      case 'startRecording':
        void this.recording.start();
        return true;
      case 'stopRecording':
        void this.recording.stop();
        return true;
      case 'nativeBack':
        router.back();
        return true;
      case 'navigateToTab':
        if (toText(fields.route)) switchTab(fields);
        return toText(fields.route) !== '';
      default:
        return false;
    }
  }

  private speak(fields: Record<string, unknown>): boolean {
    const text = toText(fields.text);
    if (!text) return false;
    const { gender } = fields;
    void this.audio.speak({
      text,
      audioUrl: textOrNone(fields.audioUrl),
      speed: numberOrNone(fields.speed),
      voiceName: textOrNone(fields.voiceName),
      gender: gender === 'male' || gender === 'female' ? gender : undefined,
    });
    return true;
  }
}

function switchTab(payload: Record<string, unknown>): void {
  const target = resolveNavigateToTab(payload);
  if (!target) {
    getPostHog()?.capture('webview_bridge_route_rejected', {
      route: toText(payload.route).slice(0, 100),
      source: 'AppWebView',
    });
    return;
  }
  if (target.courseTab) useNavigationStore.getState().requestCourseTab(target.courseTab);
  if (router.canDismiss()) router.dismissAll();
  router.navigate(target.route as Href);
}
