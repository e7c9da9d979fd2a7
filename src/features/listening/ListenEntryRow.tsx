import { Suspense, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { ENTRY_ROW_HEIGHT, EntryRow } from '@/ui/rows/EntryRow';

import { ListenStartSheet } from './start/ListenStartSheet';

/** The way from the home tab to a listening session. */
export function ListenEntryRow() {
  return (
    // Its texts may come in a download of their own.
    <Suspense fallback={<View style={{ height: ENTRY_ROW_HEIGHT }} />}>
      <Row />
    </Suspense>
  );
}

function Row() {
  const { t } = useTranslation('listen');
  const [isOpen, setIsOpen] = useState(false);
  const title = t('title');
  const subtitle = t('entry.subtitle');
  return (
    <>
      <EntryRow
        testID="listen-entry-row"
        icon="headphones"
        title={title}
        subtitle={subtitle}
        badge={t('entry.badge')}
        accessibilityLabel={t('entry.rowLabel', { title, subtitle })}
        onPress={() => setIsOpen(true)}
      />
      <ListenStartSheet visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
