import type { Href } from 'expo-router';
import type { ComponentType } from 'react';

import type { TextNamespace } from '@/locales/namespaces';
import { createSlot } from '@/platform/slot';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

/** Drawn above every screen, each in an error boundary under its name. */
export const globalOverlaySlot = createSlot<{ name: string; Component: ComponentType }>();

/** Run shortly after the tabs have appeared: each fetches the code of a screen that may come next. */
export const preloadSlot = createSlot<() => void>();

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

/** The features that exist, as the tab screens list them until they have screens of their own. */
export interface FeatureLink {
  name: string;
  /** A text's key. */
  titleKey: `${TextNamespace}:${string}`;
  href: Href;
  icon: VelmarionIconName;
  tabs: ('home' | 'explore')[];
}
export const featureLinkSlot = createSlot<FeatureLink>();

/** Extra rows of the profile tab, such as a feature's own switch. */
export const profileRowSlot = createSlot<{ name: string; Component: ComponentType }>();

/** Sections of the home tab, such as the latest photos. */
export const homeSectionSlot = createSlot<{ name: string; Component: ComponentType }>();
