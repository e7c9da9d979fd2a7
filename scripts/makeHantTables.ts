/** Writes the Traditional Chinese text tables from the Simplified ones. hantTables.js runs it when they have changed. */
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { createHantConverter } from '../src/locales/hant/converters';
import { HANT_TABLE_SPELLINGS, HANT_UI_OVERRIDES } from '../src/locales/hant/overrides';
import { TEXT_NAMESPACES, type TextTable } from '../src/locales/namespaces';
import { START_TABLES } from '../src/locales/startTables';

const convert = createHantConverter([...HANT_UI_OVERRIDES, ...HANT_TABLE_SPELLINGS]);

function convertTable(table: TextTable): TextTable {
  return Object.fromEntries(
    Object.entries(table).map(([key, value]) => [
      key,
      typeof value === 'string' ? convert(value) : convertTable(value),
    ]),
  );
}

const folder = join(__dirname, '../src/locales/zh-Hant');

/** Bundlers and tests may be reading: they find the old file or the new one, never half of it. */
function replaceFile(name: string, content: string): void {
  const file = join(folder, name);
  if (existsSync(file) && readFileSync(file, 'utf8') === content) return;
  const draft = `${file}.${process.pid}`;
  writeFileSync(draft, content);
  renameSync(draft, file);
}

mkdirSync(folder, { recursive: true });
for (const namespace of TEXT_NAMESPACES) {
  const table = JSON.stringify(convertTable(START_TABLES.zh[namespace]), null, 2);
  replaceFile(`${namespace}.ts`, `export default ${table};\n`);
}
// Last, so that a run that was broken off is repeated.
const [sources] = process.argv.slice(2);
replaceFile('.sources', sources);
