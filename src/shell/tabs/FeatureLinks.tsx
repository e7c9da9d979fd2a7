import { useRouter } from 'expo-router';
import { Suspense } from 'react';

import { useTranslation } from '@/locales/i18n';
import type { TextNamespace } from '@/locales/namespaces';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import { type FeatureLink, featureLinkSlot } from '../slots';

/** Rows that lead to what stands so far. */
export function FeatureLinks({ tab }: { tab: FeatureLink['tabs'][number] }) {
  const links = featureLinkSlot.useEntries().filter((link) => link.tabs.includes(tab));
  if (links.length === 0) return null;
  return (
    <SheetSection testID={`feature-links-${tab}`}>
      {links.map((link) => (
        // Its text may come in a download of its own.
        <Suspense key={link.name} fallback={<SettingsRow icon={link.icon} title="" trailing="chevron" />}>
          <FeatureRow link={link} testID={`${tab}-${link.name}`} />
        </Suspense>
      ))}
    </SheetSection>
  );
}

function FeatureRow({ link, testID }: { link: FeatureLink; testID: string }) {
  const router = useRouter();
  const [namespace, key] = link.titleKey.split(':');
  const { t } = useTranslation(namespace as TextNamespace);
  // The feature names its text, so its key can't be checked here.
  const translate = t as unknown as (key: string) => string;
  return (
    <SettingsRow
      testID={testID}
      icon={link.icon}
      title={translate(key)}
      trailing="chevron"
      onPress={() => router.push(link.href)}
    />
  );
}
