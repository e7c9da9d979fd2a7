import { secureRandomBytes } from './randomBytes';

/** A random UUID (version 4). Browsers make their own only on pages that came by HTTPS. */
export function randomUuid(): string {
  const bytes = secureRandomBytes(16) ?? Uint8Array.from({ length: 16 }, () => Math.random() * 256);
  bytes[6] = (bytes[6] & 0x0f) | 0x40;
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
