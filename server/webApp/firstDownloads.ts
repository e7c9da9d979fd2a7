import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';

import FIRST_SCREENS from '../../scripts/firstScreens.json';

/**
 * Tags for what the browser would otherwise ask for only once the app runs, one after the other. Who has no session sees
 * the sign-in page first, whatever the link.
 */
export interface FirstDownloads {
  preloads: string;
  /** Stands after the bundler's runtime, which it wants, and before the app, which wants it. */
  screenScript: string;
}

export const NO_DOWNLOADS: FirstDownloads = { preloads: '', screenScript: '' };

/** The bundler puts a hash of the content into each name. */
function filesIn(webDir: string, folder: string, name: RegExp): string[] {
  const files = path.join(webDir, folder);
  if (!existsSync(files)) return [];
  return readdirSync(files)
    .filter((file) => name.test(file))
    .map((file) => `/${folder}/${file}`);
}

export function findFirstDownloads(webDir: string, pagePath: string, hasSession: boolean): FirstDownloads {
  const fonts = filesIn(webDir, 'assets/assets/fonts/subset', /\.ttf$/);
  // For src/platform/earlySession. Out of the browser's cache, where a reply that hangs would hold up the next request. Asked
  // without a session too: Back may show this page again from the cache, after somebody has signed in.
  const askSession = "fetch('/api/auth/get-session',{cache:'no-store'})";
  const preloads = [
    ...fonts.map((file) => `<link rel="preload" as="font" type="font/ttf" href="${file}" crossorigin>`),
    `<script>globalThis.__VELMARION_SESSION__=${askSession};__VELMARION_SESSION__.catch(()=>{})</script>`,
  ];
  // Made by scripts/screenDownloads.js.
  const shownPath = hasSession ? pagePath : '/login';
  const screen = FIRST_SCREENS.find(({ path: pattern }) => new RegExp(pattern).test(shownPath));
  const scripts = screen
    ? filesIn(webDir, '_expo/static/js/web', new RegExp(`^first-${screen.name}-\\w+\\.js$`))
    : [];
  return {
    preloads: preloads.join(''),
    screenScript: scripts.map((file) => `<script src="${file}" defer></script>`).join(''),
  };
}
