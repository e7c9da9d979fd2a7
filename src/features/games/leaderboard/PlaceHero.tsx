import type { ComponentProps } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { NumberHero } from '@/ui/numbers/NumberHero';

/** The heroes of all boards keep this much room, whatever they show, so that the board below stays where it is. */
export const HERO_HEIGHT = 119;

interface PlaceHeroProps extends Omit<ComponentProps<typeof NumberHero>, 'primary' | 'size'> {
  rank: number;
}

/** The learner's place. On phones a long number is smaller, or the figures beside it would have to go below it. */
export function PlaceHero({ rank, ...hero }: PlaceHeroProps) {
  const { t } = useTranslation('leaderboard');
  const isPhone = useWindowSize().tier === 'compact';
  const longSize = rank < 1000 ? 'md' : 'sm';
  return (
    <NumberHero
      {...hero}
      titleLevel={2}
      size={isPhone && rank > 99 ? longSize : 'lg'}
      primary={{ value: rank, unit: t('native.rankUnit') }}
    />
  );
}
