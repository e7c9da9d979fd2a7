import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { ApiError, hasTimedOut } from '@/services/apiErrors';

import { createWordList } from '../api';
import type { WordList } from '../types';

/** The server translates the name before it answers. */
const CREATE_TIMEOUT_MS = 60_000;

interface Form {
  name: string;
  description: string;
  visibility: 'public' | 'private';
}

const EMPTY_FORM: Form = { name: '', description: '', visibility: 'public' };

export interface NewWordListOptions {
  onClose: () => void;
  onCreated: (list: WordList) => void;
}

/** The form for a new word list. What was typed outlives a failure. */
export function useNewWordList({ onClose, onCreated }: NewWordListOptions) {
  const { t } = useTranslation('word-lists');
  const inputLocale = useLocaleStore((state) => state.locale);
  const [form, setForm] = useState(EMPTY_FORM);
  const [isCreating, setIsCreating] = useState(false);
  const [errorText, setErrorText] = useState<string | null>(null);
  const name = form.name.trim();

  function failureText(error: unknown): string {
    if (hasTimedOut(error)) return t('errors.createTimeout');
    if (!(error instanceof ApiError)) return t('errors.networkRetry');
    const reason = error.problem?.error;
    return typeof reason === 'string' ? reason : t('errors.createFailed');
  }

  return {
    form,
    isCreating,
    errorText,
    canCreate: name !== '',
    edit: (change: Partial<Form>) => setForm({ ...form, ...change }),

    async create() {
      if (!name || isCreating) return;
      setIsCreating(true);
      setErrorText(null);
      const description = form.description.trim();
      try {
        const { data } = await createWordList(
          { name, ...(description && { description }), inputLocale, isPublic: form.visibility === 'public' },
          { timeoutMs: CREATE_TIMEOUT_MS },
        );
        setForm(EMPTY_FORM);
        onClose();
        onCreated(data);
      } catch (error) {
        setErrorText(failureText(error));
      }
      setIsCreating(false);
    },

    cancel() {
      if (isCreating) return;
      setForm(EMPTY_FORM);
      setErrorText(null);
      onClose();
    },
  };
}
