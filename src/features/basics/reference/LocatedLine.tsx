import { use } from 'react';

import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { PageInsetContext } from '../widgets/ReferenceScroll';
import type { LocatedResult } from './basicsRoute';

/** Says where the page has gone for a search. */
export function LocatedLine({ located }: { located: LocatedResult }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const inset = use(PageInsetContext);
  const text = () => {
    switch (located.kind) {
      case 'letter':
        return t('search.locatedLetter', { letter: located.letter });
      case 'sound':
        return t('search.locatedSound', { sound: located.sound });
      case 'vowel':
        return t('search.locatedVowel', { ipa: located.ipa });
      case 'tone':
        return t('search.locatedTone', { tone: t(`tones.${located.tone}`) });
    }
  };
  return (
    <Text
      testID="basics-located"
      aria-live="polite"
      style={{ paddingHorizontal: inset, paddingBottom: 12, fontSize: 13, color: surface.mutedText }}
    >
      {text()}
    </Text>
  );
}
