import { type RefObject, useState } from 'react';
import type { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { assistRemaining, headerAssistKinds, type ItemLedger } from '@/features/gameKit/itemAllowances';
import type { GameId, ItemKind } from '@/features/gameKit/vocabulary';

import type { HeaderAssist } from '../chrome/types';
import { getGameDefinition } from '../gameDefinitions';

/** What the button has opened. */
export type HelpPanel = 'hint' | 'peek' | null;

interface HelpButtonOptions {
  gameId: GameId;
  items: ItemLedger | null;
  anchorRef: RefObject<View | null>;
  onUseItem: (kind: ItemKind) => void;
  onRestart: () => void;
}

/** The help button in the header: some games have a menu or a question behind it, others a hint at once. */
export function useHelpButton({ gameId, items, anchorRef, onUseItem, onRestart }: HelpButtonOptions) {
  const [panel, setPanel] = useState<HelpPanel>(null);
  const { headerAssist } = getGameDefinition(gameId);
  const remaining = assistRemaining(items, headerAssistKinds(gameId, headerAssist));

  const onPress = () => {
    if (headerAssist === 'restart') onRestart();
    else if (headerAssist === 'peek') setPanel('peek');
    else if (getGameMeta(gameId).spellingAssistKinds.length > 0) setPanel('hint');
    else onUseItem('hint');
  };
  const assist: HeaderAssist | null = headerAssist && {
    kind: headerAssist,
    remaining,
    disabled: headerAssist === 'peek' && remaining === 0,
    anchorRef,
    onPress,
  };
  return { assist, panel, closePanel: () => setPanel(null) };
}
