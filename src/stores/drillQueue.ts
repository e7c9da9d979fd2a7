/** How often one item comes back in a run. */
export const DRILL_MAX_RETRIES = 3;

/** Brings wrongly answered items back later in the same run. Items are known by identity. */
export interface DrillQueue<Item> {
  /** Waiting to be asked again, in the order of the wrong answers. */
  carry: readonly Item[];
  retries: ReadonlyMap<Item, number>;
  /** There was no new batch when one was asked for. */
  exhausted: boolean;
}

export function createDrillQueue<Item>(): DrillQueue<Item> {
  return { carry: [], retries: new Map(), exhausted: false };
}

export function isDrillRetry<Item>(queue: DrillQueue<Item>, item: Item): boolean {
  return queue.retries.has(item);
}

export function drillAnswerWrong<Item>(queue: DrillQueue<Item>, item: Item): DrillQueue<Item> {
  const retries = queue.retries.get(item) ?? 0;
  if (retries >= DRILL_MAX_RETRIES) return queue;
  return {
    ...queue,
    carry: [...queue.carry, item],
    retries: new Map(queue.retries).set(item, retries + 1),
  };
}

/** The next items of the run: a new batch and then those that wait, or without a batch only the latter. */
export function drillNextChunk<Item>(
  queue: DrillQueue<Item>,
  batch?: readonly Item[] | null,
): { queue: DrillQueue<Item>; append: Item[] } {
  return {
    queue: { ...queue, carry: [], exhausted: batch?.length ? queue.exhausted : true },
    append: [...(batch ?? []), ...queue.carry],
  };
}
