import { useTranslation } from '@/locales/i18n';

import { FeatureLinks } from './FeatureLinks';
import { TabPage } from './TabPage';

export function ExploreTab() {
  const { t } = useTranslation('nav');
  return (
    <TabPage routeName="explore" title={t('explore')}>
      <FeatureLinks tab="explore" />
    </TabPage>
  );
}
