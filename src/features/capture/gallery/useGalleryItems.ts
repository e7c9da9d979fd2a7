import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { failureText } from '@/platform/failures';
import { appLogger } from '@/services/telemetry';

import { fetchCapEntries, fetchCapEntry, getLensCapture } from '../api';
import {
  type CapGalleryRemoval,
  rememberCapEntries,
  rememberLensCaptures,
  subscribeCapGalleryRemoval,
} from '../captureMemory';
import type { CapEntry, CapEntryPage, CapGalleryStats } from '../types';
import { useCursorList } from './useCursorList';
import { useLensHistory } from './useLensHistory';
import { pickSelected, type SelectedLookup, useSelectedLookup } from './useSelectedLookup';

const PAGE_SIZE = 20;

async function fetchEntries(limit: number, cursor?: string | null): Promise<CapEntryPage> {
  const page = await fetchCapEntries(limit, cursor);
  if (!page.success) throw new Error('[cap-gallery] /api/cap/entries returned success=false');
  return page;
}

/** The collected words with their totals, which the newest request decides. */
function useSnaps() {
  const [stats, setStats] = useState<CapGalleryStats | null>(null);
  const newestStats = useRef(0);
  const list = useCursorList<CapEntry, CapEntryPage>(
    async (cursor) => {
      const page = await fetchEntries(PAGE_SIZE, cursor);
      return { ...page, items: page.entries };
    },
    (page) => {
      newestStats.current++;
      setStats(page.stats ?? null);
    },
  );

  async function refreshStats() {
    const request = ++newestStats.current;
    const keep = (known: CapGalleryStats | null) => {
      if (request === newestStats.current) setStats(known);
    };
    try {
      keep((await fetchEntries(1)).stats ?? null);
    } catch (error) {
      appLogger.error('[cap-gallery] refresh stats failed', { error: failureText(error) });
      keep(null);
    }
  }

  return { list, stats, refreshStats: () => void refreshStats() };
}

/** What the detail pane shows of one list. */
function useSelection<Item extends { id: string }>(
  routeId: string | null,
  { split, loading, items }: { split: boolean; loading: boolean; items: readonly Item[] },
  fetchItem: (id: string) => Promise<Item>,
) {
  const [lastId, setLastId] = useState<string | null>(null);
  const lookup: SelectedLookup<Item> = useSelectedLookup(
    routeId ?? lastId,
    split && !loading,
    items,
    fetchItem,
  );
  const isSettled = split && !lookup.pending && !lookup.failed;
  const known = lookup.item ? [...items, lookup.item] : items;
  const selected = isSettled ? pickSelected(known, [routeId, lastId]) : null;
  if (selected && selected.id !== lastId) setLastId(selected.id);
  return {
    selected,
    lookup,
    lastId,
    forget(id: string) {
      setLastId((last) => (last === id ? null : last));
      lookup.forget(id);
    },
  };
}

/** Both lists of the gallery, and what of them is selected on a wide window. */
export function useGalleryItems(route: { entry: string | null; scan: string | null }, split: boolean) {
  const snaps = useSnaps();
  const scans = useLensHistory();
  const entrySelection = useSelection(
    route.entry,
    { split, loading: snaps.list.loading, items: snaps.list.items },
    fetchCapEntry,
  );
  const scanSelection = useSelection(
    route.scan,
    { split, loading: scans.loading, items: scans.captures },
    getLensCapture,
  );

  useEffect(() => rememberCapEntries(snaps.list.items), [snaps.list.items]);
  useEffect(() => rememberLensCaptures(scans.captures), [scans.captures]);

  const drop = useEffectEvent(({ kind, id }: CapGalleryRemoval) => {
    if (kind === 'scan') {
      scanSelection.forget(id);
      scans.removeCapture(id);
      return;
    }
    entrySelection.forget(id);
    snaps.list.removeById(id);
    snaps.refreshStats();
  });
  useEffect(() => subscribeCapGalleryRemoval((removal) => drop(removal)), []);

  return { snaps, scans, entrySelection, scanSelection };
}
