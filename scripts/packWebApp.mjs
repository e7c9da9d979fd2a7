import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const pack = promisify(brotliCompress);

const FIRST_NEEDED = ['_expo', 'assets/assets/fonts'];

/** Packs the app's code and letters as tightly as can be, beside each file. The server packs the rest when asked for it. */
export async function packWebApp(webDir) {
  const files = FIRST_NEEDED.flatMap((folder) =>
    readdirSync(path.join(webDir, folder), { recursive: true }).map((name) =>
      path.join(webDir, folder, name),
    ),
  ).filter((file) => /\.(js|css|ttf)$/.test(file));
  await Promise.all(
    files.map(async (file) => {
      const body = readFileSync(file);
      const params = {
        [constants.BROTLI_PARAM_SIZE_HINT]: body.length,
        [constants.BROTLI_PARAM_LGWIN]: constants.BROTLI_MAX_WINDOW_BITS,
      };
      writeFileSync(`${file}.br`, await pack(body, { params }));
    }),
  );
}
