import {
  FINAL_DATA_BY_LETTER,
  LETTERS_BY_FINAL_SOUND,
  type FinalSound,
} from '@/ui/thai/script/finalConsonants';
import {
  ALL_INITIAL_SOUNDS,
  INITIAL_DATA_BY_LETTER,
  INITIAL_LETTERS_DATA,
  INITIAL_SOUND_BY_LETTER,
  LETTERS_BY_CLASS,
  type ConsonantClass,
  type InitialSound,
} from '@/ui/thai/script/initialConsonants';
import { toneOf, type ToneName } from '@/ui/thai/script/toneTable';

import { found } from './found';
import { byClass, type ByClass } from './toneCharts';

export interface ChartLetter {
  letter: string;
  obsolete: boolean;
}

export interface ConsonantChartColumn {
  sound: InitialSound;
  letters: ChartLetter[];
}

export interface ConsonantChartRow {
  class: ConsonantClass;
  /** Of a live syllable without a mark. */
  baseTone: ToneName;
  count: number;
  columns: ConsonantChartColumn[];
}

/** C2 and A have the same sounds in the same order: each low letter stands above its high counterpart. */
const CHART_ORDER: [ConsonantClass, [InitialSound, letters: string][]][] = [
  [
    'C1',
    [
      ['ng', 'ง'],
      ['n', 'นณ'],
      ['m', 'ม'],
      ['r', 'ร'],
      ['l', 'ลฬ'],
      ['y', 'ยญ'],
      ['w', 'ว'],
    ],
  ],
  [
    'C2',
    [
      ['k', 'คฆฅ'],
      ['t', 'ทฑฒธ'],
      ['ch', 'ชฌ'],
      ['s', 'ซ'],
      ['p', 'พภ'],
      ['f', 'ฟ'],
      ['h', 'ฮ'],
    ],
  ],
  [
    'B',
    [
      ['g', 'ก'],
      ['j', 'จ'],
      ['d', 'ดฎ'],
      ['dt', 'ตฏ'],
      ['b', 'บ'],
      ['bp', 'ป'],
      ['ʔ', 'อ'],
    ],
  ],
  [
    'A',
    [
      ['k', 'ขฃ'],
      ['t', 'ถฐ'],
      ['ch', 'ฉ'],
      ['s', 'สศษ'],
      ['p', 'ผ'],
      ['f', 'ฝ'],
      ['h', 'ห'],
    ],
  ],
];

export const isObsolete = (letter: string) =>
  found(INITIAL_DATA_BY_LETTER.get(letter), `initials 里没有 ${letter}`).skipTraining === true;

function chartColumn(one: ConsonantClass, sound: InitialSound, order: string): ConsonantChartColumn {
  const letters = [...order];
  const inTable = LETTERS_BY_CLASS.get(one)!
    .filter(({ initialSound }) => initialSound === sound)
    .map(({ thaiLetter }) => thaiLetter);
  if (inTable.length !== letters.length || letters.some((letter) => !inTable.includes(letter))) {
    throw new Error(
      `${one} 的 ${sound} 列顺序表 [${letters.join(' ')}] 与 initials [${inTable.join(' ')}] 不一致`,
    );
  }
  return { sound, letters: letters.map((letter) => ({ letter, obsolete: isObsolete(letter) })) };
}

export const CONSONANT_CHART: readonly ConsonantChartRow[] = CHART_ORDER.map(([one, order]) => {
  const columns = order.map(([sound, letters]) => chartColumn(one, sound, letters));
  return {
    class: one,
    baseTone: toneOf(one, null, 'live'),
    count: columns.reduce((sum, { letters }) => sum + letters.length, 0),
    columns,
  };
});

export const lettersOf = (column: ConsonantChartColumn) => column.letters.map(({ letter }) => letter);

const chartLetters = CONSONANT_CHART.flatMap(({ columns }) => columns.flatMap(lettersOf));
if (
  chartLetters.length !== INITIAL_LETTERS_DATA.length ||
  new Set(chartLetters).size !== chartLetters.length
) {
  throw new Error(`辅音表覆盖 ${chartLetters.length} 个字母，initials 有 ${INITIAL_LETTERS_DATA.length} 个`);
}

// Finals

export interface FinalsChartCell {
  letters: string[];
  /** The usual spelling of this final. */
  representative: string | null;
  /** Letters that hardly ever end a syllable. */
  weak: string[];
}

export interface FinalsChartRow {
  sound: FinalSound;
  cells: ByClass<FinalsChartCell>;
}

const WEAK_FINALS = 'ผฮ';

/** The initial sounds of the letters that one expects to be read like this at the end; they stand first. */
const NATURAL_ONSETS: Record<FinalSound, InitialSound[]> = {
  n: ['n'],
  m: ['m'],
  ng: ['ng'],
  i: ['y'],
  o: ['w'],
  k: ['g', 'k'],
  p: ['b', 'bp', 'p'],
  t: ['d', 'dt', 't'],
};

const REPRESENTATIVES: Partial<Record<FinalSound, string>> = { n: 'น', k: 'ก', p: 'บ', t: 'ด' };

function finalsRow(sound: FinalSound): FinalsChartRow {
  const inTable = LETTERS_BY_FINAL_SOUND.get(sound)!.map(({ thaiLetter }) => thaiLetter);
  const place = (letter: string) =>
    chartLetters.indexOf(letter) +
    (NATURAL_ONSETS[sound].includes(INITIAL_SOUND_BY_LETTER.get(letter)!) ? 0 : chartLetters.length);
  const cell = (one: ConsonantClass): FinalsChartCell => {
    const letters = inTable.filter((letter) => INITIAL_DATA_BY_LETTER.get(letter)!.class === one);
    return {
      letters: [...letters].sort((a, b) => place(a) - place(b)),
      representative: letters.find((letter) => letter === REPRESENTATIVES[sound]) ?? null,
      weak: letters.filter((letter) => WEAK_FINALS.includes(letter)),
    };
  };
  return { sound, cells: byClass(cell) };
}

function soundRank(letter: string): number {
  const rank = ALL_INITIAL_SOUNDS.indexOf(INITIAL_SOUND_BY_LETTER.get(letter)!);
  if (rank < 0) throw new Error(`ALL_INITIAL_SOUNDS 里没有 ${letter} 的首音`);
  return rank;
}

export const FINALS_CHART: {
  readonly live: readonly FinalsChartRow[];
  readonly dead: readonly FinalsChartRow[];
  readonly cannotBeFinal: readonly string[];
} = {
  live: (['n', 'm', 'ng', 'i', 'o'] as const).map(finalsRow),
  dead: (['k', 'p', 't'] as const).map(finalsRow),
  cannotBeFinal: chartLetters
    .filter((letter) => !isObsolete(letter) && !FINAL_DATA_BY_LETTER.has(letter))
    .sort((a, b) => soundRank(a) - soundRank(b)),
};
