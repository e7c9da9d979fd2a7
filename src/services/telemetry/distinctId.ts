/** Who analytics records belong to: the signed-in user, else this installation under an id that says nothing. */
import { keyValueStore } from '@/platform/keyValueStore';
import { randomUuid } from '@/platform/randomBytes/randomUuid';

export interface DistinctId {
  /** The id in memory, or the empty text before it has been looked up. */
  held(): string;
  current(): Promise<string>;
  identify(userId: string): void;
  /** Forgets the user; the next record begins a new anonymous id. */
  reset(): void;
}

export function createDistinctId({
  userKey,
  anonymousKey,
}: {
  userKey: string;
  anonymousKey: string;
}): DistinctId {
  let heldId = '';
  let lookup: Promise<string> | null = null;
  let deletion: Promise<unknown> | null = null;
  /** Counts resets: a lookup that began before one must not bring a deleted id back. */
  let generation = 0;

  async function lookUp(): Promise<string> {
    const begun = generation;
    try {
      const stored = [await keyValueStore.getItem(userKey), await keyValueStore.getItem(anonymousKey)];
      const id = stored.find((value) => value?.trim()) ?? `anon_${randomUuid()}`;
      if (begun !== generation) return id;
      if (heldId) return heldId; // identified meanwhile
      heldId = id;
      if (!stored.includes(id)) keyValueStore.setItem(anonymousKey, id).catch(warnNotStored);
      return id;
    } finally {
      if (begun === generation) lookup = null;
    }
  }

  return {
    held: () => heldId,
    async current() {
      while (deletion) await deletion;
      if (heldId) return heldId;
      lookup ??= lookUp();
      return lookup;
    },
    identify(userId) {
      heldId = userId;
      keyValueStore.setItem(userKey, userId).catch(warnNotStored);
    },
    reset() {
      generation++;
      heldId = '';
      lookup = null;
      const own = Promise.all([keyValueStore.removeItem(userKey), keyValueStore.removeItem(anonymousKey)])
        .catch(warnNotStored)
        .finally(() => {
          if (deletion === own) deletion = null;
        });
      deletion = own;
    },
  };
}

function warnNotStored(error: unknown): void {
  console.warn('[analytics] Identity not stored:', error);
}
