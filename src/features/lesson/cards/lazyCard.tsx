import { type ComponentType, lazy, useState } from 'react';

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
  let loaded: ComponentType<Props> | null = null;
  const loadOnce = () =>
    (loading ??= downloadPart(load).then((Card) => {
      loaded = Card;
      return { default: Card };
    }));
  const ArrivingCard = lazy(loadOnce) as unknown as ComponentType<Props>;

  /** One that is here already shows without a loading state. */
  function LazyCard(props: Props) {
    const [Card] = useState(() => loaded ?? ArrivingCard);
    return <Card {...props} />;
  }
  return Object.assign(LazyCard, { preload: () => void loadOnce() });
}
