import { failureText } from '@/platform/failures';
import { audioService } from '@/services/audio/audioService';
import { audioLogger } from '@/services/telemetry';

import type { GameAudioCard } from '../engines/cards';

/** So that the first sound of each word needn't wait for the network. */
export function prefetchGameAudio(cards: readonly GameAudioCard[]): void {
  const addresses = Object.fromEntries(
    cards.flatMap(({ thai, audioUrl }) => (audioUrl ? [[thai, audioUrl]] : [])),
  );
  const count = Object.keys(addresses).length;
  if (count === 0) return;
  audioService.prefetchFromCdnUrls(addresses).catch((error: unknown) => {
    audioLogger.warn('游戏读音预取失败', { count, error: failureText(error, 120) });
  });
}
