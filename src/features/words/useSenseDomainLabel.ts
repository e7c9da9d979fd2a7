import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';

import { resolveDomainLabel } from './senseLabels';

/** Gives what turns a sense's `domain` into the label to show. */
export function useSenseDomainLabel(): (domain?: string | null) => string | undefined {
  const { t } = useTranslation('dictionary');
  const language = useLocaleStore((state) => state.locale);
  const texts: Record<string, string> = t('wordPage.domains', { returnObjects: true });
  const knownKeys = new Set(Object.keys(texts));

  return (domain) => {
    const label = resolveDomainLabel(domain, knownKeys);
    switch (label?.kind) {
      case 'fixed':
        return label.label[language];
      case 'key':
        return texts[label.key];
      default:
        return label?.code;
    }
  };
}
