import { useNavigation, useRouter } from 'expo-router';
import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { getLocale } from '@/locales/localeStore';
import { useToast } from '@/stores/toastStore';

import { createWordList, fetchMyWordLists } from '../api';
import { findWordbook, WORDBOOK_NAME } from './wordbook';

/** Whoever has no word book yet gets one. */
async function findOrCreateWordbook(): Promise<string> {
  const { data } = await fetchMyWordLists();
  const wordbook = findWordbook(data ?? []);
  if (wordbook) return wordbook.id;
  const description = getLocale() === 'zh' ? '默认生词本' : 'Default word book';
  const created = await createWordList({ name: WORDBOOK_NAME, description, inputLocale: 'zh' });
  return created.data.id;
}

/** `wordbookId` saves the question to the server, where a screen knows it. */
export function useOpenWordbook(wordbookId?: string | null) {
  const router = useRouter();
  const navigation = useNavigation();
  const { t } = useTranslation('settings');
  const toast = useToast();
  const [openingWordbook, setOpeningWordbook] = useState(false);
  // A second tap can come before the first one has been drawn.
  const isOpening = useRef(false);

  const show = (id: string) => router.push(`/word-lists/${id}`);

  async function findAndOpen(): Promise<void> {
    if (isOpening.current) return;
    isOpening.current = true;
    setOpeningWordbook(true);
    try {
      const id = await findOrCreateWordbook();
      if (navigation.isFocused()) show(id); // else the learner has gone on
    } catch (error) {
      console.error('[Wordbook] Open wordbook failed:', error);
      toast.show(t('actions.saveFailed'), 'error');
    }
    isOpening.current = false;
    setOpeningWordbook(false);
  }

  return {
    openingWordbook,
    openWordbook(): void {
      if (wordbookId) show(wordbookId);
      else void findAndOpen();
    },
  };
}
