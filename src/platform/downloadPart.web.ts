import { countFailedDownload, retriesWished, retryDownloads, waitBeforeRetry } from './failedDownloads';

const FIRST_RETRY_MS = 350;
const LONGEST_RETRY_MS = 5000;

globalThis.addEventListener?.('online', retryDownloads);

/**
 * Loads a part of the app that comes in a download of its own on the web. Tries again until the connection is back,
 * since what asks for it can't go on without: `lazy(() => downloadPart(() => import('./Part')))`.
 */
export async function downloadPart<T>(load: () => Promise<T>): Promise<T> {
  let hasFailed = false;
  for (let wait = FIRST_RETRY_MS; ; wait = Math.min(wait * 2, LONGEST_RETRY_MS)) {
    const wishesBefore = retriesWished();
    try {
      const part = await load();
      if (hasFailed) countFailedDownload(-1);
      return part;
    } catch {
      if (!hasFailed) countFailedDownload(1);
      hasFailed = true;
      // The attempt that just failed may have begun before the connection was back.
      if (retriesWished() === wishesBefore) await waitBeforeRetry(wait);
    }
  }
}
