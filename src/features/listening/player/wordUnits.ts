import { fetchListenUnits } from '../api';
import { isListenInvalidWord } from '../listenErrors';
import type { ListenQueueItem, ListenUnit } from '../types';
import { useListenSessionStore } from './listenSessionStore';
import type { ListenSession } from './session';

const UNITS_AHEAD = 20;
/** For the word that is about to play: few, so that they come soon. */
const UNITS_AT_ONCE = 3;

/** Fetches what is played of each word, ahead of time where it can. */
export class WordUnits {
  private unitsInFlight = new Map<string, Promise<void>>();

  constructor(private readonly session: ListenSession) {}

  freshUnit({ wordId, senseKey }: ListenQueueItem): ListenUnit | null {
    const unit = useListenSessionStore.getState().units[wordId];
    return unit?.senseKey === senseKey ? unit : null;
  }

  /** Null when the server has nothing for the word. */
  async ensureUnit(item: ListenQueueItem, index: number): Promise<ListenUnit | null> {
    const unit = this.freshUnit(item);
    if (unit) return unit;
    try {
      await (this.unitsInFlight.get(item.wordId) ?? this.fetchUnits(index, UNITS_AT_ONCE));
    } catch (error) {
      // Another word of the batch may be to blame.
      if (!isListenInvalidWord(error)) throw error;
      await this.retrySingleUnit(item);
    }
    return this.freshUnit(item);
  }

  /** Those that are missing from there on. */
  async fetchUnits(start: number, limit = UNITS_AHEAD): Promise<void> {
    const missing = useListenSessionStore
      .getState()
      .queue.slice(Math.max(0, start))
      .filter((item) => !this.freshUnit(item) && !this.unitsInFlight.has(item.wordId))
      .slice(0, limit);
    if (missing.length === 0) return;
    const request = this.request(missing);
    for (const { wordId } of missing) this.unitsInFlight.set(wordId, request);
    try {
      await request;
    } finally {
      for (const { wordId } of missing) {
        if (this.unitsInFlight.get(wordId) === request) this.unitsInFlight.delete(wordId);
      }
    }
  }

  /** How many words right after the current one are at hand. */
  fetchedAhead(): number {
    const { queue, index } = useListenSessionStore.getState();
    const ahead = queue.slice(index + 1);
    const firstMissing = ahead.findIndex((item) => !this.freshUnit(item));
    return firstMissing < 0 ? ahead.length : firstMissing;
  }

  async prefetchUnits(): Promise<void> {
    if (this.fetchedAhead() < UNITS_AHEAD) await this.fetchUnits(useListenSessionStore.getState().index);
  }

  endSession(): void {
    this.unitsInFlight.clear();
  }

  private async retrySingleUnit(item: ListenQueueItem): Promise<void> {
    try {
      await this.request([item]);
    } catch (error) {
      if (!isListenInvalidWord(error)) throw error;
    }
  }

  private async request(items: ListenQueueItem[]): Promise<void> {
    const { signal } = this.session.generation;
    const units = await fetchListenUnits(items.map(({ wordId, senseKey }) => ({ wordId, senseKey })));
    if (!signal.aborted) useListenSessionStore.getState().addUnits(units);
  }
}
