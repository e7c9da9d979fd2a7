import { findSignatureModule } from '@/platform/requestSigner/requestSigner';

import {
  canonicalizeSignatureQuery,
  createMobileRequestSignatureResult,
  isExcludedSignatureRoute,
  isRetryableSignatureFailure,
  isSameOriginApiEndpoint,
  type SignatureRequest,
} from './requestSigning';
import { trackCustomEvent } from './telemetry/events';

jest.mock('@/platform/settings/settings', () => ({
  readSettings: () => ({ apiUrl: 'https://api.example' }),
}));
jest.mock('@/platform/requestSigner/requestSigner', () => ({
  SIGNATURE_SECRET_MISSING: 'SIGNATURE_SECRET_MISSING',
  findSignatureModule: jest.fn(),
}));
jest.mock('./telemetry/events', () => ({ trackCustomEvent: jest.fn() }));

const REQUEST: SignatureRequest = {
  endpoint: '/api/words?a=1',
  method: 'get',
  bodyString: '',
  appVersion: '',
  buildNumber: '45',
};

test.each([
  [undefined, ''],
  ['?b=2&a=1&a=0', 'a=0&a=1&b=2'],
  ['q=x%20y', 'q=x+y'],
  ['q=x+y', 'q=x+y'],
  ['a=1&B=2', 'B=2&a=1'],
  ['q=%E0%B8%99', 'q=%E0%B8%99'],
])('the query %p is signed as %p', (query, signed) => {
  expect(canonicalizeSignatureQuery(query)).toBe(signed);
});

test.each([
  ['/api', false],
  ['/api/tts', false],
  ['/api/tts/invalidations', true],
  ['/api/health', true],
  ['/api/healthy', false],
  ['/api/auth', true],
  ['/api/auth/get-session', true],
  ['/api/authors', false],
  ['/api/auth/phone-one-tap', false],
  ['/api/auth/phone-one-tap/sign-in', false],
  ['/api/admin/users', true],
])('%s goes unsigned: %p', (path, excluded) => {
  expect(isExcludedSignatureRoute(path)).toBe(excluded);
});

test.each([
  ['/api/words', true],
  ['https://api.example/api/words', true],
  ['/apiary', false],
  ['https://elsewhere.example/api/words', false],
  ['//elsewhere.example/api/words', false],
  ['http://', false],
])('%s is on our API: %p', (endpoint, own) => {
  expect(isSameOriginApiEndpoint(endpoint)).toBe(own);
});

test.each([
  ['INVALID_SIGNATURE', 'POST', true],
  ['NONCE_REUSED', 'get', true],
  ['NONCE_REUSED', 'POST', false],
  ['DAILY_LIMIT_EXCEEDED', 'GET', false],
])('%s of a %s is worth a second try: %p', (code, method, retry) => {
  expect(isRetryableSignatureFailure(code, method)).toBe(retry);
});

test('requests wait for a signer that comes late, and then say why they are unsigned', async () => {
  jest.useFakeTimers();
  const find = jest.mocked(findSignatureModule).mockReturnValue(null);
  const fruitless = createMobileRequestSignatureResult(REQUEST);
  await jest.advanceTimersByTimeAsync(2_000);
  await expect(fruitless).resolves.toEqual({ headers: {}, signerState: 'signer-unavailable' });
  expect(trackCustomEvent).toHaveBeenLastCalledWith('signature_signer_unavailable', {
    pathname: '/api/words',
    platform: 'android',
  });

  const signer = { sha256Hex: jest.fn(), sign: jest.fn(async (payload: string) => payload) };
  const patient = createMobileRequestSignatureResult(REQUEST);
  await jest.advanceTimersByTimeAsync(1_000);
  find.mockReturnValue(signer);
  await jest.advanceTimersByTimeAsync(50);
  const { signerState, headers } = await patient;
  expect(signerState).toBe('signed');
  expect(headers['X-App-Version']).toBe('');
  const lines = headers['X-App-Signature'].split('\n');
  expect(lines).toHaveLength(11);
  expect([lines[1], lines[8], lines[10]]).toEqual(['GET', 'unknown', 'android:v1']);
  expect(signer.sha256Hex).not.toHaveBeenCalled();

  signer.sign.mockRejectedValueOnce(Object.assign(new Error('no key'), { code: 'SIGNATURE_SECRET_MISSING' }));
  await expect(createMobileRequestSignatureResult(REQUEST)).resolves.toMatchObject({
    signerState: 'secret-missing',
  });
  signer.sign.mockRejectedValueOnce(new Error('broken'));
  await expect(createMobileRequestSignatureResult(REQUEST)).resolves.toMatchObject({
    signerState: 'sign-failed',
  });
});
