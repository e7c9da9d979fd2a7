import type { SessionTone } from '@/features/lessonKit/runtime/runtimeContext';

import type { StudySessionKind, StudySessionRoute } from './types';

export function resolveStudySessionKind({ mode, questionType }: StudySessionRoute): StudySessionKind {
  if (questionType) return 'focus';
  if (mode === undefined) return 'daily';
  if (mode === 'learn' || mode === 'review') return mode;
  throw new Error(`未知的背单词会话 mode: ${mode}`);
}

export function studySessionTone(kind: StudySessionKind): SessionTone {
  if (kind === 'focus') return 'neutral';
  return kind === 'learn' ? 'learn' : 'review';
}

/** For analytics: a daily session has none. */
export const analyticsMode = ({ mode }: StudySessionRoute) =>
  mode === 'learn' || mode === 'review' ? mode : undefined;
