import { sha256Hex } from './hmac';

/** Browsers have no Web Crypto on pages served over plain HTTP. */
export async function bodyDigest(text: string): Promise<string> {
  return sha256Hex(text);
}
