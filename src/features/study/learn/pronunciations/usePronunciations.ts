import { useEffect, useEffectEvent, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { useLatest } from '@/platform/latest';
import { refusalText } from '@/services/apiErrors';
import { studyLogger } from '@/services/telemetry';
import { showToast } from '@/stores/toastStore';

import {
  blockUser,
  deletePronunciation,
  fetchPronunciations,
  reportPronunciation,
  setPronunciationLiked,
  type UserPronunciation,
  type UserPronunciationPage,
} from './api';

const EMPTY: UserPronunciationPage = { items: [], total: 0, nextOffset: null };

type IsAffected = (recording: UserPronunciation) => boolean;

/** The list without some of its rows, until the server's new first page is there. */
export function withoutRecordings(
  { items, total, nextOffset }: UserPronunciationPage,
  isAffected: IsAffected,
): UserPronunciationPage {
  const removed = items.filter(isAffected);
  const othersCount = removed.filter(({ isMine }) => !isMine).length;
  return {
    items: items.filter((item) => !isAffected(item)),
    total: Math.max(0, total - removed.length),
    nextOffset: nextOffset && Math.max(0, nextOffset - othersCount),
  };
}

function withPage(list: UserPronunciationPage, page: UserPronunciationPage): UserPronunciationPage {
  const known = new Set(list.items.map(({ id }) => id));
  return { ...page, items: [...list.items, ...page.items.filter(({ id }) => !known.has(id))] };
}

interface PronunciationsOptions {
  /** The list is read anew each time that it opens. */
  visible: boolean;
  globalWordId: string;
  /** These rows are about to go. */
  onRemove: (isAffected: IsAffected) => void;
  /** The server has said how many there are by now. */
  onCounted: (total: number) => void;
}

/** What learners have shared of one word, and what this one does with it. */
export function usePronunciations({ visible, globalWordId, onRemove, onCounted }: PronunciationsOptions) {
  const { t } = useTranslation('study');
  const [list, setList] = useState(EMPTY);
  const [isLoading, setIsLoading] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const loads = useLatest();

  const showFailure = (error: unknown) => showToast(refusalText(error, t('learn.actionFailed')), 'error');

  function fetchPage(offset: number): Promise<void> {
    const signal = loads.begin();
    const finish = (failed: boolean, show: () => void) => {
      if (signal.aborted) return; // a newer load has begun
      show();
      setHasFailed(failed);
      setIsLoading(false);
    };
    return fetchPronunciations(globalWordId, offset).then(
      (page) =>
        finish(false, () => {
          setList((shown) => (offset === 0 ? page : withPage(shown, page)));
          onCounted(page.total);
        }),
      (error: unknown) =>
        finish(true, () => {
          const message = failureText(error) || 'Unknown';
          studyLogger.warn('Pronunciation list load failed', { globalWordId, error: message });
          showFailure(error);
        }),
    );
  }
  function load(offset: number): Promise<void> {
    setIsLoading(true);
    return fetchPage(offset);
  }

  /** The word whose list is open. What was shown last stays until the new first page is there. */
  const opened = visible ? globalWordId : null;
  const [loadedFor, setLoadedFor] = useState<string | null>(null);
  if (opened !== loadedFor) {
    setLoadedFor(opened);
    setIsLoading(opened !== null);
  }
  const fetchFirst = useEffectEvent(() => fetchPage(0));
  useEffect(() => {
    if (loadedFor !== null) void fetchFirst();
  }, [loadedFor]);

  function dropLocally(isAffected: IsAffected): void {
    onRemove(isAffected);
    setList((shown) => withoutRecordings(shown, isAffected));
  }

  /** `act` changes the list itself, and gives whether to read it anew. */
  async function run(act: () => Promise<boolean>, done?: string): Promise<void> {
    try {
      const isStale = await act();
      if (done) showToast(done, 'success');
      if (isStale) await load(0);
    } catch (error) {
      showFailure(error);
    }
  }

  return {
    ...list,
    isLoading,
    /** The latest load. */
    hasFailed,
    retry: () => void load(0),
    loadMore: () => list.nextOffset !== null && void load(list.nextOffset),

    like: ({ id, likedByMe }: UserPronunciation) =>
      run(async () => {
        const { liked, likeCount } = await setPronunciationLiked(id, !likedByMe);
        setList((shown) => ({
          ...shown,
          items: shown.items.map((item) =>
            item.id === id ? { ...item, likedByMe: liked, likeCount } : item,
          ),
        }));
        return false;
      }),

    report: ({ id }: UserPronunciation) =>
      run(async () => {
        const { hidden } = await reportPronunciation(id);
        if (hidden) dropLocally((item) => item.id === id);
        return hidden;
      }, t('learn.reported')),

    block: ({ user }: UserPronunciation) =>
      run(async () => {
        await blockUser(user.id);
        dropLocally((item) => item.user.id === user.id);
        return true;
      }, t('learn.blocked')),

    remove: ({ id }: UserPronunciation) =>
      run(async () => {
        await deletePronunciation(id);
        dropLocally((item) => item.id === id);
        return true;
      }, t('learn.deleted')),
  };
}
