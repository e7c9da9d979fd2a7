import { loadHant, toHant } from '@/locales/hant/loader';
import { type AppLocale, getDisplayLocale } from '@/locales/localeStore';
import { failureText } from '@/platform/failures';
import { shareOrDownloadText } from '@/platform/shareText/shareOrDownloadText';
import { withTimeout } from '@/platform/withTimeout';
import { wholeBody } from '@/services/sendRequest';
import { studyLogger } from '@/services/telemetry/loggers';

import { exportWordList } from '../api';
import { pickWordListTitle } from '../listTexts';
import type { WordList } from '../types';

const LONGEST_WAIT_MS = 30_000;

async function problemCode(reply: Response): Promise<unknown> {
  try {
    return (await reply.json()).code;
  } catch {
    return undefined;
  }
}

/** Hands the list over as text, one word a line. False when that failed. */
export async function exportList(list: WordList, locale: AppLocale): Promise<boolean> {
  const listId = list.id;
  try {
    const reply = await withTimeout(
      exportWordList(listId, locale),
      LONGEST_WAIT_MS,
      () => new Error('The server gave no answer'),
    );
    // The sign-in page of a hotspot comes as a success.
    const isPage = reply.headers.get('content-type')?.startsWith('text/html');
    if (!reply.ok || isPage) {
      const code = await problemCode(reply);
      studyLogger.warn('Word list export failed', { status: reply.status, code, listId });
      return false;
    }
    let text = await wholeBody(reply.text());
    if (getDisplayLocale() === 'zh-Hant') {
      await loadHant();
      text = toHant(text);
    }
    const title = pickWordListTitle(locale, list);
    await shareOrDownloadText(text, `${title}.txt`, title);
    return true;
  } catch (error) {
    studyLogger.warn('Word list export error', { error: failureText(error), listId });
    return false;
  }
}
