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

/** The router asks for every layout before it draws anything. These are large, so they wait until they are drawn. */
const LATER_LAYOUTS = /^\.\/(settings|tutor)\/_layout\.tsx$/;

/* oxlint-disable unicorn/no-thenable -- a promise would begin at once, and hold up a layout that is here already */
const atOnce = (value) => ({ then: (next) => next(value) });

const whenDrawn = (id) => ({
  then(next, fail) {
    const route = load(id);
    const layout = route._result ?? route;
    return 'then' in layout ? layout.then(next, fail) : atOnce(next(layout));
  },
});
/* oxlint-enable unicorn/no-thenable */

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

const find = (id) => (LATER_LAYOUTS.test(id) ? whenDrawn(id) : load(id));

export const ctx = Object.assign(find, { keys: routes.keys, resolve: routes.resolve, id: routes.id });
