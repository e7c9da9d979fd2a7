import { create } from 'zustand';

/** What toasts have to stay above: footers and action bars of screens, and of the bodies of sheets. */
interface AnchorState {
  /** Heights above the screen's bottom by anchor id, always greater than 0. */
  screen: Record<string, number>;
  /** Heights of the sheet bodies by scope id. */
  scopeHeights: Record<string, number>;
  /** Tops within the sheet body by anchor id. */
  scoped: Record<string, { scope: string; top: number }>;
}

export const useAnchorStore = create<AnchorState>(() => ({ screen: {}, scopeHeights: {}, scoped: {} }));

function withEntry<T>(table: Record<string, T>, id: string, value: T | null): Record<string, T> {
  if (value === null) {
    if (!(id in table)) return table;
    const { [id]: _removed, ...rest } = table;
    return rest;
  }
  return table[id] === value ? table : { ...table, [id]: value };
}

export function setScreenAnchor(id: string, height: number | null | undefined) {
  const value = height != null && height > 0 ? height : null;
  useAnchorStore.setState(({ screen }) => ({ screen: withEntry(screen, id, value) }));
}

export function setScopeHeight(scope: string, height: number | null) {
  useAnchorStore.setState(({ scopeHeights }) => ({ scopeHeights: withEntry(scopeHeights, scope, height) }));
}

export function setScopedAnchor(id: string, anchor: { scope: string; top: number } | null) {
  useAnchorStore.setState(({ scoped }) => ({ scoped: withEntry(scoped, id, anchor) }));
}

export function highestScreenAnchor({ screen }: AnchorState, exceptId?: string): number {
  return Math.max(0, ...Object.keys(screen).map((id) => (id === exceptId ? 0 : screen[id])));
}

export function highestScopedAnchor({ scopeHeights, scoped }: AnchorState, scope: string): number {
  const height = scopeHeights[scope];
  if (height === undefined) return 0;
  return Math.max(
    0,
    ...Object.values(scoped).map((anchor) => (anchor.scope === scope ? height - anchor.top : 0)),
  );
}
