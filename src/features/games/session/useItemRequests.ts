import { useEffect, useRef } from 'react';

import type { ItemKind } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';
import { useToast } from '@/stores/toastStore';

import type { GamesApiError } from '../api';
import { isInPlay } from './sessionFields';
import type { GameSessionController } from './types';

/** After these the run can't go on. */
const RUN_IS_GONE: readonly GamesApiError['kind'][] = ['expired', 'closed', 'notFound'];

/** For items that the player asks for: says why one wasn't to be had. */
export function useItemRequests({ phase, items, error, requestAssist, settle }: GameSessionController) {
  const { t } = useTranslation('games');
  const toast = useToast();
  const isAsking = useRef(false);

  useEffect(() => {
    isAsking.current = false;
  }, [items]);

  const tell = useStableCallback(({ kind, message }: GamesApiError) => {
    // A press without effect, as when no hint is left, is never answered. The pages after a game say themselves what failed.
    if (!isAsking.current || !isInPlay(phase)) return;
    isAsking.current = false;
    // The play screen has a dialog for that, unless the player is in another one.
    if (kind === 'network' && phase === 'playing') return;
    const endRun = { label: t('native.dialogs.endRun'), onPress: settle };
    toast.show(message, 'error', RUN_IS_GONE.includes(kind) ? { actionButton: endRun } : undefined);
  });
  useEffect(() => {
    if (error) tell(error);
  }, [error, tell]);

  return useStableCallback((kind: ItemKind, cardId?: string) => {
    isAsking.current = true;
    requestAssist(kind, cardId);
  });
}
