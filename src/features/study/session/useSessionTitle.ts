import { useTranslation } from '@/locales/i18n';

import { QUESTION_TYPE_META } from '../landing/focusPractice';
import type { StudySessionRoute } from './types';

export function useSessionTitle(route: StudySessionRoute): string {
  const { t } = useTranslation(['study']);
  const { questionType, mode } = route;
  const practised = QUESTION_TYPE_META.find(({ type }) => type === questionType);
  if (practised) return t('header.specialPractice', { type: t(practised.labelKey) });
  if (mode === 'learn' && !questionType) return t('learn.title');
  return t(mode === 'review' ? 'review.title' : 'session.dailyReview');
}
