import { keyValueStore } from '@/platform/keyValueStore';
import { ApiError, isNetworkFailure } from '@/services/apiErrors';
import { captureError } from '@/services/telemetry';

/** Refusals that say nothing about what was sent: it passes after a sign-in, an update of the app or a while. */
const PASSING_REFUSALS = [401, 426, 429];

/** Whether the server would say the same next time. */
export function isFinalRefusal(error: unknown): boolean {
  if (!(error instanceof ApiError) || isNetworkFailure(error)) return false;
  return error.status >= 400 && error.status < 500 && !PASSING_REFUSALS.includes(error.status);
}

/**
 * What the server hasn't taken yet. It stays on the device under its learner's id, through a sign-out and when the app is
 * closed.
 */
export function createOutbox<Item>(key: string) {
  type ItemsByLearner = Record<string, Item[]>;
  let lastChange: Promise<void> = Promise.resolve();

  async function read(): Promise<ItemsByLearner> {
    return JSON.parse((await keyValueStore.getItem(key)) ?? '{}');
  }

  /** One change after the other: two at once would both start from the same list. */
  function change(userId: string, edit: (items: Item[]) => Item[]): Promise<void> {
    lastChange = lastChange
      .then(async () => {
        const { [userId]: items = [], ...others } = await read();
        const edited = edit(items);
        const all = edited.length > 0 ? { ...others, [userId]: edited } : others;
        if (Object.keys(all).length > 0) await keyValueStore.setItem(key, JSON.stringify(all));
        else await keyValueStore.removeItem(key);
      })
      .catch((error) => captureError(error, 'runtime', { scope: key }));
    return lastChange;
  }

  const without = (item: Item) => (items: Item[]) =>
    items.filter((other) => JSON.stringify(other) !== JSON.stringify(item));

  return {
    async isEmpty(): Promise<boolean> {
      return Object.keys(await read()).length === 0;
    },
    async itemsOf(userId: string): Promise<Item[]> {
      return (await read())[userId] ?? [];
    },
    keep: (userId: string, item: Item) => change(userId, (items) => [...without(item)(items), item]),
    remove: (userId: string, item: Item) => change(userId, without(item)),
  };
}
