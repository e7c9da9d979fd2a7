import { connect } from 'node:net';

import { serve } from '@hono/node-server';

import { createApp } from './app';
import { dataDirOf, readConfig } from './config';
import { prepareCourse } from './course/unitContent';
import { speakThai } from './speech/speak';
import { isDiskFull, StartProblem } from './startProblem';

async function main(): Promise<void> {
  const config = readConfig();
  const app = await createApp(config);
  const server = serve({ fetch: app.fetch, port: config.port }, () => {
    console.log(`Velmarion is ready: http://localhost:${config.port}`);
    // The first word has its voice ready.
    void speakThai('ก');
    void prepareCourse().catch((error: unknown) => console.error('The course has a fault', error));
  });
  server.on('error', (error: NodeJS.ErrnoException) => {
    const reason = error.code === 'EADDRINUSE' ? 'is in use' : `can't be opened (${error.code})`;
    console.error(`Port ${config.port} ${reason}. Choose another: PORT=3001 npm start`);
    process.exit(1);
  });

  if (config.bundler) {
    // The bundler tells the page of changes over a socket of its own.
    const bundler = new URL(config.bundler);
    server.on('upgrade', (request, socket, head) => {
      const upstream = connect(Number(bundler.port), bundler.hostname, () => {
        const headers = Object.entries({ ...request.headers, host: bundler.host, origin: bundler.origin });
        upstream.write(
          `GET ${request.url} HTTP/1.1\r\n${headers.map(([k, v]) => `${k}: ${v}`).join('\r\n')}\r\n\r\n`,
        );
        upstream.write(head);
        socket.pipe(upstream).pipe(socket);
      });
      upstream.on('error', () => socket.destroy());
      socket.on('error', () => upstream.destroy());
    });
  }
}

/** A full disk can stop any step of the first start. */
const fullDisk = () =>
  `The disk of the data folder ${dataDirOf()} is full. Make room there, or name a folder elsewhere: ` +
  'DATA_DIR=/another/folder npm start';

main().catch((error: unknown) => {
  if (isDiskFull(error)) console.error(fullDisk());
  else console.error(error instanceof StartProblem ? error.message : error);
  process.exit(1);
});
