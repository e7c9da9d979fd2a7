import type { ComponentType } from 'react';

import { createSlot } from '@/platform/slot';

/** Drawn above every screen, each in an error boundary under its name. */
export const globalOverlaySlot = createSlot<{ name: string; Component: ComponentType }>();

/**
 * Run shortly after the tabs have appeared: each fetches the code of a screen that may come next. The next one waits for
 * its promise.
 */
export const preloadSlot = createSlot<() => Promise<unknown>>();

/** Which settings the sheet behind the study settings button offers. */
export interface StudySettingsFlags {
  showExampleAutoPlay?: boolean;
  focusDisplayToggles?: readonly ('thai' | 'thaiHint' | 'ipa' | 'translation')[];
  showStudyIpa?: boolean;
  showReviewWriting?: boolean;
  showReviewSession?: boolean;
  showLearnOrder?: boolean;
  typingHintsContext?: 'writing' | 'typing';
}

/** The study settings button that subpage headers can show. */
export const studySettingsButtonSlot = createSlot<ComponentType<StudySettingsFlags>>();
