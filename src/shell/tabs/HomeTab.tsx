import { useTranslation } from '@/locales/i18n';

import { FeatureLinks } from './FeatureLinks';
import { TabPage } from './TabPage';

export function HomeTab() {
  const { t } = useTranslation('nav');
  return (
    <TabPage routeName="index" title={t('pageTitles.dashboard')} belowHeader>
      <FeatureLinks tab="home" />
    </TabPage>
  );
}
