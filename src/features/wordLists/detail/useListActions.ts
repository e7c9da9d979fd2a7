import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { getDisplayLocale, useLocaleStore } from '@/locales/localeStore';
import { ApiError, refusalText } from '@/services/apiErrors';
import { useSubpageBack } from '@/shell/chrome/useSubpageBack';
import { showToast } from '@/stores/toastStore';
import { appAlert } from '@/ui/dialog/appAlert';

import {
  deleteWordList,
  fetchWordListDetail,
  removeWordListEntry,
  setCurrentWordList,
  subscribeWordList,
  unsubscribeWordList,
  updateWordList,
} from '../api';
import { confirmUnsubscribe } from '../confirmUnsubscribe';
import { pickWordListTitle } from '../listTexts';
import type { WordList, WordListEntry } from '../types';
import type { EntryPages } from './entryPages';
import { exportList } from './exportList';

function hasSubscribers(error: unknown): boolean {
  return error instanceof ApiError && error.status === 409 && error.problem?.code === 'HAS_SUBSCRIBERS';
}

/** What can be done with a list as a whole, and taking words out of it. Failures end in a toast. */
export function useListActions(listId: string, pages: EntryPages) {
  const { t } = useTranslation('word-lists');
  const { t: tStudy } = useTranslation('study');
  const router = useRouter();
  const leave = useSubpageBack();
  const locale = useLocaleStore((state) => state.locale);
  const [isSubscribing, setIsSubscribing] = useState(false);
  const [isDeleting, setIsDeleting] = useState(false);
  const isChangingSubscription = useRef(false);
  const isStarting = useRef(false);
  /** Entries that the server is taking out, which show until it has. */
  const leaving = useRef(new Set<string>());

  async function changeSubscription(change: () => Promise<boolean>, failure: string): Promise<void> {
    if (isChangingSubscription.current) return;
    isChangingSubscription.current = true;
    setIsSubscribing(true);
    try {
      const isSubscribed = await change();
      pages.changeList({ isSubscribed });
    } catch {
      showToast(failure, 'error');
    }
    isChangingSubscription.current = false;
    setIsSubscribing(false);
  }

  return {
    isSubscribing,
    isDeleting,

    async study(): Promise<void> {
      if (isStarting.current) return;
      isStarting.current = true;
      try {
        await setCurrentWordList(listId);
        // The learner may have left the page before the server answered.
        if (!pages.isClosed()) router.push('/study/session?mode=learn');
      } catch (error) {
        showToast(refusalText(error, tStudy('wordbook.switchFailed')), 'error');
      }
      isStarting.current = false;
    },

    subscribe: () =>
      changeSubscription(async () => {
        await subscribeWordList(listId);
        return true;
      }, t('errors.subscribeFailed')),

    unsubscribe: () =>
      changeSubscription(async () => {
        if (!(await confirmUnsubscribe(listId, t))) return true;
        await unsubscribeWordList(listId);
        return false;
      }, t('errors.unsubscribeFailed')),

    async share(list: WordList): Promise<void> {
      if (!(await exportList(list, locale))) showToast(t('errors.operationFailed'), 'error');
    },

    async toggleVisibility({ isPublic }: WordList): Promise<void> {
      try {
        await updateWordList(listId, { isPublic: !isPublic });
      } catch {
        showToast(t('errors.updateFailed'), 'error');
        return;
      }
      pages.changeList({ isPublic: !isPublic });
      showToast(t(isPublic ? 'visibility.madePrivate' : 'visibility.madePublic'), 'success');
    },

    /** Null when it can't be known. */
    async nameToEdit(list: WordList): Promise<string | null> {
      if (getDisplayLocale() !== 'zh-Hant') return pickWordListTitle(locale, list);
      try {
        // In the script that the list has for everybody, which saving would change otherwise.
        const { data } = await fetchWordListDetail(listId, { keepScript: true });
        return pickWordListTitle(locale, data);
      } catch {
        showToast(t('errors.operationFailed'), 'error');
        return null;
      }
    },

    async deleteList(): Promise<void> {
      setIsDeleting(true);
      try {
        await deleteWordList(listId);
        leave();
      } catch (error) {
        showToast(
          t(hasSubscribers(error) ? 'errors.deleteHasSubscribers' : 'errors.deleteFailedRetry'),
          'error',
        );
      }
      setIsDeleting(false);
    },

    removeEntry(entry: WordListEntry, onRemoved: () => void): void {
      async function remove(): Promise<void> {
        if (leaving.current.has(entry.id)) return;
        leaving.current.add(entry.id);
        try {
          await pages.whileBusy([entry.globalWordId], async () => {
            await removeWordListEntry(listId, entry.id);
            onRemoved();
            pages.removeEntry(entry);
          });
        } catch (error) {
          console.warn('[word-list] remove entry failed', error);
          showToast(t('errors.removeWordFailed'), 'error');
        }
        leaving.current.delete(entry.id);
      }
      appAlert(
        t('confirm.removeWordHeader'),
        t('confirm.removeWordTitle', { word: entry.globalWord.thai ?? '' }),
        [
          { text: t('buttons.cancel'), style: 'cancel' },
          { text: t('buttons.removeWord'), style: 'destructive', onPress: () => void remove() },
        ],
      );
    },
  };
}
