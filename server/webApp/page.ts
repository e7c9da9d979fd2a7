import { settingsFromEnvironment } from '../../appSettings';
import { version } from '../../package.json';
import type { Settings } from '../../src/platform/settings/types';
import { pageSplash } from '../../src/platform/splash/pageSplash';
import { themeBootScript } from '../../src/ui/theme/themeBootScript';
import type { ServerConfig } from '../config';
import { type FirstDownloads, NO_DOWNLOADS } from './firstDownloads';
import { startAgainScript } from './startAgain';

/** What the app on the web learns from its page instead of from the build. All addresses are the page's own origin. */
function pageSettings(config: ServerConfig, origin: string): Settings {
  return {
    // This server has the legal pages too.
    cnDomain: new URL(origin).host,
    ...settingsFromEnvironment(),
    appRegion: config.appRegion,
    baseUrl: origin,
    apiUrl: origin,
    webUrl: origin,
    releaseChannel: config.releaseChannel,
    appVersion: version,
    buildNumber: '1',
    signingKey: config.signingKey,
  };
}

/** The one that starts the app. */
const APP_SCRIPT = /<script src="[^"]*\/index-[^"]*" defer><\/script>/;

/** The built page with the settings and the chosen theme ahead of every other script, and a splash until the app draws. */
export function pageWithSettings(
  html: string,
  config: ServerConfig,
  origin: string,
  { preloads, screenScript }: FirstDownloads = NO_DOWNLOADS,
): string {
  const settings = JSON.stringify(pageSettings(config, origin)).replaceAll('<', '\\u003c');
  const script = `<script>globalThis.__VELMARION_SETTINGS__=${settings};${themeBootScript}${startAgainScript}</script>`;
  return html
    .replace(APP_SCRIPT, (app) => screenScript + app)
    .replace('<head>', () => `<head>${script}${preloads}`)
    .replace('<body>', () => `<body>${pageSplash}`);
}
