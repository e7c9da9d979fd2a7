/** The phone's own number, verified by its carrier. Arguments are checked here, since native code would crash on them. */
import { processColor } from 'react-native';

import { findNumberAuthModule } from './nativeModule';
import type { NativeNumberAuth, NumberAuth, PageColor, PhoneOneTapUiConfig } from './types';

export type { AuthPageEvent, PhoneOneTapTokenResult, PhoneOneTapUiConfig } from './types';

const SHORTEST_TIMEOUT_MS = 1_000;
const LONGEST_TIMEOUT_MS = 60_000;

export const VelmarionNumberAuth: NumberAuth = {
  async init(secret) {
    demand(secret.trim() !== '', 'secret is empty');
    await present().init(secret);
  },
  checkEnv: async () => present().checkEnv(),
  async prelogin(timeoutMs) {
    demandTimeout(timeoutMs);
    return present().prelogin(timeoutMs);
  },
  async getLoginToken(uiConfig, timeoutMs) {
    demandTimeout(timeoutMs);
    demandPageTexts(uiConfig);
    const colors = toNumericColors(uiConfig.colors);
    return present().getLoginToken({ ...uiConfig, colors }, timeoutMs);
  },
  async hideLoading(toastMessage) {
    demand(toastMessage !== '', 'toastMessage is empty');
    return present().hideLoading(toastMessage);
  },
  quit: () => findNumberAuthModule()?.quit() ?? false,
  addListener: (name, listener) => present().addListener(name, listener),
};

function present(): NativeNumberAuth {
  const native = findNumberAuthModule();
  if (!native) throw new Error('This build carries no number authentication');
  return native;
}

function demand(holds: boolean, message: string): asserts holds {
  if (!holds) throw new TypeError(`[native-number-auth] ${message}`);
}

function demandTimeout(timeoutMs: number): void {
  const fits =
    Number.isInteger(timeoutMs) && timeoutMs >= SHORTEST_TIMEOUT_MS && timeoutMs <= LONGEST_TIMEOUT_MS;
  demand(
    fits,
    `timeoutMs must be a whole number from ${SHORTEST_TIMEOUT_MS} to ${LONGEST_TIMEOUT_MS}, got ${timeoutMs}`,
  );
}

function demandPageTexts(uiConfig: PhoneOneTapUiConfig): void {
  const { loginButtonText, protocols } = uiConfig;
  demand(
    /登录|注册/.test(loginButtonText),
    `loginButtonText must contain 登录 or 注册, got ${JSON.stringify(loginButtonText)}`,
  );
  for (const name of ['switchButtonText', 'privacyAlertTitle', 'privacyAlertButtonText'] as const) {
    demand(uiConfig[name] !== '', `${name} is empty`);
  }
  demand(protocols.length === 2, `expected 2 protocols, got ${protocols.length}`);
  for (const { name, url } of protocols) {
    demand(name !== '', 'protocol name is empty');
    demand(/^https:\/\/\S+$/.test(url), `protocol url must be https, got ${url}`);
  }
}

function toNumericColors(colors: PhoneOneTapUiConfig['colors']): Record<PageColor, number> {
  const numeric = Object.entries(colors).map(([key, value]) => {
    const color = processColor(value);
    demand(typeof color === 'number', `colors.${key} is not a color: ${value}`);
    return [key, color];
  });
  return Object.fromEntries(numeric);
}
