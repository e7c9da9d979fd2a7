// What a request's signature covers. Plain functions without React Native, because the server checks signatures
// with them too.

/** The web build speaks as the Android app does. */
export const SIGNATURE_PLATFORM = 'android';
export const REQUEST_SIGNATURE_VERSION = 'v1';
export const SIGNATURE_KEY_ID = `${SIGNATURE_PLATFORM}:v1`;
export const SIGNATURE_BUILD_FALLBACK = 'unknown';
export const EMPTY_BODY_SHA256_HEX = 'e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855';

/** How far a request's timestamp may be from the server's clock. */
export const SIGNATURE_TIMESTAMP_WINDOW_MS = 300_000;
/** How long the server remembers a nonce. */
export const SIGNATURE_NONCE_TTL_SEC = 600;

export const REQUEST_SIGNATURE_HEADERS = {
  signature: 'X-App-Signature',
  signatureVersion: 'X-App-Signature-Version',
  timestamp: 'X-App-Timestamp',
  nonce: 'X-App-Nonce',
  platform: 'X-App-Platform',
  legacyPlatform: 'X-Platform',
  appVersion: 'X-App-Version',
  appBuild: 'X-App-Build',
  legacyAppBuild: 'X-Build-Number',
  keyId: 'X-App-Key-Id',
  requestSource: 'X-App-Request-Source',
  signerState: 'X-App-Signer-State',
  appShell: 'X-App-Shell',
  appShellPlatform: 'X-App-Shell-Platform',
  appShellVersion: 'X-App-Shell-Version',
  appShellBuild: 'X-App-Shell-Build',
} as const;

export const EXCLUDED_SIGNATURE_ROUTES = [
  '/api/auth/[...all]',
  '/api/signature/bootstrap',
  '/api/health',
  '/api/app/version',
  '/api/app/config',
  '/api/updates/manifest',
  '/api/captcha/aliyun/h5',
  '/api/tts/invalidations',
  '/api/test/last-otp',
  '/api/test/sign-in-as-phone-only',
  '/api/feedback/upload',
  '/api/feedback/export',
  '/api/feedback/triage',
  '/api/conversation/upload',
  '/api/conversation/file',
];

/** Whether requests to this path go unsigned. One-tap sign-in is signed although it lies under /api/auth. */
export function isExcludedSignatureRoute(path: string): boolean {
  if (EXCLUDED_SIGNATURE_ROUTES.includes(path)) return true;
  if (isAtOrUnder(path, '/api/auth/phone-one-tap')) return false;
  return isAtOrUnder(path, '/api/admin') || isAtOrUnder(path, '/api/auth');
}

function isAtOrUnder(path: string, parent: string): boolean {
  return path === parent || path.startsWith(`${parent}/`);
}

export type SignatureQuery = string | URLSearchParams | [name: string, value: string][];

/** The query's pairs in one fixed order and encoding, so that both sides sign the same text. */
export function canonicalizeSignatureQuery(query?: SignatureQuery | null): string {
  const pairs = [...new URLSearchParams(query ?? '')];
  pairs.sort(([nameA, valueA], [nameB, valueB]) => byCodeUnits(nameA, nameB) || byCodeUnits(valueA, valueB));
  return new URLSearchParams(pairs).toString();
}

function byCodeUnits(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

export function normalizeSignatureBuild(build: string | number | null | undefined): string {
  return String(build ?? '') || SIGNATURE_BUILD_FALLBACK;
}

export interface SignaturePayloadFields {
  method: string;
  path: string;
  query?: SignatureQuery | null;
  timestamp: string;
  nonce: string;
  bodyHash: string;
  appVersion: string;
  buildNumber: string | number | null | undefined;
}

/** The text that is signed. */
export function buildCanonicalSignaturePayload(fields: SignaturePayloadFields): string {
  return [
    REQUEST_SIGNATURE_VERSION,
    fields.method.toUpperCase(),
    fields.path,
    canonicalizeSignatureQuery(fields.query),
    fields.timestamp,
    fields.nonce,
    fields.bodyHash.toLowerCase(),
    SIGNATURE_PLATFORM,
    fields.appVersion || SIGNATURE_BUILD_FALLBACK,
    normalizeSignatureBuild(fields.buildNumber),
    SIGNATURE_KEY_ID,
  ].join('\n');
}
