export interface SignatureModule {
  sha256Hex(text: string): Promise<string>;
  /** Fails with the code "SIGNATURE_SECRET_MISSING" when there is no key. */
  sign(payload: string): Promise<string>;
}
