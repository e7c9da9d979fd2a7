import { findNumberAuthModule } from './nativeModule';
import { type PhoneOneTapUiConfig, VelmarionNumberAuth } from './numberAuth';

jest.mock('./nativeModule', () => ({ findNumberAuthModule: jest.fn() }));
const getLoginToken = jest.fn(async () => ({ status: 'cancelled' }));
beforeEach(() => (findNumberAuthModule as jest.Mock).mockReturnValue({ getLoginToken }));

const protocol = { name: 'Terms', url: 'https://a.example/terms' };
const page = {
  loginButtonText: '一键登录',
  switchButtonText: 'Other',
  privacyAlertTitle: 'Read',
  privacyAlertButtonText: 'Agree',
  protocols: [protocol, protocol],
  checkboxChecked: false,
  colors: { text: '#ff0000' },
} as unknown as PhoneOneTapUiConfig;

test('the page gets its colours as numbers', async () => {
  await VelmarionNumberAuth.getLoginToken(page, 10_000);
  expect(getLoginToken).toHaveBeenCalledWith({ ...page, colors: { text: 0xffff0000 } }, 10_000);
});

test.each([
  [{}, 500, 'timeoutMs must be a whole number from 1000 to 60000, got 500'],
  [{ loginButtonText: 'Log in' }, 10_000, 'loginButtonText must contain 登录 or 注册, got "Log in"'],
  [{ protocols: [protocol] }, 10_000, 'expected 2 protocols, got 1'],
  [
    { protocols: [protocol, { ...protocol, url: 'http://a.example' }] },
    10_000,
    'protocol url must be https, got http://a.example',
  ],
  [{ colors: { text: 'reddish' } }, 10_000, 'colors.text is not a color: reddish'],
])('nothing wrong reaches native code: %j', async (change, timeoutMs, message) => {
  getLoginToken.mockClear();
  const asked = VelmarionNumberAuth.getLoginToken({ ...page, ...change } as PhoneOneTapUiConfig, timeoutMs);
  await expect(asked).rejects.toThrow(new TypeError(`[native-number-auth] ${message}`));
  expect(getLoginToken).not.toHaveBeenCalled();
});
