import { listenLogger } from '@/services/telemetry';

import { postListenProgress } from '../api';
import { errorCodeOf, isListenBadRequest } from '../listenErrors';
import type { ListenProgressReport } from '../types';
import { useListenSessionStore } from './listenSessionStore';
import type { ListenSession } from './session';

const MOST_SECONDS = 60;

type Identity = Pick<ListenProgressReport, 'sessionId' | 'scope' | 'source'>;

/** 150 seconds go out as 60, 60 and 30. Nothing at all is reported too: it says which word is current. */
function inReports(seconds: number): number[] {
  const full = Array<number>(Math.floor(seconds / MOST_SECONDS)).fill(MOST_SECONDS);
  const rest = seconds % MOST_SECONDS;
  return rest > 0 || full.length === 0 ? [...full, rest] : full;
}

/** Tells the server how long the learner listened, and where they are. Reports go out one after the other. */
export class ProgressReports {
  playedMsSinceReport = 0;
  private progressChain: Promise<void> = Promise.resolve();

  constructor(private readonly session: ListenSession) {}

  /** Settles when this and all earlier reports are done. Never fails. */
  flushProgress(): Promise<void> {
    const { signal } = this.session.generation;
    const seconds = Math.floor(this.playedMsSinceReport / 1000);
    this.playedMsSinceReport -= seconds * 1000;
    const identity = this.progressSession();
    const { queue, index } = useListenSessionStore.getState();
    // A place in a shuffled order means nothing later.
    const wordId = this.session.shuffle ? undefined : queue[index]?.wordId;
    return this.enqueueProgress(() => this.send(identity, inReports(seconds), wordId, signal));
  }

  /** The queue was played to its end. */
  reportCompleted(): Promise<void> {
    const identity = this.progressSession();
    return this.enqueueProgress(async () => {
      try {
        await postListenProgress({ ...identity, seconds: 0, completed: true });
      } catch (error) {
        listenLogger.warn('Listen completed report failed', { code: errorCodeOf(error) });
      }
    });
  }

  /** Whether the reports were done in that time. They go on after it. */
  withTimeout(reports: Promise<void>, timeoutMs: number): Promise<boolean> {
    return new Promise((resolve) => {
      const timer = setTimeout(() => resolve(false), timeoutMs);
      reports
        .catch((error: unknown) => {
          listenLogger.warn('Listen progress report failed late', { code: errorCodeOf(error) });
        })
        .finally(() => {
          clearTimeout(timer);
          resolve(true);
        });
    });
  }

  endSession(): void {
    this.playedMsSinceReport = 0;
    this.progressChain = Promise.resolve();
  }

  private progressSession(): Identity {
    const { sessionId, scope, source } = this.session;
    return { sessionId, scope, source };
  }

  private enqueueProgress(job: () => Promise<void>): Promise<void> {
    this.progressChain = this.progressChain.then(job);
    return this.progressChain;
  }

  private restoreUnreported(seconds: number): void {
    this.playedMsSinceReport += seconds * 1000;
  }

  private async send(
    identity: Identity,
    chunks: number[],
    wordId: string | undefined,
    signal: AbortSignal,
  ): Promise<void> {
    for (const [position, seconds] of chunks.entries()) {
      if (signal.aborted) return;
      const failure = await this.sendOne({ ...identity, seconds }, wordId, signal);
      if (!failure) continue;
      if (signal.aborted) return;
      this.restoreUnreported(chunks.slice(position).reduce((sum, chunk) => sum + chunk, 0));
      listenLogger.warn('Listen progress failed', { code: errorCodeOf(failure.error) });
      return;
    }
  }

  /** Null when the seconds are dealt with. */
  private async sendOne(
    report: ListenProgressReport,
    wordId: string | undefined,
    signal: AbortSignal,
  ): Promise<{ error: unknown } | null> {
    try {
      await postListenProgress({ ...report, ...(wordId !== undefined && { current: { wordId } }) });
      return null;
    } catch (error) {
      if (signal.aborted || wordId === undefined || !isListenBadRequest(error)) return { error };
    }
    // Perhaps the word is gone; the time still counts.
    try {
      await postListenProgress(report);
    } catch (error) {
      if (signal.aborted || !isListenBadRequest(error)) return { error };
      listenLogger.warn('Listen progress rejected', { code: errorCodeOf(error) });
    }
    return null;
  }
}
