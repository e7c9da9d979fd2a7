import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { showToast } from '@/stores/toastStore';

import { subscribeWordList, unsubscribeWordList } from '../api';
import { confirmUnsubscribe } from '../confirmUnsubscribe';
import { pickWordListTitle } from '../listTexts';
import type { WordList } from '../types';
import { WordListRow } from './WordListRow';

interface WordListCardProps {
  wordList: WordList;
  showAuthor?: boolean;
  showDivider?: boolean;
  showActions?: boolean;
  onSubscribe?: (listId: string) => void;
  onUnsubscribe?: (listId: string) => void;
  /** The caller is changing the subscription. */
  isSubscribing?: boolean;
  /** After the server has taken the change. */
  onSubscribeToggle?: (wordList: WordList, subscribed: boolean) => void;
}

/** A list that opens on a press, and can be subscribed to and left without opening it. */
export function WordListCard({
  wordList,
  showAuthor = false,
  showDivider = false,
  showActions = true,
  onSubscribe,
  onUnsubscribe,
  isSubscribing = false,
  onSubscribeToggle,
}: WordListCardProps) {
  const { t } = useTranslation('word-lists');
  const locale = useLocaleStore((state) => state.locale);
  const [subscribed, setSubscribed] = useSubscribed(wordList);
  const [isChanging, setIsChanging] = useState(false);
  // A second press can come before the first one has been drawn.
  const isBusy = useRef(false);
  const { id } = wordList;

  /** False when the learner thinks better of it. */
  async function change(toSubscribed: boolean): Promise<boolean> {
    if (toSubscribed) {
      await subscribeWordList(id);
      onSubscribe?.(id);
      return true;
    }
    if (!(await confirmUnsubscribe(id, t))) return false;
    await unsubscribeWordList(id);
    onUnsubscribe?.(id);
    return true;
  }

  async function handleToggle(): Promise<void> {
    if (isBusy.current || isSubscribing) return;
    isBusy.current = true;
    setIsChanging(true);
    const target = !subscribed;
    try {
      if (await change(target)) {
        setSubscribed(target);
        onSubscribeToggle?.(wordList, target);
      }
    } catch {
      showToast(t(target ? 'errors.subscribeFailed' : 'errors.unsubscribeFailed'), 'error');
    }
    isBusy.current = false;
    setIsChanging(false);
  }

  return (
    <WordListRow
      wordList={wordList}
      subscribed={subscribed}
      isLoading={isChanging || isSubscribing}
      onToggle={() => void handleToggle()}
      showAuthor={showAuthor}
      displayTitle={pickWordListTitle(locale, wordList)}
      t={t}
      hasActions={showActions}
      showDivider={showDivider}
    />
  );
}

/** As the list's record says, until a change here or a record that says otherwise. */
function useSubscribed({ id, isSubscribed }: WordList) {
  const recorded = Boolean(isSubscribed);
  const [state, setState] = useState({ id, recorded, subscribed: recorded });
  if (state.id !== id || state.recorded !== recorded) setState({ id, recorded, subscribed: recorded });
  const setSubscribed = (subscribed: boolean) => setState((before) => ({ ...before, subscribed }));
  return [state.subscribed, setSubscribed] as const;
}
