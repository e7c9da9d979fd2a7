import { useTranslation } from '@/locales/i18n';

import { sessionTitleKey } from './sessionKind';
import type { StudySessionRoute } from './types';

export function useSessionTitle(route: StudySessionRoute): string {
  const { t } = useTranslation('study');
  const key = sessionTitleKey(route);
  return 'title' in key ? t(key.title) : t('header.specialPractice', { type: t(key.focusType) });
}
