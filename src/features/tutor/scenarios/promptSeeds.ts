import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import type { ConversationStyle, CustomScenario } from '../types';

export type PromptSeedGroup = 'scenarios' | 'learning' | 'free';

export const PROMPT_SEED_GROUPS = ['scenarios', 'learning', 'free'] as const satisfies PromptSeedGroup[];

export const PROMPT_SEED_GROUP_ICONS: Record<PromptSeedGroup, VelmarionIconName> = {
  scenarios: 'place',
  learning: 'menu_book',
  free: 'forum',
};

/** The topics of each group: the key of its text, and its icon. */
export const BUILT_IN_PROMPT_SEEDS = {
  scenarios: [
    { key: 'coffeeShop', icon: 'local_cafe' },
    { key: 'taxi', icon: 'local_taxi' },
  ],
  learning: [
    { key: 'greetings', icon: 'waving_hand' },
    { key: 'kraapKa', icon: 'chat' },
  ],
  free: [
    { key: 'thaiFood', icon: 'restaurant' },
    { key: 'bangkok', icon: 'location_city' },
  ],
} as const satisfies Record<PromptSeedGroup, { key: string; icon: VelmarionIconName }[]>;

/** How Tiko had better answer to a topic of each group. */
export const PROMPT_SEED_STYLES: Record<PromptSeedGroup, ConversationStyle> = {
  scenarios: 'teaching',
  learning: 'learning',
  free: 'free',
};

/** What a learner's own topic puts into the composer. */
export const openingOf = ({ opening, objective }: CustomScenario): string => opening || objective;
