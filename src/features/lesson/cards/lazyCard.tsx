import { type ComponentType, lazy } from 'react';

import { downloadPart } from '@/platform/downloadPart';

export interface LazyCard {
  /** Fetches the card ahead of its step. */
  preload?: () => void;
}

/** For cards that bring a library of their own. Until one has arrived, its step shows the loading state. */
export function lazyCard<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> & LazyCard {
  let loading: Promise<{ default: ComponentType<Props> }> | null = null;
  const loadOnce = () => (loading ??= downloadPart(load).then((Card) => ({ default: Card })));
  return Object.assign(lazy(loadOnce) as unknown as ComponentType<Props>, {
    preload: () => void loadOnce(),
  });
}
