// npm start: everything that a person needs to use the app on this machine.
import { accessSync, constants } from 'node:fs';

import { ensurePackages, ensureWebBuild, projectDir, startServer } from './project.mjs';

function canWrite(folder) {
  try {
    accessSync(folder, constants.W_OK);
    return true;
  } catch {
    return false;
  }
}

/** A sentence where a person can help; else all that the failed step said. */
function explain(error) {
  if (/ENOSPC: no space|EDQUOT/.test(`${error.message} ${error.output}`)) {
    return `The disk is full. The packages and the web app take 1.5 GB in ${projectDir}: make room, then start again.`;
  }
  if (!canWrite(projectDir)) {
    return `The folder ${projectDir} can't be written to. Copy the project into a folder of your own, and start it there.`;
  }
  return error.output ?? error;
}

try {
  await ensurePackages();
  await ensureWebBuild();
} catch (error) {
  console.error(explain(error));
  process.exit(1);
}
const server = startServer();
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
server.on('close', (code) => process.exit(code ?? 0));
