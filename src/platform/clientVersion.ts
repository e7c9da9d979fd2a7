import { readSettings } from './settings/settings';

const { appVersion = 'unknown', buildNumber = '0' } = readSettings();

/** What this client tells the server and telemetry about itself. The web build speaks as the Android app does. */
export const CLIENT_VERSION = { platform: 'android', appVersion, appBuild: buildNumber };

export const CLIENT_BUILD_NUMBER = buildNumber;
