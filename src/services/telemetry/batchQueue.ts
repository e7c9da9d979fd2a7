/** Collects records and sends them together: when enough wait, when the first has waited long enough, or on demand. */

const MAX_WAITING = 200;

interface Entry<Item> {
  /** Still being built, perhaps; null when that failed. */
  item: Promise<Item | null>;
  isRetry: boolean;
}

interface BatchQueueOptions<Item> {
  batchSize: number;
  delayMs: number;
  /** Answers whether the batch arrived. Each record gets two tries. */
  send: (batch: Item[]) => Promise<boolean>;
}

export interface BatchQueue<Item> {
  add(item: Promise<Item | null>, options?: { urgent?: boolean }): void;
  /** Sends what waits. While a batch is under way: its outcome, and what waits then follows it. */
  flush(): Promise<boolean>;
  /** Sends what waits now, after any batch under way. */
  flushAll(): Promise<boolean>;
}

export function createBatchQueue<Item>({
  batchSize,
  delayMs,
  send,
}: BatchQueueOptions<Item>): BatchQueue<Item> {
  let waiting: Entry<Item>[] = [];
  let underWay: Promise<boolean> | null = null;
  let flushWanted = false;
  let timer: ReturnType<typeof setTimeout> | null = null;

  function armTimer(): void {
    timer ??= setTimeout(() => {
      timer = null; // or none could be armed after a batch that is under way now
      void flush();
    }, delayMs);
  }

  function flush(): Promise<boolean> {
    if (underWay) {
      flushWanted = true;
      return underWay;
    }
    if (timer) clearTimeout(timer);
    timer = null;
    underWay = sendWaiting().then((arrived) => {
      underWay = null;
      const goOn = arrived && (flushWanted || waiting.length >= batchSize);
      flushWanted = false;
      if (goOn) void flush();
      else if (waiting.length > 0) armTimer();
      return arrived;
    });
    return underWay;
  }

  async function sendWaiting(): Promise<boolean> {
    const entries = waiting;
    waiting = [];
    const built: { item: Item; isRetry: boolean }[] = [];
    for (const entry of entries) {
      const item = await entry.item;
      if (item !== null) built.push({ item, isRetry: entry.isRetry });
    }
    if (built.length === 0) return true;
    if (await send(built.map(({ item }) => item))) return true;
    const secondTry = built
      .filter(({ isRetry }) => !isRetry)
      .map(({ item }) => ({ item: Promise.resolve(item), isRetry: true }));
    waiting = [...secondTry, ...waiting].slice(-MAX_WAITING);
    return false;
  }

  return {
    add(item, { urgent = false } = {}) {
      waiting.push({ item, isRetry: false });
      waiting = waiting.slice(-MAX_WAITING);
      if (urgent) queueMicrotask(() => void flush());
      else if (waiting.length >= batchSize) void flush();
      else armTimer();
    },
    flush,
    async flushAll() {
      while (underWay) await underWay;
      return flush();
    },
  };
}
