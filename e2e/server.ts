/**
 * A server for journeys: on a free port, which it prints, with data of its own. Both go when it ends, and it ends with
 * whoever started it.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';

import '../server/endWithStarter';
import { SIGNING_KEY } from './accounts';

const dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-journeys-'));
process.on('exit', () => rmSync(dataDir, { recursive: true, force: true }));
process.on('SIGTERM', () => process.exit());

const probe = createServer().listen(0, () => {
  const { port } = probe.address() as AddressInfo;
  Object.assign(process.env, {
    PORT: String(port),
    DATA_DIR: dataDir,
    SIGNING_KEY,
    TEST_CONTROLS: '1',
    // Somebody's own models stay out of tests.
    MODEL_URL: '',
    SPEECH_URL: '',
  });
  probe.close(() => void import('../server/main'));
});
