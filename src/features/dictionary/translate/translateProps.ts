import type { useTranslate } from './useTranslate';

/** What the parts of the translate tab draw, and the actions that they offer. */
export type Translate = ReturnType<typeof useTranslate>;
