/** How often an item may still be used: by the rules of a game, and by what the server has counted. */
import { type AllowanceKey, getGameMeta } from './gameRegistry';
import type { GameId, ItemKind } from './vocabulary';

export interface ItemUsage {
  used: number;
  /** Negative: without limit. */
  limit: number;
}

/** What the server has counted in this run. Kinds that the run doesn't offer have no entry. */
export type ItemLedger = Partial<Record<ItemKind, ItemUsage>>;

/** The kinds that share one allowance with this one. */
export function itemSlotKinds(gameId: GameId, kind: ItemKind): readonly ItemKind[] {
  const shared: readonly ItemKind[] = getGameMeta(gameId).spellingAssistKinds;
  return shared.includes(kind) ? shared : [kind];
}

/** Of kinds that share an allowance, together; null when the run offers none of them. */
export function assistUsage(items: ItemLedger, kinds: readonly ItemKind[]): ItemUsage | null {
  const entries = kinds.flatMap((kind) => items[kind] ?? []);
  const last = entries.at(-1);
  return last ? { used: entries.reduce((sum, { used }) => sum + used, 0), limit: last.limit } : null;
}

/** For an engine's own limits. */
export function perGameItemLimit(gameId: GameId, key: AllowanceKey): number {
  const limit = getGameMeta(gameId).items[key];
  if (limit === undefined) throw new Error(`GAME_REGISTRY.${gameId} 缺少 ${key} 额度`);
  if (limit < 0) {
    throw new Error(
      `GAME_REGISTRY.${gameId}.${key} 是 ${limit}（不限）：引擎按 used >= limit 判定，不支持不限`,
    );
  }
  return limit;
}

/** What the help button in a game's header does; null for a game without one. */
export type HeaderAssist = 'peek' | 'hint' | 'restart' | null;

/** The kinds whose rest stands beside that button. */
export function headerAssistKinds(gameId: GameId, headerAssist?: HeaderAssist): readonly ItemKind[] {
  if (headerAssist === 'peek') return ['peek'];
  if (headerAssist !== 'hint') return [];
  const { spellingAssistKinds } = getGameMeta(gameId);
  return spellingAssistKinds.length > 0 ? spellingAssistKinds : ['hint'];
}

/** null when it isn't known or has no limit. */
export function assistRemaining(items: ItemLedger | null, kinds: readonly ItemKind[]): number | null {
  const usage = items && assistUsage(items, kinds);
  if (!usage || usage.limit < 0) return null;
  return Math.max(0, usage.limit - usage.used);
}

/** `used`: this kind was already paid for with the current word. */
export function oncePerWordAssistBlocked(remaining: number | null, used: boolean): boolean {
  return remaining !== null && remaining <= 0 && !used;
}
