import { getWebBase } from '@/platform/serverAddress';
import type { PageMessage, WebViewHandle } from '@/platform/webView/webView';
import { getPostHog } from '@/services/telemetry';
import { useNavigationStore } from '@/stores/navigationStore';

import { openTab } from '../routing/openTab';
import { type PageRequest, parseBridgeMessage, readPageRequest } from './bridgeMessages';
import { ConsoleLog } from './consoleLog';
import { handleBridgeMessage } from './fallbackRouter';
import { leavePage } from './leavePage';
import { getOrigin } from './pageAddress';
import { PageAudio } from './pageAudio';
import { PageRecording } from './pageRecording';
import { callPageFunction, type PageFunction } from './pageScripts';
import { resolveNavigateToTab } from './tabRoutes';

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
    const message = parseBridgeMessage(text);
    if (message) {
      this.answer(readPageRequest(message), text);
      return;
    }
    getPostHog()?.capture('webview_bridge_parse_error', {
      raw_preview: text.slice(0, 200),
      source: 'AppWebView',
    });
  };

  private answer(request: PageRequest, raw: string): void {
    switch (request.kind) {
      case 'console':
        return this.log.addPageLine(request.level, request.text);
      case 'speak':
        return void this.audio.speak(request.speech);
      case 'playUrl':
        return void this.audio.playUrl(request.url, request.speed);
      case 'playData':
        return void this.audio.playData(request.data, request.format);
      case 'stopAudio':
        return void this.audio.stop();
      case 'startRecording':
        return void this.recording.start();
      case 'stopRecording':
        return void this.recording.stop();
      case 'back':
        return leavePage();
      case 'switchTab':
        return switchTab(request.payload);
      case 'other':
        return handleBridgeMessage(raw);
    }
  }
}

function switchTab(payload: Record<string, unknown>): void {
  const target = resolveNavigateToTab(payload);
  if (!target) {
    getPostHog()?.capture('webview_bridge_route_rejected', {
      route: String(payload.route).slice(0, 100),
      source: 'AppWebView',
    });
    return;
  }
  if (target.courseTab) useNavigationStore.getState().requestCourseTab(target.courseTab);
  openTab(target.route);
}
