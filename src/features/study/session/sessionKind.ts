import type { SessionTone } from '@/features/lesson/runtime/runtimeContext';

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

const FOCUS_LABELS = new Map([
  ['thai-to-chinese', 'questionTypes.thaiToChinese'],
  ['audio-to-chinese', 'questionTypes.audioToChinese'],
  ['syllable-assembly', 'questionTypes.syllableAssembly'],
  ['chinese-to-thai', 'questionTypes.chineseToThai'],
  ['chinese-to-write', 'questionTypes.chineseToWrite'],
  ['oral-practice', 'questionTypes.oralPractice'],
] as const);

type FocusLabelKey = typeof FOCUS_LABELS extends Map<string, infer Key> ? Key : never;
type TitleKey = 'learn.title' | 'review.title' | 'session.dailyReview';

/** The texts' keys: of the practised type, or of the session. */
export function sessionTitleKey(
  route: StudySessionRoute,
): { focusType: FocusLabelKey } | { title: TitleKey } {
  const kind = resolveStudySessionKind(route);
  const focusType = (FOCUS_LABELS as ReadonlyMap<string, FocusLabelKey>).get(route.questionType ?? '');
  if (kind === 'focus' && focusType) return { focusType };
  if (kind === 'learn') return { title: 'learn.title' };
  return { title: route.mode === 'review' ? 'review.title' : 'session.dailyReview' };
}
