import { failureText, hasErrorCode } from '@/platform/failures';
import { secureRandomBytes } from '@/platform/randomBytes/randomBytes';
import {
  findSignatureModule,
  SIGNATURE_SECRET_MISSING,
  type SignatureModule,
} from '@/platform/requestSigner/requestSigner';
import { getApiBase } from '@/platform/serverAddress';

import {
  buildCanonicalSignaturePayload,
  EMPTY_BODY_SHA256_HEX,
  isExcludedSignatureRoute,
  REQUEST_SIGNATURE_HEADERS,
  REQUEST_SIGNATURE_VERSION,
  SIGNATURE_KEY_ID,
  SIGNATURE_PLATFORM,
} from './signaturePayload';
import { trackCustomEvent } from './telemetry/events';

export * from './signaturePayload';

export type SignerState =
  | 'external-origin'
  | 'excluded'
  | 'signer-unavailable'
  | 'secret-missing'
  | 'sign-failed'
  | 'signed';

export interface SignatureResult {
  /** Empty unless the request was signed. */
  headers: Record<string, string>;
  signerState: SignerState;
}

export interface SignatureRequest {
  /** A server path with its query, or an absolute address. */
  endpoint: string;
  method: string;
  /** The exact text that will be sent; empty for none. */
  bodyString: string;
  appVersion: string;
  buildNumber: string;
}

export const RETRYABLE_SIGNATURE_FAILURE_CODES = [
  'TIMESTAMP_EXPIRED',
  'INVALID_SIGNATURE',
  'MISSING_SIGNATURE_HEADERS',
];

const SIGNER_WAIT_MS = 2_000;
const SIGNER_POLL_MS = 50;
const PLACEHOLDER_ORIGIN = 'http://app.invalid';

let clockOffset = 0;
let signer: SignatureModule | null = null;
let signerSearch: Promise<SignatureModule | null> | null = null;

/** Never fails: a request that can't be signed is sent unsigned, and its state says why. */
export async function createMobileRequestSignatureResult(
  request: SignatureRequest,
): Promise<SignatureResult> {
  if (!isSameOriginApiEndpoint(request.endpoint)) return unsigned('external-origin');
  const { pathname, search } = new URL(request.endpoint, PLACEHOLDER_ORIGIN);
  if (isExcludedSignatureRoute(pathname)) return unsigned('excluded');

  const signatureModule = await waitForSigner();
  if (!signatureModule) {
    reportSigning('signature_signer_unavailable', { pathname, platform: SIGNATURE_PLATFORM });
    return unsigned('signer-unavailable');
  }
  try {
    return { signerState: 'signed', headers: await sign(signatureModule, request, pathname, search) };
  } catch (error) {
    const secretMissing = hasErrorCode(error, SIGNATURE_SECRET_MISSING);
    reportSigning(secretMissing ? 'signature_secret_missing' : 'signature_sign_failed', {
      pathname,
      platform: SIGNATURE_PLATFORM,
      error: failureText(error),
    });
    return unsigned(secretMissing ? 'secret-missing' : 'sign-failed');
  }
}

export async function createMobileRequestSignatureHeaders(
  request: SignatureRequest,
): Promise<Record<string, string>> {
  return (await createMobileRequestSignatureResult(request)).headers;
}

async function sign(
  signatureModule: SignatureModule,
  { method, bodyString, appVersion, buildNumber }: SignatureRequest,
  path: string,
  query: string,
): Promise<Record<string, string>> {
  const timestamp = String(Date.now() + clockOffset);
  const nonce = generateSignatureNonce();
  const bodyHash = bodyString ? await signatureModule.sha256Hex(bodyString) : EMPTY_BODY_SHA256_HEX;
  const signature = await signatureModule.sign(
    buildCanonicalSignaturePayload({
      method,
      path,
      query,
      timestamp,
      nonce,
      bodyHash,
      appVersion,
      buildNumber,
    }),
  );
  return {
    [REQUEST_SIGNATURE_HEADERS.signature]: signature,
    [REQUEST_SIGNATURE_HEADERS.signatureVersion]: REQUEST_SIGNATURE_VERSION,
    [REQUEST_SIGNATURE_HEADERS.timestamp]: timestamp,
    [REQUEST_SIGNATURE_HEADERS.nonce]: nonce,
    [REQUEST_SIGNATURE_HEADERS.platform]: SIGNATURE_PLATFORM,
    [REQUEST_SIGNATURE_HEADERS.appVersion]: appVersion,
    [REQUEST_SIGNATURE_HEADERS.appBuild]: buildNumber,
    [REQUEST_SIGNATURE_HEADERS.keyId]: SIGNATURE_KEY_ID,
  };
}

function unsigned(signerState: SignerState): SignatureResult {
  return { headers: {}, signerState };
}

/** A report about signing must never hold up or fail the request that it is about. */
export function reportSigning(event: string, properties: Record<string, unknown>): void {
  try {
    trackCustomEvent(event, properties);
  } catch {
    // nothing left to tell it to
  }
}

/** Requests that find no signer share one search; a fruitless one is begun anew by the next request. */
async function waitForSigner(): Promise<SignatureModule | null> {
  if (signer) return signer;
  signerSearch ??= searchSigner().finally(() => {
    signerSearch = null;
  });
  signer = await signerSearch;
  return signer;
}

async function searchSigner(): Promise<SignatureModule | null> {
  const deadline = Date.now() + SIGNER_WAIT_MS;
  for (;;) {
    const found = findSignatureModule();
    if (found || Date.now() >= deadline) return found;
    await new Promise((resolve) => setTimeout(resolve, SIGNER_POLL_MS));
  }
}

export function isSameOriginApiEndpoint(endpoint: string): boolean {
  try {
    const apiBase = getApiBase();
    const { origin, pathname } = new URL(endpoint, apiBase);
    return origin === new URL(apiBase).origin && (pathname === '/api' || pathname.startsWith('/api/'));
  } catch {
    return false;
  }
}

/** Whether a refused request may be signed again and sent once more. A used nonce may mean that the first send took effect. */
export function isRetryableSignatureFailure(code: string, method: string): boolean {
  if (code === 'NONCE_REUSED') return ['GET', 'HEAD'].includes(method.toUpperCase());
  return RETRYABLE_SIGNATURE_FAILURE_CODES.includes(code);
}

/** Takes the server's clock for all later signatures. */
export function updateClockOffset(serverTime: unknown): void {
  if (Number.isFinite(serverTime)) clockOffset = (serverTime as number) - Date.now();
}

export function generateSignatureNonce(): string {
  const bytes = secureRandomBytes(16);
  if (bytes) return createRequestSignatureNonce(bytes);
  if (!__DEV__) throw new Error('Secure random bytes are unavailable');
  return Math.random().toString(36).slice(2, 18);
}

export function createRequestSignatureNonce(bytes: Uint8Array): string {
  return Array.from(bytes, (byte) => byte.toString(36).padStart(2, '0'))
    .join('')
    .slice(0, 24);
}
