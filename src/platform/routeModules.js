/**
 * Where the router gets the screens from in browsers, see metro.config.js. It would remember for good that one could not
 * be downloaded. So a screen that was asked for without a connection comes when the connection is back.
 */
import { ctx as routes } from 'expo-router/_ctx.web';

import { downloadPart } from './downloadPart';
import { noteScreenDownload } from './screenDownloads';

/** An update of the app takes the files of the old one away. */
async function isGone(url) {
  const reply = await fetch(url, { method: 'HEAD' }).catch(() => null);
  return reply?.status === 404;
}

function load(id) {
  const route = routes(id);
  const module = route._result ?? route;
  if (!('then' in module)) return route;
  const screen = module.then(undefined, async (failure) => {
    // Set by the bundler's runtime; other failures come from the screen's own code.
    const url = failure?.request;
    if (!url || (await isGone(url))) throw failure;
    return downloadPart(() => routes(id));
  });
  noteScreenDownload(screen);
  return screen;
}

export const ctx = Object.assign(load, { keys: routes.keys, resolve: routes.resolve, id: routes.id });
