/** What a long press on Thai text offers beside copying. Features fill the slots; an empty one has no menu entry. */
import { useTranslation } from '@/locales/i18n';
import { type AppLocale, getLocale } from '@/locales/localeStore';
import type { SelectableTextMenuEvent, TextMenuLabels } from '@/platform/selectableText/types';
import { createSlot } from '@/platform/slot';
import { getScreenRouteProperties } from '@/services/telemetry/screenRoute';
import { showToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';

const COPY_TOAST_MS = 1500;

interface LookUp {
  /** Over the screen in sight. */
  triggerDictionaryLookup: (word: string) => unknown;
  /** Where the dictionary is in sight already. */
  openDictionaryLookupPage: (word: string) => unknown;
}

interface AskTiko {
  getDefaultTikoAskPrompt: (locale: AppLocale) => string;
  buildTikoAskPrompt: (template: string, word: string) => string;
  /** To the tutor, with the question as a draft. */
  openTutor: (prompt: string) => void;
}

export const lookUpSlot = createSlot<LookUp>();
export const askTikoSlot = createSlot<AskTiko>();

export function useTextMenuLabels(): TextMenuLabels {
  const { t } = useTranslation();
  const canLookUp = lookUpSlot.useEntries().length > 0;
  const canAsk = askTikoSlot.useEntries().length > 0;
  return {
    copy: t('longPressMenu.copy'),
    dictionary: canLookUp ? t('longPressMenu.dictionary') : undefined,
    askTiko: canAsk ? t('longPressMenu.askTiko') : undefined,
    cancel: t('longPressMenu.cancel'),
  };
}

function isDictionaryInSight(): boolean {
  return String(getScreenRouteProperties().screen_route ?? '').startsWith('/dictionary');
}

function lookUp(text: string): void {
  for (const { openDictionaryLookupPage, triggerDictionaryLookup } of lookUpSlot.entries()) {
    if (isDictionaryInSight()) openDictionaryLookupPage(text);
    else triggerDictionaryLookup(text);
  }
}

function askTiko(text: string): void {
  const ownTemplate = useUiStore.getState().tikoAskPrompt;
  for (const { getDefaultTikoAskPrompt, buildTikoAskPrompt, openTutor } of askTikoSlot.entries()) {
    openTutor(buildTikoAskPrompt(ownTemplate ?? getDefaultTikoAskPrompt(getLocale()), text));
  }
}

/** Does what was chosen from the menu of a text, with the whole text when nothing is selected. */
export function useTextMenuAction(wholeText: string): (event: SelectableTextMenuEvent) => void {
  const { t } = useTranslation();
  return ({ action, selectedText, copyFailed }) => {
    const text = selectedText.trim() || wholeText.trim();
    if (action === 'dictionary') lookUp(text);
    else if (action === 'ask-tiko') askTiko(text);
    else if (action !== 'copy') return;
    else if (copyFailed) showToast(t('longPressMenu.copyFailed'), 'error');
    else showToast(t('longPressMenu.copied'), 'success', { duration: COPY_TOAST_MS });
  };
}
