import { createStore } from 'zustand';

import type { TranslateExplanation, TranslateLanguage } from '@/features/words/types';
import { getLocale } from '@/locales/localeStore';
import { createLatest } from '@/platform/latest';
import { readAiStream } from '@/services/aiStream';
import { TEXT_TRANSLATE_LIMITS } from '@/services/featureLimits';
import { type ThaiWordToken, transcribeThaiSentence } from '@/services/thaiTranscription';

import { streamTranslateExplanation, translateText } from '../api';
import {
  chooseLanguage,
  type LanguagePair,
  readExplanation,
  translateErrorMessage,
  type TranslateErrorKey,
  translateRequestKey,
  type TranslateSide,
  writtenPair,
} from './translateRules';

interface TranslateFields extends LanguagePair {
  /** Exactly what the input holds. */
  sourceText: string;
  /** Empty while there is no result. */
  translation: string;
  /** A Thai translation cut into words and what stands between them. */
  words: ThaiWordToken[] | null;
  /** Until a Thai translation has been cut into words, too. */
  isTranslating: boolean;
  /** Error texts are keys of the dictionary's namespace. */
  translateError: TranslateErrorKey | null;
  /** Incomplete while it streams. */
  explanation: Partial<TranslateExplanation> | null;
  isExplaining: boolean;
  explainError: 'translate.explainError' | null;
}

interface TranslateState extends TranslateFields {
  editSource(text: string): void;
  chooseLanguage(side: TranslateSide, language: TranslateLanguage): void;
  swap(): void;
  translate(): Promise<void>;
  explain(): Promise<void>;
  /** Ends what still streams. */
  leave(): void;
}

const NO_EXPLANATION = { explanation: null, isExplaining: false, explainError: null } as const;
const NO_RESULT = {
  ...NO_EXPLANATION,
  translation: '',
  words: null,
  isTranslating: false,
  translateError: null,
} as const;

export function isTooLong(text: string): boolean {
  return text.length > TEXT_TRANSLATE_LIMITS.MAX_TEXT_LENGTH;
}

/** The state of one translate tab. It lives as long as the tab. */
export function createTranslateStore() {
  return createStore<TranslateState>()((set, get) => {
    const translating = createLatest();
    const explaining = createLatest();
    let lastKey: string | null = null;

    function dropResult(change: Partial<TranslateFields>): void {
      translating.cancel();
      explaining.cancel();
      lastKey = null;
      set({ ...NO_RESULT, ...change });
    }

    async function cutIntoWords(text: string, signal: AbortSignal): Promise<void> {
      try {
        const { success, words } = await transcribeThaiSentence(text);
        if (!signal.aborted && success && Array.isArray(words)) set({ words });
      } catch {
        // The translation stays one text without words to tap.
      }
    }

    return {
      ...NO_RESULT,
      sourceText: '',
      from: getLocale(),
      to: 'th',

      editSource: (sourceText) => dropResult({ sourceText }),

      chooseLanguage(side, language) {
        const { from, to } = get();
        dropResult(chooseLanguage({ from, to }, side, language, getLocale()));
      },

      swap() {
        const { from, to, sourceText, translation } = get();
        const swapped = { from: to, to: from };
        if (!translation) return dropResult(swapped);
        dropResult({ ...swapped, sourceText: translation, translation: sourceText.trim() });
        // The result is there already: translating it again would send nothing new.
        lastKey = translateRequestKey(translation, swapped);
        if (swapped.to === 'th') void cutIntoWords(get().translation, translating.begin());
      },

      async translate() {
        const { sourceText, isTranslating } = get();
        const text = sourceText.trim();
        const { from, to } = writtenPair(text, get());
        const key = translateRequestKey(text, { from, to });
        if (!text || isTooLong(sourceText) || isTranslating || key === lastKey) return;

        lastKey = key;
        const signal = translating.begin();
        explaining.cancel();
        set({ ...NO_EXPLANATION, from, to, isTranslating: true, translateError: null, words: null });

        const fail = (translateError: TranslateErrorKey) => {
          lastKey = null;
          set({ translateError });
        };
        try {
          const { success, translation } = await translateText({ text, from, to });
          if (signal.aborted) return; // the text has changed
          if (success && translation) {
            set({ translation });
            if (to === 'th') await cutIntoWords(translation, signal);
          } else {
            // Trying the same again wouldn't help.
            fail('translate.notUnderstood');
          }
        } catch (error) {
          if (!signal.aborted) fail(translateErrorMessage(error));
        }
        if (!signal.aborted) set({ isTranslating: false });
      },

      async explain() {
        const { sourceText, translation, from, to, isExplaining } = get();
        if (!translation || isExplaining) return;

        const signal = explaining.begin();
        set({ ...NO_EXPLANATION, isExplaining: true });

        const request = { source: sourceText.trim(), translation, from, to, locale: getLocale() };
        let explanation: TranslateExplanation | null = null;
        let isDeclined = false;
        try {
          const end = await readAiStream((asking) => streamTranslateExplanation(request, asking), {
            signal,
            show: (partial) => set({ explanation: partial }),
          });
          if (end.kind === 'complete') explanation = readExplanation(end.text);
          isDeclined = end.kind === 'refused' && end.reason === 'consent';
        } catch {
          // Shown below, like a reply that broke off.
        }
        if (signal.aborted) return;
        set({
          explanation,
          isExplaining: false,
          explainError: explanation || isDeclined ? null : 'translate.explainError',
        });
      },

      leave() {
        explaining.cancel();
        set({ isExplaining: false });
      },
    };
  });
}
