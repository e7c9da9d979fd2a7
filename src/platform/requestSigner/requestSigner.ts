import { readSettings } from '../settings/settings';
import { hmacSha256Hex, sha256Hex } from './hmac';
import type { SignatureModule } from './types';

export type { SignatureModule } from './types';

export const SIGNATURE_SECRET_MISSING = 'SIGNATURE_SECRET_MISSING';

/** Plain TypeScript on every platform: browsers have no Web Crypto on pages served over plain HTTP. */
export const VelmarionSignature: SignatureModule = {
  async sha256Hex(text) {
    return sha256Hex(text);
  },
  async sign(payload) {
    const key = readSettings().signingKey;
    if (!key) throw Object.assign(new Error('No signing key is set'), { code: SIGNATURE_SECRET_MISSING });
    return hmacSha256Hex(key, payload);
  },
};

/** The platform's signer, or null while it has none ready. */
export function findSignatureModule(): SignatureModule | null {
  return VelmarionSignature;
}
