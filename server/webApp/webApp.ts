import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

import { Hono } from 'hono';

import type { ServerConfig } from '../config';
import { problem } from '../problem';
import { findFirstDownloads } from './firstDownloads';
import { pageWithSettings } from './page';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.wasm': 'application/wasm',
};
const COMPRESSED = new Set(['.css', '.ico', '.js', '.json', '.svg', '.ttf']);

interface BuiltFile {
  body: Buffer;
  packed: Buffer | null;
  type: string;
}

/** The built app: its files by name, and its one page for every other path. */
export function builtWebApp(config: ServerConfig): Hono {
  const routes = new Hono();
  const files = new Map<string, Promise<BuiltFile>>();

  async function pack(file: string, body: Buffer): Promise<Buffer> {
    // The build leaves the app's code packed as tightly as can be, which takes too long here.
    if (existsSync(`${file}.br`)) return readFile(`${file}.br`);
    return promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } });
  }

  async function load(file: string): Promise<BuiltFile> {
    const extension = path.extname(file);
    const body = await readFile(file);
    const packed = COMPRESSED.has(extension) ? await pack(file, body) : null;
    return { body, packed, type: TYPES[extension] ?? 'application/octet-stream' };
  }

  routes.get('*', async (c) => {
    const file = path.join(config.webDir, decodeURIComponent(new URL(c.req.url).pathname));
    const isFile = file.startsWith(config.webDir + path.sep) && path.extname(file) !== '' && existsSync(file);
    if (!isFile || file.endsWith('index.html')) {
      if (path.extname(c.req.path) && !file.endsWith('.html')) return problem(c, 404, { title: 'Not found' });
      const html = await readFile(path.join(config.webDir, 'index.html'), 'utf8');
      const { origin, pathname } = new URL(c.req.url);
      const hasSession = (c.req.header('Cookie') ?? '').includes('session_token=');
      const downloads = findFirstDownloads(config.webDir, pathname, hasSession);
      return c.html(pageWithSettings(html, config, origin, downloads), 200, {
        'Cache-Control': 'no-cache',
      });
    }
    if (!files.has(file)) files.set(file, load(file));
    const { body, packed, type } = await files.get(file)!;
    const canUnpack = packed && c.req.header('Accept-Encoding')?.includes('br');
    return c.body(new Uint8Array(canUnpack ? packed : body), 200, {
      'Content-Type': type,
      // The bundler puts a hash of the content into the names of its files.
      'Cache-Control': /[-.][0-9a-f]{32}\./.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(canUnpack ? { 'Content-Encoding': 'br', Vary: 'Accept-Encoding' } : {}),
    });
  });
  return routes;
}

/** In daily work the bundler's answers pass through here, so that app and API keep one origin. */
export function bundledWebApp(config: ServerConfig, bundler: string): Hono {
  const routes = new Hono();
  routes.all('*', async (c) => {
    const url = new URL(c.req.url);
    const reply = await fetch(bundler + url.pathname + url.search, {
      method: c.req.method,
      headers: { accept: c.req.header('accept') ?? '*/*', 'user-agent': c.req.header('user-agent') ?? '' },
      body: ['GET', 'HEAD'].includes(c.req.method) ? undefined : await c.req.text(),
    });
    const type = reply.headers.get('content-type') ?? '';
    if (type.includes('text/html')) {
      return c.html(pageWithSettings(await reply.text(), config, url.origin));
    }
    return new Response(reply.body, { status: reply.status, headers: { 'content-type': type } });
  });
  return routes;
}
