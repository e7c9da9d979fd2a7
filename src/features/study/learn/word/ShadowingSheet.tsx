import { useState } from 'react';

import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { RecordingOverlay } from '@/features/exercises/speaking/RecordingOverlay';
import {
  CourseV3RecordingOverlayProvider,
  type RecordingOverlayState,
} from '@/features/lessonKit/runtime/runtimeContext';
import { useTranslation } from '@/locales/i18n';
import { SheetShell } from '@/ui/sheet/SheetShell';

import { LearnShadowCard } from '../shadowing/LearnShadowCard';
import type { LearnWordController } from '../types';

/** Opens by itself when the learner has recorded the word. */
export function ShadowingSheet({ controller }: { controller: LearnWordController }) {
  const { t } = useTranslation('study');
  const locale = useContentLocale();
  const [overlay, setOverlay] = useState<RecordingOverlayState | null>(null);
  const { sheet, setSheet, shadowing } = controller;
  return (
    <SheetShell
      visible={sheet === 'shadowing'}
      onRequestClose={() => setSheet(null)}
      title={t('learn.shadowing')}
      testID="study-shadowing-sheet"
    >
      <CourseV3RecordingOverlayProvider setOverlay={setOverlay}>
        <LearnShadowCard shadowing={shadowing} locale={locale} />
      </CourseV3RecordingOverlayProvider>
      {overlay && <RecordingOverlay {...overlay} />}
    </SheetShell>
  );
}
