/** What cards and questions get from whatever shows them. Outside a provider each does nothing, but for the tone. */
import { createContext, type ReactNode, use, useLayoutEffect } from 'react';
import type { View } from 'react-native';

import type { TonalKey } from '@/ui/theme/tonal';

export interface SpeechEvaluationRequest {
  /** Base64 */
  audioData: string;
  format: string;
  /** The Thai text to say. */
  referenceText: string;
}

export interface SpeechEvaluationResult {
  score: number;
  /** What the score measures. */
  scoreBasis: string | null;
  /** What the server heard. */
  recognizedText: string;
  /** A tip. */
  feedback?: string;
}

export interface AnswerExplanationRequest {
  questionId: string;
  userAnswer: string;
  expectedAnswer: string;
}

interface PlaybackOptions {
  speed?: number;
}

/** Each host gives what it has. */
export interface CourseV3RuntimeActions {
  /** For analytics; absent outside course units. */
  analyticsUnitId?: string;
  /** Plays a course clip. Resolves when it ends or is overtaken. */
  playAudio?: (path: string, options?: PlaybackOptions) => Promise<void>;
  /** Speaks a Thai text. */
  playTts?: (text: string, options?: PlaybackOptions) => Promise<void>;
  stopTts?: () => void | Promise<void>;
  evaluateSpeech?: (request: SpeechEvaluationRequest) => Promise<SpeechEvaluationResult>;
  explainAnswer?: (request: AnswerExplanationRequest) => Promise<string>;
  transcribeThai?: (text: string) => Promise<string>;
}

interface ProviderProps {
  children?: ReactNode;
}

const RuntimeContext = createContext<CourseV3RuntimeActions>({});

export function CourseV3RuntimeProvider({
  actions,
  children,
}: ProviderProps & { actions: CourseV3RuntimeActions }) {
  return <RuntimeContext value={actions}>{children}</RuntimeContext>;
}

export const useCourseV3Runtime = () => use(RuntimeContext);

// The scroll view around the step

const ScrollEndContext = createContext(false);

export function CourseV3ScrollEndProvider({ reachedEnd, children }: ProviderProps & { reachedEnd: boolean }) {
  return <ScrollEndContext value={reachedEnd}>{children}</ScrollEndContext>;
}

export const useCourseV3ReachedScrollEnd = () => use(ScrollEndContext);

/** Nothing counts as the step's end until the returned function is called. */
type HoldScrollEnd = () => () => void;

const HoldScrollEndContext = createContext<HoldScrollEnd>(() => () => {});

export function HoldScrollEndProvider({ hold, children }: ProviderProps & { hold: HoldScrollEnd }) {
  return <HoldScrollEndContext value={hold}>{children}</HoldScrollEndContext>;
}

/** For whatever stands in until the step's card has arrived. */
export function useHoldScrollEnd(): void {
  const hold = use(HoldScrollEndContext);
  useLayoutEffect(() => hold(), [hold]);
}

/** Returns what calls the scrolling off. */
export type RevealBottom = (view: View | null, secondary?: View | null) => () => void;

interface ScrollControl {
  requestScrollToEnd: () => void;
  requestScrollToRevealBottom: RevealBottom;
  requestScrollToTop: () => void;
}

const ScrollControlContext = createContext<ScrollControl>({
  requestScrollToEnd: () => {},
  requestScrollToRevealBottom: () => () => {},
  requestScrollToTop: () => {},
});

export function CourseV3ScrollControlProvider({ children, ...control }: ProviderProps & ScrollControl) {
  return <ScrollControlContext value={control}>{children}</ScrollControlContext>;
}

export const useCourseV3ScrollControl = () => use(ScrollControlContext).requestScrollToEnd;
export const useCourseV3ScrollToRevealBottom = () => use(ScrollControlContext).requestScrollToRevealBottom;
export const useCourseV3ScrollToTop = () => use(ScrollControlContext).requestScrollToTop;

type SetScrollLocked = (locked: boolean) => void;

const ScrollLockContext = createContext<SetScrollLocked>(() => {});

export function CourseV3ScrollLockProvider({
  setScrollLocked,
  children,
}: ProviderProps & { setScrollLocked: SetScrollLocked }) {
  return <ScrollLockContext value={setScrollLocked}>{children}</ScrollLockContext>;
}

export const useCourseV3ScrollLock = () => use(ScrollLockContext);

// Over the whole lesson

/** Shown while the learner holds the record button. */
export interface RecordingOverlayState {
  /** Letting go now would drop the recording. */
  cancelIntent: boolean;
  hint: string;
}

type SetRecordingOverlay = (overlay: RecordingOverlayState | null) => void;

const RecordingOverlayContext = createContext<SetRecordingOverlay>(() => {});

export function CourseV3RecordingOverlayProvider({
  setOverlay,
  children,
}: ProviderProps & { setOverlay: SetRecordingOverlay }) {
  return <RecordingOverlayContext value={setOverlay}>{children}</RecordingOverlayContext>;
}

export const useCourseV3RecordingOverlay = () => use(RecordingOverlayContext);

/** The colour of the session's heroes. */
export type SessionTone = TonalKey | 'neutral';

const SessionToneContext = createContext<SessionTone | null>(null);

export function SessionToneProvider({ tone, children }: ProviderProps & { tone: SessionTone }) {
  return <SessionToneContext value={tone}>{children}</SessionToneContext>;
}

export function useSessionTone(): SessionTone {
  const tone = use(SessionToneContext);
  if (!tone) throw new Error('useSessionTone() 必须在 <SessionToneProvider> 内调用');
  return tone;
}
