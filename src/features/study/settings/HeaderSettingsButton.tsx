import { lazy, Suspense } from 'react';
import { View } from 'react-native';

import { downloadPart } from '@/platform/downloadPart';
import type { StudySettingsFlags } from '@/shell/slots';

const StudySettingsButton = lazy(async () => ({
  default: (await downloadPart(() => import('./StudySettingsButton'))).StudySettingsButton,
}));

/** Headers stand from the start; the settings come with the first screen that offers them. */
export function HeaderSettingsButton(flags: StudySettingsFlags) {
  return (
    <Suspense fallback={<View style={{ width: 44, height: 44 }} />}>
      <StudySettingsButton {...flags} />
    </Suspense>
  );
}
