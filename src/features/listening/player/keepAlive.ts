import { NativeAudioModule } from '@/platform/audioPlayer/audioPlayer';
import { failureText } from '@/platform/failures';
import { listenLogger } from '@/services/telemetry';

import type { ListenStatus } from './listenSessionStore';

const TASK = 'ListenKeepAlive';
/** Short pauses and window loads cost no calls. */
const RELEASE_DELAY_MS = 5_000;

/** Keeps the app's script running behind a locked screen while a session plays. */
export class KeepAlive {
  keepAliveHeld = false;
  private keepAliveAttempt = 0;
  private keepAliveRelease: ReturnType<typeof setTimeout> | null = null;
  private keepAliveFailureLogged = false;

  sync(status: ListenStatus): void {
    if (status === 'playing' || status === 'loading') this.acquire(status);
    else if (this.keepAliveHeld)
      this.keepAliveRelease ??= setTimeout(() => this.release(status), RELEASE_DELAY_MS);
  }

  acquire(status: ListenStatus): void {
    this.cancelRelease();
    if (this.keepAliveHeld) return;
    this.keepAliveHeld = true;
    const attempt = ++this.keepAliveAttempt;
    NativeAudioModule.startJsKeepAlive(TASK).then(
      () => listenLogger.info('Listen keep-alive acquired', { status }),
      (error: unknown) => {
        if (attempt === this.keepAliveAttempt) this.keepAliveHeld = false;
        if (this.keepAliveFailureLogged) return;
        this.keepAliveFailureLogged = true;
        listenLogger.error('Listen keep-alive start failed', { error: failureText(error) });
      },
    );
  }

  release(reason: string): void {
    this.cancelRelease();
    if (!this.keepAliveHeld) return;
    this.keepAliveHeld = false;
    listenLogger.info('Listen keep-alive released', { reason });
    NativeAudioModule.stopJsKeepAlive().catch((error: unknown) => {
      listenLogger.error('Listen keep-alive stop failed', { error: failureText(error) });
    });
  }

  endSession(): void {
    this.release('teardown');
    this.keepAliveFailureLogged = false;
  }

  private cancelRelease(): void {
    if (this.keepAliveRelease) clearTimeout(this.keepAliveRelease);
    this.keepAliveRelease = null;
  }
}
