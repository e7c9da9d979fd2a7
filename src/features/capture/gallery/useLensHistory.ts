import { useRef, useState } from 'react';

import { deleteLensCapture, listLensCaptures } from '../api';
import type { LensCapture } from '../types';
import { type CursorList, useCursorList } from './useCursorList';

const PAGE_SIZE = 20;

export interface LensHistory extends Omit<CursorList<LensCapture>, 'items' | 'setError' | 'removeById'> {
  captures: LensCapture[];
  /** Whose deletion is under way. */
  deletingIds: ReadonlySet<string>;
  /** How many scans there are; null until the server has said so. */
  total: number | null;
  /** Fails with the request. */
  deleteCapture: (id: string) => Promise<void>;
  /** For one that was deleted elsewhere. */
  removeCapture: (id: string) => void;
}

/** The saved photos of text, newest first. */
export function useLensHistory({ limit = PAGE_SIZE } = {}): LensHistory {
  const [total, setTotal] = useState<number | null>(null);
  const [deletingIds, setDeletingIds] = useState<ReadonlySet<string>>(new Set());
  const removed = useRef(new Set<string>());
  const { items, setError, removeById, ...list } = useCursorList(
    async (cursor) => {
      const page = await listLensCaptures({ limit, cursor });
      return { ...page, items: page.captures };
    },
    (page) => setTotal(page.total),
  );

  /** Both the deletion here and its announcement come by; it counts once. */
  function removeCapture(id: string) {
    if (removed.current.has(id)) return;
    removed.current.add(id);
    removeById(id);
    setTotal((known) => known && known - 1);
  }

  async function deleteCapture(id: string) {
    setDeletingIds((ids) => new Set(ids).add(id));
    try {
      await deleteLensCapture(id);
      removeCapture(id);
      setError(null);
    } catch (error) {
      setError(error);
      throw error;
    } finally {
      setDeletingIds((ids) => new Set([...ids].filter((other) => other !== id)));
    }
  }

  return { ...list, captures: items, deletingIds, total, deleteCapture, removeCapture };
}
