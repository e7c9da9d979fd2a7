import { navigateTo } from '../routing/navigateTo';
import { leavePage } from './leavePage';

/** For messages that need nothing of the web view they come from, and for unknown ones. */
export function handleBridgeMessage(raw: string): void {
  let message: { type?: unknown; payload?: { path?: unknown } } | null;
  try {
    message = JSON.parse(raw);
  } catch {
    console.warn('[WebViewBridge] Invalid JSON:', raw);
    return;
  }
  switch (message?.type) {
    case 'navigate':
    case 'openDetailPage': {
      const path = message.payload?.path;
      if (typeof path === 'string' && path) navigateTo(path);
      return;
    }
    case 'closeDetailPage':
      leavePage();
      return;
    case 'playAudio': // these come here only when something in them is missing
    case 'playAudioUrl':
    case 'playAudioData':
    case 'stopAudio':
    case 'startRecording':
    case 'stopRecording':
    case 'updateHeaderBehavior':
    case 'updateUserStatus':
      return;
    default:
      console.warn('[WebViewBridge] Unknown message type:', message?.type);
  }
}
