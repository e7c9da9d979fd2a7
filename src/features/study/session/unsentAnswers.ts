/**
 * Answers on their way to the server. What meets no connection is sent until it gets through, also after its session and when
 * the app was closed meanwhile.
 */
import { isSameJson } from '@/platform/sameJson';
import { withTimeout } from '@/platform/withTimeout';
import { isNetworkFailure } from '@/services/apiErrors';
import { tokenBridge } from '@/services/tokenBridge';
import { useAuthStore } from '@/stores/authStore';
import { createOutbox, isFinalRefusal } from '@/stores/outbox';
import { userChangeSlot } from '@/stores/userChange';

import { postStudyAnswer } from './api';
import { createPendingRequests } from './pendingRequests';
import type { StudyAnswerReport } from './types';

const RETRY_MS = 10_000;
const MOST_WAIT_MS = 5000;

interface UnsentAnswer {
  report: StudyAnswerReport;
  onSent?: () => void;
}

const posts = createPendingRequests();
const outbox = createOutbox<StudyAnswerReport>('study-unsent-answers');
let unsent: readonly UnsentAnswer[] = [];
/** All that the device keeps for this learner is among them, or on its way. */
let hasEarlier = false;
let retry: ReturnType<typeof setTimeout> | undefined;
userChangeSlot.add(() => {
  unsent = [];
  hasEarlier = false;
});

/** Fails when the answer isn't sent at once. `onSent` then tells that it got through later. */
export async function sendAnswer(report: StudyAnswerReport, onSent?: () => void): Promise<void> {
  const token = tokenBridge.get();
  const userId = useAuthStore.getState().user?.id;
  // Before it is answered: the app may be closed meanwhile.
  if (userId) void outbox.keep(userId, report);
  const forget = () => (userId ? outbox.remove(userId, report) : undefined);
  const post = postStudyAnswer(report);
  const keep = (error: unknown) => {
    if (isFinalRefusal(error)) return forget();
    if (tokenBridge.get() !== token) return;
    if (!isNetworkFailure(error)) {
      // It may pass before the next set.
      hasEarlier = false;
      return;
    }
    unsent = [...unsent, { report, onSent }];
    retry ??= setTimeout(sendUnsent, RETRY_MS);
  };
  posts.hold(post.then(forget, keep));
  await post;
}

/** One after the other: without a connection, the first one tells. */
async function sendUnsent(): Promise<void> {
  clearTimeout(retry);
  retry = undefined;
  while (unsent.length > 0) {
    const [{ report, onSent }, ...others] = unsent;
    unsent = others;
    try {
      await sendAnswer(report, onSent);
      onSent?.();
    } catch (error) {
      if (isNetworkFailure(error)) return;
    }
  }
}

async function takeUpEarlier(): Promise<void> {
  if (hasEarlier) return;
  if (!(await outbox.isEmpty())) {
    // The user that the device remembers may be an earlier one than the token's.
    if (!(await useAuthStore.getState().fetchUser())) return;
    const token = tokenBridge.get();
    const reports = await outbox.itemsOf(useAuthStore.getState().user!.id);
    if (tokenBridge.get() !== token) return;
    const others = reports.filter((report) => !unsent.some((held) => isSameJson(held.report, report)));
    unsent = [...others.map((report) => ({ report })), ...unsent];
  }
  hasEarlier = true;
}

/** Before a set is asked for: the server chooses by what it knows of the answers so far. */
export async function answersSent(): Promise<void> {
  await takeUpEarlier();
  await sendUnsent();
  await posts.settled();
}

/** For whoever can go on without them after some seconds. */
export const answersSentSoon = (): Promise<void> =>
  withTimeout(answersSent(), MOST_WAIT_MS, () => new Error('Answers take long')).catch(() => {});
