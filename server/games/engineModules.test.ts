import { readdirSync } from 'node:fs';
import path from 'node:path';

const features = path.join(__dirname, '../../src/features');

/** React Native and the app's widgets don't run here. */
const modules = readdirSync(path.join(features, 'games/engines'), { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
  .map((file) => `games/engines/${file}`);

test.each(['gameKit/itemAllowances.ts', 'gameKit/seededRandom.ts', 'gameKit/wireSchemas.ts', ...modules])(
  'the server can run %s',
  (file) => {
    expect(() => require(path.join(features, file))).not.toThrow();
  },
);
