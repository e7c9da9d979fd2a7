import groups from './drillSets.json';
import type { DrillGroup, DrillKind } from './types';

/** Made from the word bank: npx tsx server/content/scriptDrills/check.ts --sets, then `npm run format`. */
export const DRILL_SETS = groups as readonly DrillGroup[];

export interface DrillOfflineGroup {
  id: string;
  kind: DrillKind;
  /** Questions that it would have. */
  available: number;
  reason: string;
}

/** Held back: too few everyday words for a drill. */
export const DRILL_OFFLINE_GROUPS: readonly DrillOfflineGroup[] = [
  {
    id: 'vl-uu2-u2',
    kind: 'listen-vowel-length',
    available: 2,
    reason: '最小对立组 1 组，去掉没有音频的词后剩 2 个词，不足 5 题',
  },
  {
    id: 'vl-oo-o',
    kind: 'listen-vowel-length',
    available: 4,
    reason: '最小对立组 2 组，去掉没有音频的词后剩 4 个词，不足 5 题',
  },
];
