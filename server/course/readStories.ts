// Checks all lessons, those made from the plan too, and prints the scenes of the units named:
//   npx tsx server/course/readStories.ts LEVEL_3_UNIT_2 [--all-lessons]
import { checkLessons } from '../content/course/check';
import { findUnit } from './catalogue';
import { lessonsOf } from './lessons';

const named = process.argv.slice(2).filter((word) => !word.startsWith('--'));
const printsAll = process.argv.includes('--all-lessons');
const log = console.log;
let isPrinted = printsAll;
console.log = (line: string) => {
  const [, order] = /^\nLEVEL_\d_\w+ lesson (\d)/.exec(line) ?? [];
  if (order && !printsAll) isPrinted = order === '4';
  if (isPrinted) log(line);
};
const faults = checkLessons(
  (name) => named.includes(name),
  (name) => lessonsOf(findUnit(name)!),
);
const isAsked = (fault: string) =>
  named.some((name) => fault.startsWith(`${name} `) || fault.startsWith(`${name}:`));
const own = named.length > 0 ? faults.filter(isAsked) : faults;
log(own.length === 0 ? '\nClean.' : `\n${own.length} faults:`);
for (const fault of own) log(`- ${fault}`);
