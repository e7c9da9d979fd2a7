/**
 * Which consonant drops next. Two classes are active at a time, and make way for the others once the player has merged
 * enough of both. The order and number of draws are part of the game: the server replays them.
 */
import type { ConsonantClass } from '@/ui/thai/script/initialConsonants';

import type { DealtConsonant, GridCell } from '../types';
import type { MergeResult } from './merging';
import {
  ALL_CLASSES,
  CLASS_DROP_PROBABILITY,
  type Consonant2048Tile,
  DROP_STRATEGY_WEIGHTS,
  type Draws,
  ROTATION_MASTERY_THRESHOLD,
} from './rules';

const MAX_MASTERY = 10;
const COVERAGE_CHOICE = 5;
/** So many tiles of one letter are enough. */
const FLOOD_COUNT = 4;
const UNKNOWN_ERROR_RATE = 0.5;

export interface ClassRotation {
  activeClasses: [ConsonantClass, ConsonantClass];
  supportClass: ConsonantClass;
  lockedClass: ConsonantClass;
  /** From 0 to 10. */
  mastery: Record<ConsonantClass, number>;
}

/** All by letter. */
export interface DropStats {
  countOnBoard: Record<string, number>;
  /** The turn of the latest drop. */
  lastAppearance: Record<string, number>;
  errorRate: Record<string, number>;
}

const pick = <Item>(items: readonly Item[], { random }: Draws): Item =>
  items[Math.floor(random() * items.length)];

// Classes

/** By binary insertion, with a coin at each step. */
export function shuffleClasses({ random }: Draws): ConsonantClass[] {
  return ALL_CLASSES.reduce<ConsonantClass[]>((order, next) => {
    let low = 0;
    let high = order.length;
    while (low < high) {
      const middle = Math.floor((low + high) / 2);
      if (random() < 0.5) high = middle;
      else low = middle + 1;
    }
    return [...order.slice(0, low), next, ...order.slice(low)];
  }, []);
}

export function createRandomClassRotation(draws: Draws): ClassRotation {
  const [first, second, supportClass, lockedClass] = shuffleClasses(draws);
  return {
    activeClasses: [first, second],
    supportClass,
    lockedClass,
    mastery: { A: 0, B: 0, C1: 0, C2: 0 },
  };
}

export function getClassDropProbability({
  activeClasses,
  supportClass,
}: ClassRotation): Record<ConsonantClass, number> {
  const { active, support, locked } = CLASS_DROP_PROBABILITY;
  const probabilityOf = (one: ConsonantClass) => {
    if (activeClasses.includes(one)) return active;
    return one === supportClass ? support : locked;
  };
  return { A: probabilityOf('A'), B: probabilityOf('B'), C1: probabilityOf('C1'), C2: probabilityOf('C2') };
}

export function selectClassByProbability(rotation: ClassRotation, { random }: Draws): ConsonantClass {
  const probability = getClassDropProbability(rotation);
  const draw = random();
  let sum = 0;
  const found = ALL_CLASSES.find((one) => {
    sum += probability[one];
    return draw < sum && probability[one] > 0;
  });
  return found ?? rotation.activeClasses[0];
}

export function updateMasteryFromMerges(rotation: ClassRotation, merges: readonly MergeResult[]) {
  const mastery = { ...rotation.mastery };
  for (const { resultTile } of merges) {
    if (resultTile) mastery[resultTile.class] = Math.min(MAX_MASTERY, mastery[resultTile.class] + 1);
  }
  return { ...rotation, mastery };
}

export const shouldRotate = ({ activeClasses, mastery }: ClassRotation): boolean =>
  activeClasses.every((one) => mastery[one] >= ROTATION_MASTERY_THRESHOLD);

export function executeRotation({
  activeClasses: [first, second],
  supportClass,
  lockedClass,
  mastery,
}: ClassRotation): ClassRotation {
  const [better, other] = mastery[first] >= mastery[second] ? [first, second] : [second, first];
  return {
    activeClasses: [supportClass, lockedClass],
    supportClass: better,
    lockedClass: other,
    mastery: { ...mastery, [supportClass]: 0, [lockedClass]: 0 },
  };
}

export function processClassRotation(rotation: ClassRotation, merges: readonly MergeResult[]): ClassRotation {
  const updated = updateMasteryFromMerges(rotation, merges);
  return shouldRotate(updated) ? executeRotation(updated) : updated;
}

// Letters

export function selectDropStrategy({ random }: Draws): keyof typeof DROP_STRATEGY_WEIGHTS {
  const { pairing, coverage } = DROP_STRATEGY_WEIGHTS;
  const draw = random();
  if (draw < pairing) return 'pairing';
  return draw < pairing + coverage ? 'coverage' : 'weakness';
}

/** For a tile that has no partner yet: of the smallest value first, then of any. */
export function selectBySmartPairing(
  consonants: readonly DealtConsonant[],
  { lockedClass }: ClassRotation,
  tiles: readonly Consonant2048Tile[],
  draws: Draws,
): DealtConsonant | null {
  const classes = [...new Set(tiles.map((tile) => tile.class))].filter((one) => one !== lockedClass);
  const hasOdd = (one: ConsonantClass, values: Iterable<number>) => {
    const count = (value: number) =>
      tiles.filter((tile) => tile.class === one && tile.value === value).length;
    return [...values].some((value) => count(value) % 2 === 1);
  };
  const allValues = new Set(tiles.map(({ value }) => value));
  const lists = [[2], allValues].map((values) => classes.filter((one) => hasOdd(one, values)));
  for (const list of lists) {
    if (list.length === 0) continue;
    const chosen = pick(list, draws);
    const letters = consonants.filter((consonant) => consonant.class === chosen);
    if (letters.length > 0) return pick(letters, draws);
  }
  return null;
}

/** One that hasn't dropped for long. */
export function selectByCoverage(
  pool: readonly DealtConsonant[],
  { lastAppearance }: DropStats,
  turn: number,
  draws: Draws,
): DealtConsonant {
  const turnsSince = ({ thaiLetter }: DealtConsonant) => turn - (lastAppearance[thaiLetter] ?? 0);
  const longest = [...pool].sort((a, b) => turnsSince(b) - turnsSince(a)).slice(0, COVERAGE_CHOICE);
  return pick(longest, draws);
}

/** One that the player gets wrong, more likely than another. A letter without errors weighs as much as an unknown one. */
export function selectByWeakness(
  pool: readonly DealtConsonant[],
  { errorRate }: DropStats,
  { random }: Draws,
): DealtConsonant {
  const weights = pool.map(({ thaiLetter }) => 0.1 + (errorRate[thaiLetter] || UNKNOWN_ERROR_RATE));
  let rest = random() * weights.reduce((sum, weight) => sum + weight, 0);
  const index = weights.findIndex((weight) => {
    rest -= weight;
    return rest <= 0;
  });
  return pool.at(index)!;
}

export function applyAntiFloodConstraint(
  chosen: DealtConsonant,
  pool: readonly DealtConsonant[],
  { countOnBoard }: DropStats,
  draws: Draws,
): DealtConsonant {
  const isRare = ({ thaiLetter }: DealtConsonant) => (countOnBoard[thaiLetter] ?? 0) < FLOOD_COUNT;
  if (isRare(chosen)) return chosen;
  const others = pool.filter(isRare);
  return others.length > 0 ? pick(others, draws) : chosen;
}

export function selectConsonantToDrop(
  consonants: readonly DealtConsonant[],
  rotation: ClassRotation,
  stats: DropStats,
  turn: number,
  tiles: readonly Consonant2048Tile[],
  draws: Draws,
): DealtConsonant {
  const ofClass = (one: ConsonantClass) => consonants.filter((consonant) => consonant.class === one);
  const strategy = selectDropStrategy(draws);
  if (strategy === 'pairing' && tiles.length > 0) {
    const partner = selectBySmartPairing(consonants, rotation, tiles, draws);
    if (partner) return applyAntiFloodConstraint(partner, ofClass(partner.class), stats, draws);
  }
  const pool = ofClass(selectClassByProbability(rotation, draws));
  if (pool.length === 0) {
    const open = consonants.filter((consonant) => consonant.class !== rotation.lockedClass);
    return pick(open.length > 0 ? open : consonants, draws);
  }
  const select = {
    coverage: () => selectByCoverage(pool, stats, turn, draws),
    weakness: () => selectByWeakness(pool, stats, draws),
    pairing: () => pick(pool, draws),
  };
  return applyAntiFloodConstraint(select[strategy](), pool, stats, draws);
}

/** `letter`: has just dropped. */
export function updateDropStats(
  { lastAppearance, errorRate }: DropStats,
  tiles: readonly Consonant2048Tile[],
  turn: number,
  letter?: string,
): DropStats {
  const countOnBoard: Record<string, number> = {};
  for (const { consonant } of tiles) countOnBoard[consonant] = (countOnBoard[consonant] ?? 0) + 1;
  return {
    countOnBoard,
    lastAppearance: { ...lastAppearance, ...(letter !== undefined && { [letter]: turn }) },
    errorRate,
  };
}

export function createTile(
  { thaiLetter, initialSound, thaiName, sampleWord, ...consonant }: DealtConsonant,
  value: number,
  cell: GridCell,
  draws: Draws,
): Consonant2048Tile {
  return {
    id: draws.nextTileId(),
    value,
    class: consonant.class,
    consonant: thaiLetter,
    initialSound,
    thaiName,
    sampleWord,
    gridPosition: { ...cell },
    isNew: true,
  };
}
