/** What only readers of Traditional Chinese download, through loader.ts. */
import { createHansConverter, createHantConverter } from './converters';

export { HANT_RESOURCES } from './tables';
export { createHansConverter, createHantConverter };

export const toHant = createHantConverter();
export const toHans = createHansConverter();
