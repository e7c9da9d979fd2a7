/** A real server with a store of its own, for tests of what speaks with it. */
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';

// Starting a server and hashing passwords take their time on a busy machine.
jest.setTimeout(120_000);

export interface TestServer {
  origin: string;
  dataDir: string;
  stop(): Promise<void>;
}

function findFreePort(): Promise<number> {
  return new Promise((resolve) => {
    const probe = createServer().listen(0, () => {
      const { port } = probe.address() as { port: number };
      probe.close(() => resolve(port));
    });
  });
}

export async function startTestServer(settings: Record<string, string> = {}): Promise<TestServer> {
  const port = await findFreePort();
  const dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-'));
  const program = ['--import', 'tsx', '--import', './server/endWithStarter.ts', 'server/main.ts'];
  const server = spawn(process.execPath, program, {
    cwd: path.join(__dirname, '../..'),
    env: {
      ...process.env,
      MODEL_URL: '',
      SPEECH_URL: '',
      PORT: String(port),
      DATA_DIR: dataDir,
      TEST_CONTROLS: '1',
      ...settings,
    },
    stdio: 'pipe',
  });
  const ended = new Promise<void>((resolve) => server.once('close', () => resolve()));
  let output = '';
  await new Promise<void>((resolve, reject) => {
    server.stderr.on('data', (text) => (output += text));
    server.stdout.on('data', (text) => String(text).includes('is ready') && resolve());
    void ended.then(() => reject(new Error(`The server didn't start: ${output}`)));
  }).catch((error) => {
    rmSync(dataDir, { recursive: true });
    throw error;
  });
  return {
    origin: `http://localhost:${port}`,
    dataDir,
    async stop() {
      server.kill();
      await ended;
      rmSync(dataDir, { recursive: true });
    },
  };
}
