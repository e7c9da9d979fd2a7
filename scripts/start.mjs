// npm start: everything that a person needs to use the app on this machine.
import { ensurePackages, ensureWebBuild, startServer } from './project.mjs';

try {
  await ensurePackages();
  await ensureWebBuild();
} catch (error) {
  console.error(error.output ?? error);
  process.exit(1);
}
const server = startServer();
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
server.on('close', (code) => process.exit(code ?? 0));
