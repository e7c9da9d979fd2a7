/** What the hint menu of the spelling games offers for the current word, and what each help costs. */
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import {
  assistRemaining,
  type ItemLedger,
  oncePerWordAssistBlocked,
} from '@/features/gameKit/itemAllowances';
import type { GameId, ItemKind } from '@/features/gameKit/vocabulary';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import { ELIMINATE_COUNT } from '../engines/wordle/rules';
import type { GamesTranslate, HintTarget } from '../types';

/** These give the word up, and are asked about first. */
export type GivesWordUp = 'skip' | 'revealWord';

export interface HintMenuEntry {
  key: 'audio' | 'ipa' | 'reveal' | 'eliminate' | GivesWordUp | 'allClues';
  icon: VelmarionIconName;
  title: string;
  subtitle: string;
  cost: string;
  /** With the cost, where there is one line for both. */
  menuLabel: string;
  disabled: boolean;
}

/** Of an item that has an allowance of its own. */
export function separateRemaining(items: ItemLedger, kind: GivesWordUp): number {
  const remaining = assistRemaining(items, [kind]);
  if (remaining === null) throw new Error(`道具账本缺少 ${kind} 额度`);
  return remaining;
}

export function hintsRemaining(gameId: GameId, items: ItemLedger | null): number | null {
  return assistRemaining(items, getGameMeta(gameId).spellingAssistKinds);
}

interface Offer {
  gameId: GameId;
  items: ItemLedger | null;
  /** null when no word can take a hint now. */
  target: HintTarget | null;
  hasClueList: boolean;
}

export function hintEntries(
  { gameId, items, target, hasClueList }: Offer,
  t: GamesTranslate,
): HintMenuEntry[] {
  if (!items) return [];
  const kinds: readonly ItemKind[] = getGameMeta(gameId).spellingAssistKinds;
  if (kinds.length === 0) throw new Error(`${gameId} 没有拼写提示`);
  const remaining = hintsRemaining(gameId, items);
  const isOut = remaining === 0;
  const cost = t('native.dialogs.hint.cost');
  const free = t('native.dialogs.hint.separate');
  const charged = (title: string) => ({ title, cost, menuLabel: `${title} · ${cost}` });

  const entries: HintMenuEntry[] = [
    {
      key: 'audio',
      icon: 'volume_up',
      ...charged(t('native.dialogs.hint.listen')),
      ...(target?.audioUsed && { cost: free, menuLabel: t('native.dialogs.hint.listenAgainMenu') }),
      subtitle: t(
        target?.audioUsed ? 'native.dialogs.hint.listenAgainDesc' : 'native.dialogs.hint.listenDesc',
      ),
      disabled: !target || oncePerWordAssistBlocked(remaining, target.audioUsed),
    },
    {
      key: 'ipa',
      icon: 'record_voice_over',
      ...charged(t('native.dialogs.hint.ipa')),
      subtitle: t(target && !target.hasIpa ? 'native.dialogs.hint.noIpa' : 'native.dialogs.hint.ipaDesc'),
      disabled: !target?.hasIpa || oncePerWordAssistBlocked(remaining, target.ipaUsed),
    },
    {
      key: 'reveal',
      icon: 'edit',
      ...charged(t('native.dialogs.hint.reveal')),
      subtitle: t('native.dialogs.hint.revealDesc'),
      disabled: isOut || !target?.canReveal,
    },
  ];
  if (kinds.includes('eliminate')) {
    entries.push({
      key: 'eliminate',
      icon: 'backspace',
      ...charged(t('native.dialogs.hint.eliminate', { count: ELIMINATE_COUNT })),
      subtitle: t('native.dialogs.hint.eliminateDesc'),
      disabled: isOut || !target?.canEliminate,
    });
  }
  if (gameId === 'wordle') {
    const n = separateRemaining(items, 'skip');
    entries.push({
      key: 'skip',
      icon: 'skip_next',
      title: t('native.dialogs.hint.skip'),
      subtitle: t('native.dialogs.hint.skipDesc', { n, count: n }),
      cost: free,
      menuLabel: t('native.dialogs.hint.skipMenu', { n }),
      disabled: n === 0 || !target,
    });
  }
  if (gameId === 'crossword') {
    const n = separateRemaining(items, 'revealWord');
    entries.push({
      key: 'revealWord',
      icon: 'spellcheck',
      title: t('native.dialogs.hint.revealWord'),
      subtitle: t('native.dialogs.hint.revealWordDesc', { n }),
      cost: free,
      menuLabel: t('native.dialogs.hint.revealWordMenu', { n }),
      disabled: n === 0 || !target,
    });
    if (hasClueList) {
      const label = t('crossword.allClues');
      const plain = { subtitle: '', cost: '', menuLabel: label, disabled: false };
      entries.push({ key: 'allClues', icon: 'format_list_bulleted', title: label, ...plain });
    }
  }
  return entries;
}
