import { useDisplayLocale } from '@/locales/localeStore';

import { toLocaleV3 } from './contentLocale';
import type { CourseV3Level, LocaleV3 } from './types';

/** The language in which course texts are shown. */
export function useContentLocale(): LocaleV3 {
  return toLocaleV3(useDisplayLocale());
}

const isChinese = (locale: LocaleV3) => locale === 'zh' || locale === 'zh-Hant';

// The server's Chinese is in the displayed script already.

export const levelNameIn = ({ name, nameEn }: CourseV3Level, locale: LocaleV3) =>
  isChinese(locale) ? name : nameEn;

export const levelDescriptionIn = ({ description, descriptionEn }: CourseV3Level, locale: LocaleV3) =>
  isChinese(locale) ? description : descriptionEn;
