import { createStore } from 'zustand';

import { getLocale } from '@/locales/localeStore';
import { TEXT_TRANSLATE_LIMITS } from '@/services/featureLimits';
import { readStreamedJson } from '@/services/streamedJson';
import { type ThaiWordToken, transcribeThaiSentence } from '@/services/thaiTranscription';
import { requestConsent } from '@/stores/aiConsentStore';

import { streamTranslateExplanation, translateText } from '../api';
import type { TranslateExplanation, TranslateLanguage } from '../types';
import {
  chooseLanguage,
  type LanguagePair,
  readExplanation,
  translateErrorMessage,
  type TranslateErrorKey,
  translateRequestKey,
  type TranslateSide,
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
    let latestRequest = 0;
    let lastKey: string | null = null;
    let explaining: AbortController | null = null;

    function stopExplaining(): void {
      explaining?.abort();
      explaining = null;
    }

    function dropResult(change: Partial<TranslateFields>): void {
      latestRequest++;
      lastKey = null;
      stopExplaining();
      set({ ...NO_RESULT, ...change });
    }

    async function cutIntoWords(text: string, request: number): Promise<void> {
      try {
        const { success, words } = await transcribeThaiSentence(text);
        if (request === latestRequest && success && Array.isArray(words)) set({ words });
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

      chooseLanguage: (side, language) => dropResult(chooseLanguage(get(), side, language, getLocale())),

      swap() {
        const { from, to, sourceText, translation } = get();
        const swapped = { from: to, to: from };
        if (!translation) return dropResult(swapped);
        dropResult({ ...swapped, sourceText: translation, translation: sourceText.trim() });
        // The result is there already: translating it again would send nothing new.
        lastKey = translateRequestKey(translation, swapped);
        if (swapped.to === 'th') void cutIntoWords(get().translation, latestRequest);
      },

      async translate() {
        const { sourceText, from, to, isTranslating } = get();
        const text = sourceText.trim();
        const key = translateRequestKey(text, { from, to });
        if (!text || isTooLong(sourceText) || isTranslating || key === lastKey) return;

        lastKey = key;
        const request = ++latestRequest;
        stopExplaining();
        set({ ...NO_EXPLANATION, isTranslating: true, translateError: null, words: null });

        const fail = (translateError: TranslateErrorKey) => {
          lastKey = null;
          set({ translateError });
        };
        try {
          const { success, translation } = await translateText({ text, from, to });
          if (request !== latestRequest) return;
          if (success && translation) {
            set({ translation });
            if (to === 'th') await cutIntoWords(translation, request);
          } else {
            fail('translate.error');
          }
        } catch (error) {
          if (request === latestRequest) fail(translateErrorMessage(error));
        }
        if (request === latestRequest) set({ isTranslating: false });
      },

      async explain() {
        const { sourceText, translation, from, to, isExplaining } = get();
        if (!translation || isExplaining) return;

        stopExplaining();
        const request = new AbortController();
        explaining = request;
        const isOvertaken = () => request.signal.aborted;
        set({ ...NO_EXPLANATION, isExplaining: true });

        const ask = () =>
          streamTranslateExplanation(
            { source: sourceText.trim(), translation, from, to, locale: getLocale() },
            request.signal,
          );
        let explanation: TranslateExplanation | null = null;
        let isDeclined = false;
        try {
          let response = await ask();
          if (response.status === 451) {
            isDeclined = !(await requestConsent());
            if (!isDeclined) response = await ask();
          }
          if (response.ok) {
            const text = await readStreamedJson(response, (partial) => {
              if (!isOvertaken()) set({ explanation: partial });
            });
            explanation = readExplanation(text);
          }
        } catch {
          // Shown below, like a reply that broke off.
        }
        if (isOvertaken()) return;
        explaining = null;
        set({
          explanation,
          isExplaining: false,
          explainError: explanation || isDeclined ? null : 'translate.explainError',
        });
      },

      leave() {
        stopExplaining();
        set({ isExplaining: false });
      },
    };
  });
}
