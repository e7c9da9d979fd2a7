/** Rules that several games share. */
import { z } from 'zod';

import type { Random } from '@/features/gameKit/seededRandom';
import type { ItemKind } from '@/features/gameKit/vocabulary';

import type { GameStatus, GridCell, Transition } from './types';

/** For an action that doesn't apply. */
export const unchanged = <State>(state: State): Transition<State, never> => ({ state, effects: [] });

// Hearts

interface Hearts {
  hearts: number;
  maxHearts: number;
  reviveUsed: number;
  reviveLimit: number;
  ended: boolean;
}

/** Of games that are lost with the last heart. */
export function heartsStatus({
  ended,
  hearts,
  reviveUsed,
  reviveLimit,
}: Omit<Hearts, 'maxHearts'>): GameStatus {
  if (ended) return 'ended';
  if (hearts > 0) return 'playing';
  return reviveUsed >= reviveLimit ? 'ended' : 'needs-revive';
}

/** Gives back that many hearts, but never more than the game began with. */
export function reviveHearts<State extends Hearts>(state: State, restored: number): State {
  if (heartsStatus(state) !== 'needs-revive') return state;
  const { maxHearts, reviveUsed } = state;
  return { ...state, hearts: Math.min(maxHearts, restored), reviveUsed: reviveUsed + 1 };
}

// Boards

/** Row by row. */
export function gridCells(rows: number, cols: number): GridCell[] {
  return Array.from({ length: rows * cols }, (_, index) => ({
    row: Math.floor(index / cols),
    col: index % cols,
  }));
}

/**
 * Ids such as "b1", "b2", going on after `last`. Each takes a draw whose value nobody needs: the server's replay counts
 * it too.
 */
export function idSequence(prefix: string, last: number, random: Random) {
  let sequence = last;
  return {
    next(): string {
      random();
      sequence++;
      return `${prefix}${sequence}`;
    },
    /** To be kept in the state. */
    last: () => sequence,
  };
}

// Summary

/** A whole percentage; `ofNothing` when there is nothing to count. */
export function wholePercent(part: number, whole: number, ofNothing: number): number {
  return whole === 0 ? ofNothing : Math.round((100 * part) / whole);
}

/** Only what was spent. */
export function spentItems(used: Partial<Record<ItemKind, number>>): Partial<Record<ItemKind, number>> {
  return Object.fromEntries(Object.entries(used).filter(([, count]) => count > 0));
}

// Actions

/** For an action without further fields. */
export const plainAction = <Type extends string>(type: Type) => z.object({ type: z.literal(type) });

/** The id of a block or card. */
export const tappedId = z.string().min(1);

/** One typed character. */
export const typedChar = z.string().refine((char) => [...char].length === 1, 'char 必须是一个字符');
