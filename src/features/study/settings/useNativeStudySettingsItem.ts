import { useEffect, useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';

/** The same button for headers that the system draws. It stays the same item until its label changes. */
export function useNativeStudySettingsItem(onOpen: () => void) {
  const { t } = useTranslation('study');
  const latestOnOpen = useRef(onOpen);
  useEffect(() => {
    latestOnOpen.current = onOpen;
  });
  const [onPress] = useState(() => () => latestOnOpen.current());
  return {
    type: 'button',
    label: t('settings.title'),
    icon: { type: 'sfSymbol', name: 'gearshape' },
    variant: 'plain',
    onPress,
  } as const;
}
