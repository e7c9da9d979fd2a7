import type { ComponentProps } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { NumberHero } from '@/ui/numbers/NumberHero';

/** The heroes of all boards keep this much room, whatever they show, so that the board below stays where it is. */
export const HERO_HEIGHT = 119;

interface PlaceHeroProps extends Omit<ComponentProps<typeof NumberHero>, 'primary' | 'size'> {
  rank: number;
}

const NARROW_PHONE = 390;

/** The learner's place. On phones a long number is smaller, or the figures beside it would have to go below it. */
export function PlaceHero({ rank, ...hero }: PlaceHeroProps) {
  const { t } = useTranslation('leaderboard');
  const { width, tier } = useWindowSize();
  const length = String(rank).length + (width < NARROW_PHONE ? 1 : 0);
  const phoneSize = length < 3 ? 'lg' : length === 3 ? 'md' : 'sm';
  return (
    <NumberHero
      {...hero}
      titleLevel={2}
      size={tier === 'compact' ? phoneSize : 'lg'}
      primary={{ value: rank, unit: t('native.rankUnit') }}
    />
  );
}
