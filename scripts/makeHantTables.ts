/**
 * Writes the Traditional Chinese text tables from the Simplified ones. Run it after changing a Chinese text:
 *   npx tsx scripts/makeHantTables.ts
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { createHantConverter } from '../src/locales/hant/converters';
import { HANT_TABLE_SPELLINGS, HANT_UI_OVERRIDES } from '../src/locales/hant/overrides';
import { TEXT_NAMESPACES, type TextTable } from '../src/locales/namespaces';
import { START_TABLES } from '../src/locales/startTables';

const convert = createHantConverter([...HANT_UI_OVERRIDES, ...HANT_TABLE_SPELLINGS]);

function writeKey(key: string): string {
  return /^[A-Za-z_$][\w$]*$/.test(key) ? key : JSON.stringify(key);
}

function writeRows(table: TextTable, indent: string): string {
  return Object.entries(table)
    .map(([key, value]) =>
      typeof value === 'string'
        ? `${indent}${writeKey(key)}: ${JSON.stringify(convert(value))},\n`
        : `${indent}${writeKey(key)}: {\n${writeRows(value, `${indent}  `)}${indent}},\n`,
    )
    .join('');
}

const folder = join(__dirname, '../src/locales/zh-Hant');
mkdirSync(folder, { recursive: true });
for (const namespace of TEXT_NAMESPACES) {
  const rows = writeRows(START_TABLES.zh[namespace], '  ');
  writeFileSync(
    join(folder, `${namespace}.ts`),
    `// Made by scripts/makeHantTables.ts from the Simplified texts.\nexport default {\n${rows}};\n`,
  );
}
