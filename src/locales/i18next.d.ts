/** Keys are typed from the English tables, so that a wrong one fails the type check. */
import 'i18next';
import type { START_TABLES } from './startTables';

declare module 'i18next' {
  interface CustomTypeOptions {
    defaultNS: 'common';
    returnNull: false;
    resources: typeof START_TABLES.en;
  }
}
