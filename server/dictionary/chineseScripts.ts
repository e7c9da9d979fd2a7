// The server knows Chinese in Simplified script. Readers of Traditional see it converted, and type what they see.
import { createHansConverter, createHantConverter } from '../../src/locales/hant/converters';

/** As the app shows the server's texts to them. */
export const toHant = createHantConverter();

/** What they typed, as the server knows it. */
export const toHans = createHansConverter();

const CHINESE = /\p{Script=Han}/u;

/** Whether the text holds what was typed, in either script. */
export function includesTyped(text: string, typed: string): boolean {
  const [whole, part] = [text.toLowerCase(), typed.toLowerCase()];
  return whole.includes(part) || (CHINESE.test(part) && toHans(whole).includes(toHans(part)));
}
