import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useApi } from '@/services/useApi';

import { createCustomScenario, deleteCustomScenario, fetchCustomScenarios } from '../api';
import type { CustomScenario } from '../types';

async function readScenarios(): Promise<CustomScenario[]> {
  try {
    return await fetchCustomScenarios();
  } catch (error) {
    console.warn('[CustomThemes] Failed to load custom topics', error);
    throw error;
  }
}

/** The learner's own topics on the server. */
export function useCustomThemes() {
  const { t } = useTranslation('conversation');
  const locale = useLocaleStore((state) => state.locale);
  const { data, isLoading, errorInstance, refetch } = useApi(readScenarios, [locale]);
  /** Of the last change. */
  const [failure, setFailure] = useState<string | null>(null);
  const [isSaving, setSaving] = useState(false);

  async function reload() {
    setFailure(null);
    await refetch();
  }

  /** Whether it was saved. */
  async function handleCreate(name: string, opening: string): Promise<boolean> {
    setSaving(true);
    setFailure(null);
    const refused = await createCustomScenario({
      name,
      role: 'custom',
      objective: opening,
      focusVocabulary: [],
      opening,
      locale,
    }).catch(() => '');
    if (refused === null) await refetch();
    else setFailure(refused || t('promptSeed.manager.errors.createFailed'));
    setSaving(false);
    return refused === null;
  }

  async function handleDelete(id: string): Promise<void> {
    setFailure(null);
    try {
      await deleteCustomScenario(id);
      await refetch();
    } catch (error) {
      console.warn('[CustomThemes] Failed to delete custom topic', error);
      setFailure(t('promptSeed.manager.errors.deleteFailed'));
    }
  }

  return {
    themes: data,
    isLoading,
    hasLoadFailed: errorInstance !== null,
    failure: failure ?? (errorInstance === null ? null : t('promptSeed.manager.errors.loadFailed')),
    canRetry: failure === null,
    isSaving,
    reload,
    handleCreate,
    handleDelete,
  };
}
