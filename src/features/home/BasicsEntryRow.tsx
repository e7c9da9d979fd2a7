import { useRouter } from 'expo-router';
import { Suspense } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { ENTRY_ROW_HEIGHT, EntryRow } from '@/ui/rows/EntryRow';

interface BasicsEntryRowProps {
  /** The screen that shows the row. */
  source: 'home' | 'explore';
}

/** The way to the letters and tones. */
export function BasicsEntryRow({ source }: BasicsEntryRowProps) {
  return (
    // Its texts may come in a download of their own.
    <Suspense fallback={<View style={{ height: ENTRY_ROW_HEIGHT }} />}>
      <Row source={source} />
    </Suspense>
  );
}

function Row({ source }: BasicsEntryRowProps) {
  const { t } = useTranslation('basics');
  const router = useRouter();
  const title = t('entry.title');
  const subtitle = t('entry.subtitle');
  return (
    <EntryRow
      testID={`${source}-basics-entry`}
      icon="abc"
      title={title}
      subtitle={subtitle}
      badge={t('entry.badge')}
      accessibilityLabel={t('entry.rowLabel', { title, subtitle })}
      onPress={() => router.push(`/training/basics?from=${source}`)}
    />
  );
}
