// The recogniser that reads Thai in photos, for the app's page and for the hidden page that phones open.
import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import { Hono } from 'hono';
import { compress } from 'hono/compress';

import { problem } from '../problem';

const PATH = '/text-reader/';
const packages = path.join(__dirname, '../../node_modules');
const core = path.join(packages, 'tesseract.js-core');

const FILES: ReadonlyMap<string, string> = new Map([
  ['engine.js', path.join(__dirname, 'engine.js')],
  ['tesseract.min.js', path.join(packages, 'tesseract.js/dist/tesseract.min.js')],
  ['worker.min.js', path.join(packages, 'tesseract.js/dist/worker.min.js')],
  [
    'data/tha.traineddata.gz',
    path.join(packages, '@tesseract.js-data/tha/4.0.0_best_int/tha.traineddata.gz'),
  ],
  // Browsers differ in which of them they can run.
  ...readdirSync(core)
    .filter((file) => file.endsWith('.wasm.js'))
    .map((file): [string, string] => [`core/${file}`, path.join(core, file)]),
]);

const PAGE = `<!doctype html><title>Text reader</title><script src="${PATH}engine.js"></script>`;

export function textReaderRoutes(): Hono {
  const routes = new Hono();
  routes.get(PATH, (c) => c.html(PAGE));
  // On a slow line, a photo waits minutes for five megabytes.
  routes.get(`${PATH}*`, compress(), async (c) => {
    const file = FILES.get(c.req.path.slice(PATH.length));
    if (!file) return problem(c, 404, { title: 'Not found' });
    return c.body(new Uint8Array(await readFile(file)), 200, {
      'Content-Type': file.endsWith('.js') ? 'text/javascript; charset=utf-8' : 'application/octet-stream',
      'Access-Control-Allow-Origin': '*',
      'Cache-Control': file.startsWith(packages) ? 'public, max-age=86400' : 'no-cache',
    });
  });
  return routes;
}
