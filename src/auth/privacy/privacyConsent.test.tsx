import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { i18n } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { exitApp } from '@/platform/exitApp/exitApp';
import { keyValueStore } from '@/platform/keyValueStore';

import { CnPrivacyConsent } from './CnPrivacyConsent';
import { CnLaunchPrivacyDialog, CnPolicyUpdateDialog } from './CnPrivacyDialogs';
import {
  confirmCnPrivacyConsent,
  convertStoredConsent,
  getPrivacyConsentError,
  usePrivacyConsentStore,
} from './privacyConsent';

jest.mock('@/platform/appRegion', () => ({
  ...jest.requireActual('@/platform/appRegion'),
  isCnRegion: jest.fn(() => true),
}));
jest.mock('@/platform/exitApp/exitApp', () => ({ exitApp: jest.fn() }));

const t = i18n.getFixedT('en', 'auth');

/** As a new start of the app finds it. */
async function startWith(stored: object | null) {
  usePrivacyConsentStore.setState(usePrivacyConsentStore.getInitialState());
  if (stored) await keyValueStore.setItem('cn-privacy-consent', JSON.stringify(stored));
  else await keyValueStore.removeItem('cn-privacy-consent');
  await usePrivacyConsentStore.persist.rehydrate();
}

beforeEach(() => startWith(null));
afterEach(() => jest.mocked(isCnRegion).mockReturnValue(true));

test.each([
  [0, { accepted: true }, { launchAccepted: true, consentVersion: 1 }],
  [0, { accepted: 'yes', launchAccepted: true }, { launchAccepted: false, consentVersion: 0 }],
  [1, { launchAccepted: true }, { launchAccepted: true, consentVersion: 1 }],
  [1, { launchAccepted: false }, { launchAccepted: false, consentVersion: 0 }],
  [1, null, { launchAccepted: false, consentVersion: 0 }],
])('a record of version %i: %j', (version, stored, expected) => {
  expect(convertStoredConsent(stored, version)).toEqual(expected);
});

test('the first launch asks until the user agrees, and not again at the next', async () => {
  const view = render(<CnLaunchPrivacyDialog suspended={false} />);
  fireEvent.press(screen.getByTestId('cn-launch-privacy-disagree'));
  fireEvent.press(screen.getByTestId('cn-launch-privacy-exit'));
  expect(exitApp).toHaveBeenCalled();

  view.rerender(<CnLaunchPrivacyDialog suspended />);
  expect(screen.queryByTestId('cn-launch-privacy-dialog')).toBeNull();
  view.rerender(<CnLaunchPrivacyDialog suspended={false} />);
  fireEvent.press(screen.getByText('同意并继续'));
  expect(screen.queryByTestId('cn-launch-privacy-dialog')).toBeNull();

  const stored = JSON.parse((await keyValueStore.getItem('cn-privacy-consent'))!);
  expect(stored).toEqual({ state: { launchAccepted: true, consentVersion: 2 }, version: 2 });
  await act(() => startWith(stored));
  expect(screen.queryByTestId('cn-launch-privacy-dialog')).toBeNull();
  expect(getPrivacyConsentError()).not.toBeNull();
});

test('who agreed to the earlier policy hears of the new one, and may put it off', async () => {
  await startWith({ state: { accepted: true }, version: 0 });
  render(<CnPolicyUpdateDialog />);
  fireEvent.press(screen.getByTestId('cn-policy-update-later'));
  expect(screen.queryByTestId('cn-policy-update-dialog')).toBeNull();
  expect(usePrivacyConsentStore.getState().consentVersion).toBe(1);
});

test('the tick opens the gate; taking it away leaves the launch agreement', () => {
  render(<CnPrivacyConsent />);
  fireEvent.press(screen.getByTestId('cn-privacy-accept'));
  expect(getPrivacyConsentError()).toBeNull();
  fireEvent.press(screen.getByTestId('cn-privacy-accept'));
  expect(getPrivacyConsentError()).toMatchObject({ success: false, errorType: 'UNKNOWN_ERROR' });
  expect(usePrivacyConsentStore.getState()).toMatchObject({ launchAccepted: true, consentVersion: 2 });
});

test('signing in without the tick asks first; dismissing means no', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, _buttons, options) => {
    options?.onDismiss?.();
  });
  expect(await confirmCnPrivacyConsent(t)).toBe(false);
  alert.mockImplementation((_title, _message, buttons) => buttons?.[1].onPress?.());
  expect(await confirmCnPrivacyConsent(t)).toBe(true);
  expect(await confirmCnPrivacyConsent(t)).toBe(true);
  expect(alert).toHaveBeenCalledTimes(2);
});

test('the global edition never asks', async () => {
  jest.mocked(isCnRegion).mockReturnValue(false);
  const alert = jest.spyOn(Alert, 'alert').mockClear();
  expect(await confirmCnPrivacyConsent(t)).toBe(true);
  expect(alert).not.toHaveBeenCalled();
  expect(getPrivacyConsentError()).toBeNull();
  render(
    <>
      <CnPrivacyConsent />
      <CnLaunchPrivacyDialog suspended={false} />
    </>,
  );
  expect(screen.toJSON()).toBeNull();
});
