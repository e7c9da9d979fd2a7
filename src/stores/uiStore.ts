import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';

/** Questions in one review set. */
export const REVIEW_SIZE_OPTIONS = ['10', '15', '20'] as const;
/** "drill" reviews all that is due in one run and brings wrong answers back in it. */
export const REVIEW_MODE_OPTIONS = ['normal', 'drill'] as const;
/** The order of new words. */
export const LEARN_ORDER_OPTIONS = ['sequential', 'shuffle'] as const;

export type ReviewSize = (typeof REVIEW_SIZE_OPTIONS)[number];
export type ReviewMode = (typeof REVIEW_MODE_OPTIONS)[number];
export type LearnOrder = (typeof LEARN_ORDER_OPTIONS)[number];

export const DEFAULT_REVIEW_SIZE: ReviewSize = '10';
export const DEFAULT_REVIEW_MODE: ReviewMode = 'normal';
export const DEFAULT_LEARN_ORDER: LearnOrder = 'sequential';

export const isReviewSizeOption = (value: unknown): value is ReviewSize =>
  REVIEW_SIZE_OPTIONS.includes(value as ReviewSize);
export const isReviewModeOption = (value: unknown): value is ReviewMode =>
  REVIEW_MODE_OPTIONS.includes(value as ReviewMode);
export const isLearnOrderOption = (value: unknown): value is LearnOrder =>
  LEARN_ORDER_OPTIONS.includes(value as LearnOrder);

export type ThaiInputMode = 'screen' | 'system';
export type TypingContext = 'writing' | 'typing';
export interface TypingHints {
  /** The expected answer shows faintly in the input. */
  ghost: boolean;
  /** The next key lights up on the on-screen keyboard. */
  keyHint: boolean;
}

/** What survives a restart. */
interface SavedPreferences {
  haptic: boolean;
  /** The games judge in high-contrast colours. */
  colorBlindHighContrast: boolean;
  /** The learner's own template for asking Tiko about a word; null means the language's default. */
  tikoAskPrompt: string | null;
  focusShowThai: boolean;
  /** Shows the Thai answer for reference. */
  focusShowThaiHint: boolean;
  focusShowIpa: boolean;
  focusShowTranslation: boolean;
  /** Review sets may ask to type the Thai word. */
  reviewWriting: boolean;
  reviewSize: ReviewSize;
  reviewMode: ReviewMode;
  learnOrder: LearnOrder;
  thaiInputMode: ThaiInputMode;
  /** Until the learner has chosen, readers take the mode as "screen". */
  thaiInputModeChosen: boolean;
  typingHints: Record<TypingContext, TypingHints>;
  /** The question before a word is marked as known has been answered once. */
  hasSeenMarkKnownConfirm: boolean;
}

interface SessionPreferences {
  autoPlay: boolean;
  /** Reads the example sentence after the word. */
  autoPlayExample: boolean;
  speakingShowThai: boolean;
  speakingShowIpa: boolean;
  speakingShowTranslation: boolean;
  /** The on-screen Thai keyboard takes up the bottom of the screen. */
  thaiKeyboardDocked: boolean;
}

interface UiActions {
  isAutoPlayEnabled(): boolean;
  isAutoPlayExampleEnabled(): boolean;
  toggleAutoPlay(): void;
  toggleAutoPlayExample(): void;
  // One of the three always stays shown.
  toggleSpeakingShowThai(): void;
  toggleSpeakingShowIpa(): void;
  toggleSpeakingShowTranslation(): void;
  toggleFocusShowThai(): void;
  toggleFocusShowThaiHint(): void;
  toggleFocusShowIpa(): void;
  toggleFocusShowTranslation(): void;
  toggleReviewWriting(): void;
  setReviewSize(size: ReviewSize): void;
  setReviewMode(mode: ReviewMode): void;
  setLearnOrder(order: LearnOrder): void;
  setThaiInputMode(mode: ThaiInputMode): void;
  setThaiKeyboardDocked(docked: boolean): void;
  setTypingHintsAll(context: TypingContext, on: boolean): void;
  toggleTypingHint(context: TypingContext, hint: keyof TypingHints): void;
  toggleHaptic(): void;
  setAutoPlay(on: boolean): void;
  setHaptic(on: boolean): void;
  setColorBlindHighContrast(on: boolean): void;
  setTikoAskPrompt(prompt: string | null): void;
  setHasSeenMarkKnownConfirm(seen: boolean): void;
}

type Preferences = SavedPreferences & SessionPreferences;
export type UiState = Preferences & UiActions;

const SAVED_DEFAULTS: SavedPreferences = {
  haptic: true,
  colorBlindHighContrast: false,
  tikoAskPrompt: null,
  focusShowThai: true,
  focusShowThaiHint: false,
  focusShowIpa: false,
  focusShowTranslation: true,
  reviewWriting: true,
  reviewSize: DEFAULT_REVIEW_SIZE,
  reviewMode: DEFAULT_REVIEW_MODE,
  learnOrder: DEFAULT_LEARN_ORDER,
  thaiInputMode: 'screen',
  thaiInputModeChosen: false,
  typingHints: { writing: { ghost: true, keyHint: false }, typing: { ghost: true, keyHint: true } },
  hasSeenMarkKnownConfirm: false,
};

const SAVED_NAMES = Object.keys(SAVED_DEFAULTS) as (keyof SavedPreferences)[];

/** Switches whose meaning has stayed the same over all releases. */
const LASTING_SWITCHES = ['haptic'] as const;
const FIRST_RELEASE_SWITCHES = [
  ...LASTING_SWITCHES,
  'focusShowThai',
  'focusShowThaiHint',
  'focusShowIpa',
  'focusShowTranslation',
  'reviewWriting',
] as const;

const SESSION_DEFAULTS: SessionPreferences = {
  autoPlay: true,
  autoPlayExample: true,
  speakingShowThai: true,
  speakingShowIpa: true,
  speakingShowTranslation: true,
  thaiKeyboardDocked: false,
};

type Switch = {
  [Name in keyof Preferences]: Preferences[Name] extends boolean ? Name : never;
}[keyof Preferences];

const SPEAKING_SWITCHES = ['speakingShowThai', 'speakingShowIpa', 'speakingShowTranslation'] as const;

/** The learner's display and study preferences that stay on this phone. */
export const useUiStore = create<UiState>()(
  persist(
    (set, get) => {
      const flip = (name: Switch) => () => set((state) => ({ [name]: !state[name] }));
      const flipSpeaking = (name: (typeof SPEAKING_SWITCHES)[number]) => () =>
        set((state) => {
          const isLastShown = SPEAKING_SWITCHES.every((other) => state[other] === (other === name));
          return isLastShown ? state : { [name]: !state[name] };
        });

      return {
        ...SAVED_DEFAULTS,
        ...SESSION_DEFAULTS,

        isAutoPlayEnabled: () => get().autoPlay,
        isAutoPlayExampleEnabled: () => get().autoPlayExample,
        toggleAutoPlay: flip('autoPlay'),
        toggleAutoPlayExample: flip('autoPlayExample'),
        toggleSpeakingShowThai: flipSpeaking('speakingShowThai'),
        toggleSpeakingShowIpa: flipSpeaking('speakingShowIpa'),
        toggleSpeakingShowTranslation: flipSpeaking('speakingShowTranslation'),
        toggleFocusShowThai: flip('focusShowThai'),
        toggleFocusShowThaiHint: flip('focusShowThaiHint'),
        toggleFocusShowIpa: flip('focusShowIpa'),
        toggleFocusShowTranslation: flip('focusShowTranslation'),
        toggleReviewWriting: flip('reviewWriting'),
        toggleHaptic: flip('haptic'),

        setReviewSize: (reviewSize) => set({ reviewSize }),
        setReviewMode: (reviewMode) => set({ reviewMode }),
        setLearnOrder: (learnOrder) => set({ learnOrder }),
        setThaiInputMode: (thaiInputMode) => set({ thaiInputMode, thaiInputModeChosen: true }),
        setThaiKeyboardDocked: (thaiKeyboardDocked) => set({ thaiKeyboardDocked }),
        setTypingHintsAll: (context, on) =>
          set(({ typingHints }) => ({
            typingHints: { ...typingHints, [context]: { ghost: on, keyHint: on } },
          })),
        toggleTypingHint: (context, hint) =>
          set(({ typingHints }) => ({
            typingHints: {
              ...typingHints,
              [context]: { ...typingHints[context], [hint]: !typingHints[context][hint] },
            },
          })),
        setAutoPlay: (autoPlay) => set({ autoPlay }),
        setHaptic: (haptic) => set({ haptic }),
        setColorBlindHighContrast: (colorBlindHighContrast) => set({ colorBlindHighContrast }),
        setTikoAskPrompt: (tikoAskPrompt) => set({ tikoAskPrompt }),
        setHasSeenMarkKnownConfirm: (hasSeenMarkKnownConfirm) => set({ hasSeenMarkKnownConfirm }),
      };
    },
    {
      name: 'ui-store',
      storage: asyncStorage,
      version: 2,
      partialize: (state): Partial<SavedPreferences> =>
        Object.fromEntries(SAVED_NAMES.map((name) => [name, state[name]])),
      migrate: migratePreferences,
    },
  ),
);
followOtherTabs(useUiStore);

/** What a record of another release still tells. Absent fields keep their defaults. */
function migratePreferences(stored: unknown, version: number): Partial<SavedPreferences> {
  if (typeof stored !== 'object' || !stored || Array.isArray(stored)) return {};
  const record = stored as Partial<SavedPreferences>;
  if (version === 1) {
    const thaiInputModeChosen = record.thaiInputModeChosen === true || record.thaiInputMode === 'system';
    return { ...record, thaiInputModeChosen };
  }
  const kept: Partial<SavedPreferences> = {};
  if (record.tikoAskPrompt === null || typeof record.tikoAskPrompt === 'string') {
    kept.tikoAskPrompt = record.tikoAskPrompt;
  }
  for (const name of version > 2 ? LASTING_SWITCHES : FIRST_RELEASE_SWITCHES) {
    if (typeof record[name] === 'boolean') kept[name] = record[name];
  }
  return kept;
}
