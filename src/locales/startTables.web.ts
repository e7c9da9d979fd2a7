/** What the first screens read. A browser downloads the other tables with the screens that need them. */
import enCommon from './en/common';
import enErrors from './en/errors';
import enNav from './en/nav';
import type { TextTables } from './namespaces';
import zhCommon from './zh/common';
import zhErrors from './zh/errors';
import zhNav from './zh/nav';

export const START_TABLES: { en: Partial<TextTables>; zh: Partial<TextTables> } = {
  en: {
    common: enCommon,
    errors: enErrors,
    nav: enNav,
  },
  zh: {
    common: zhCommon,
    errors: zhErrors,
    nav: zhNav,
  },
};
