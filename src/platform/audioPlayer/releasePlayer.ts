import type { AudioPlayer } from 'expo-audio';

/** Silences the player and frees it. `remove` alone lets it play on until the script's memory is next cleaned up. */
export function releasePlayer(player: AudioPlayer): void {
  player.remove();
  player.release();
}
