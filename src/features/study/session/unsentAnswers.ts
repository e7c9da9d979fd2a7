/**
 * Answers on their way to the server. What meets no connection is sent until it gets through, also after its session and when
 * the app was closed meanwhile.
 */
import { isNetworkFailure } from '@/services/apiErrors';
import { tokenBridge } from '@/services/tokenBridge';
import { useAuthStore } from '@/stores/authStore';
import { createOutbox } from '@/stores/outbox';
import { userChangeSlot } from '@/stores/userChange';

import { postStudyAnswer } from './api';
import { createPendingRequests } from './pendingRequests';
import type { StudyAnswerReport } from './types';

const RETRY_MS = 10_000;

interface UnsentAnswer {
  report: StudyAnswerReport;
  onSent?: () => void;
}

const posts = createPendingRequests();
const outbox = createOutbox<StudyAnswerReport>('study-unsent-answers');
let unsent: readonly UnsentAnswer[] = [];
/** What the app couldn't send when it last ran is among them. */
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
    if (!isNetworkFailure(error)) return forget();
    if (tokenBridge.get() !== token) return;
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
    const reports = await outbox.itemsOf(useAuthStore.getState().user!.id);
    unsent = [...reports.map((report) => ({ report })), ...unsent];
  }
  hasEarlier = true;
}

/** Before a set is asked for: the server chooses by what it knows of the answers so far. */
export async function answersSent(): Promise<void> {
  await takeUpEarlier();
  await sendUnsent();
  await posts.settled();
}
