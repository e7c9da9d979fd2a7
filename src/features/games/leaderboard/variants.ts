/** The boards that one game has: for each difficulty, with infinite mode and without. */
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { DIFFICULTIES, type Difficulty, type GameId } from '@/features/gameKit/vocabulary';

export interface BoardVariant {
  difficulty: Difficulty | null;
  infiniteUsed: boolean;
}

const STANDARD = 'std';
const INFINITE_ENDING = ':infinite';

const isDifficulty = (value: string): value is Difficulty =>
  (DIFFICULTIES as readonly string[]).includes(value);

export function parseVariant(gameId: GameId, variant: string): BoardVariant {
  const { hasInfinite, difficulties } = getGameMeta(gameId);
  const infiniteUsed = variant.endsWith(INFINITE_ENDING);
  const base = infiniteUsed ? variant.slice(0, -INFINITE_ENDING.length) : variant;
  if (infiniteUsed && !hasInfinite) throw new Error(`${gameId} 没有无限模式：${variant}`);
  if (difficulties.length === 0) {
    if (base !== STANDARD) throw new Error(`${gameId} 的变体只有 ${STANDARD}：${variant}`);
    return { difficulty: null, infiniteUsed };
  }
  if (!isDifficulty(base) || !difficulties.includes(base)) throw new Error(`${gameId} 没有难度 ${base}`);
  return { difficulty: base, infiniteUsed };
}

export const defaultVariant = (gameId: GameId): string => getGameMeta(gameId).difficulties[0] ?? STANDARD;

interface VariantParts {
  difficulty?: Difficulty | null;
  infiniteUsed: boolean;
}

export function variantOf(gameId: GameId, { difficulty, infiniteUsed }: VariantParts): string {
  const { hasInfinite, difficulties } = getGameMeta(gameId);
  if (infiniteUsed && !hasInfinite) throw new Error(`${gameId} 没有无限模式`);
  if (difficulties.length === 0 && difficulty) throw new Error(`${gameId} 没有难度`);
  if (difficulties.length > 0 && !difficulty) throw new Error(`${gameId} 必须带难度`);
  if (difficulty && !difficulties.includes(difficulty)) throw new Error(`${gameId} 没有难度 ${difficulty}`);
  return `${difficulty ?? STANDARD}${infiniteUsed ? INFINITE_ENDING : ''}`;
}
