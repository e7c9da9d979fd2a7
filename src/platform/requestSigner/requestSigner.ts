import { readSettings } from '../settings/settings';
import { bodyDigest } from './bodyDigest';
import { hmacSha256Hex } from './hmac';
import type { SignatureModule } from './types';

export type { SignatureModule } from './types';

export const SIGNATURE_SECRET_MISSING = 'SIGNATURE_SECRET_MISSING';

export const VelmarionSignature: SignatureModule = {
  sha256Hex: bodyDigest,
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
