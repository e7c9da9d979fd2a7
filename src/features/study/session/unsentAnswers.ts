/** Answers on their way to the server. What meets no connection is sent until it gets through, also after its session. */
import { isNetworkFailure } from '@/services/apiErrors';
import { tokenBridge } from '@/services/tokenBridge';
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
let unsent: readonly UnsentAnswer[] = [];
let retry: ReturnType<typeof setTimeout> | undefined;
userChangeSlot.add(() => void (unsent = []));

/** Fails when the answer isn't sent at once. `onSent` then tells that it got through later. */
export async function sendAnswer(report: StudyAnswerReport, onSent?: () => void): Promise<void> {
  const token = tokenBridge.get();
  const post = postStudyAnswer(report);
  const keep = (error: unknown) => {
    if (!isNetworkFailure(error) || tokenBridge.get() !== token) return;
    unsent = [...unsent, { report, onSent }];
    retry ??= setTimeout(sendUnsent, RETRY_MS);
  };
  posts.hold(post.then(() => {}, keep));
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

/** Before a set is asked for: the server chooses by what it knows of the answers so far. */
export async function answersSent(): Promise<void> {
  await sendUnsent();
  await posts.settled();
}
