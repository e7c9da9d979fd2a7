// The fixed texts of course pages, lessons and study sessions. They go by the language of the course's content, which
// isn't always the interface's, so they stand apart from the catalogue.
import type { LocaleV3 } from '../types';
import { type CourseTexts, EN } from './en';
import { ZH } from './zh';
import { ZH_HANT } from './zhHant';

export { type CourseTexts } from './en';
export { ZH_HANT } from './zhHant';

export function chromeV3(locale: LocaleV3): CourseTexts {
  if (locale === 'zh') return ZH;
  return locale === 'zh-Hant' ? ZH_HANT : EN;
}
