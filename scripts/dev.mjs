// npm run dev: the app reloads as its files change. The local server passes the bundler's pages on, so that the
// address is the same as with npm start.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import path from 'node:path';

import { ensureHantTables, simplifiedTexts } from './hantTables.js';
import { ensurePackages, projectDir, startServer } from './project.mjs';

await ensurePackages();
const bundlerPort = process.env.BUNDLER_PORT ?? '8081';
const bundler = spawn(
  process.execPath,
  [path.join(projectDir, 'node_modules/expo/bin/cli'), 'start', '--port', bundlerPort],
  {
    cwd: projectDir,
    env: { ...process.env, BUILD_FOR_WEB: '1', BROWSER: 'none', EXPO_NO_TELEMETRY: '1' },
    stdio: 'inherit',
  },
);
watch(simplifiedTexts, ensureHantTables);
const server = startServer({ BUNDLER_URL: `http://localhost:${bundlerPort}` });
const end = () => {
  bundler.kill();
  server.kill();
};
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, end);
bundler.on('close', end);
server.on('close', end);
