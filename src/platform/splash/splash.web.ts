import { isFetchingScreens, whenScreensAreHere } from '../screenDownloads';
import { PAGE_SPLASH_ID } from './pageSplash';

const LONGEST_WAIT_MS = 5000;

/** The served page brings its splash along. */
const splash = document.getElementById(PAGE_SPLASH_ID);
let latestRequest = 0;

/** Puts it back, too, when the app starts anew after a failure. */
export function keepSplash(): void {
  latestRequest += 1;
  if (splash && !splash.isConnected) document.body.prepend(splash);
}

/** Resolves once there is something to read in the app, or something else than `before`, and gives it. */
function whenTextShows(app: HTMLElement, before = ''): Promise<string> {
  return new Promise((resolve) => {
    const look = () => {
      const text = app.textContent?.trim() ?? '';
      if (text === '' || text === before) return;
      changes.disconnect();
      resolve(text);
    };
    const changes = new MutationObserver(look);
    changes.observe(app, { childList: true, characterData: true, subtree: true });
    look();
  });
}

async function whenFirstScreenShows(app: HTMLElement): Promise<void> {
  const text = await whenTextShows(app);
  // What stands around it is here, and the screen isn't. Or it is, and fetches ahead: then the text stays as it is.
  if (isFetchingScreens()) await Promise.race([whenTextShows(app, text), whenScreensAreHere()]);
}

/** Takes it away once the first screen is there. On a very slow line the app then shows that it is loading. */
export async function hideSplash(): Promise<void> {
  const app = document.getElementById('root');
  if (!splash?.isConnected || !app) return;
  const request = ++latestRequest;
  const longestWait = new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS));
  await Promise.race([whenFirstScreenShows(app), longestWait]);
  if (request === latestRequest) splash.remove();
}
