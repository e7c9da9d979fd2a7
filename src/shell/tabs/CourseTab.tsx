import { useTranslation } from '@/locales/i18n';
import { ErrorState } from '@/ui/states/PageFlowState';

import { TabPage } from './TabPage';

export function CourseTab() {
  const { t } = useTranslation(['nav', 'course']);
  return (
    <TabPage routeName="course" title={t('nav:course')}>
      <ErrorState
        testID="course-v3-disabled"
        placement="sheet"
        title={t('course:v3.unavailable.title')}
        description={t('course:v3.unavailable.description')}
      />
    </TabPage>
  );
}
