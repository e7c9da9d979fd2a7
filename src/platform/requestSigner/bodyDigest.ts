import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

import { sha256Hex } from './hmac';

/** Photos are sent in such bodies: plain script would hold up a phone for a second or more. */
const LARGE = 100_000;

export async function bodyDigest(text: string): Promise<string> {
  return text.length < LARGE ? sha256Hex(text) : digestStringAsync(CryptoDigestAlgorithm.SHA256, text);
}
