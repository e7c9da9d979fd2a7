/** One voice message sounds at a time, whichever bubble it was started from. */
import { create } from 'zustand';

import { audioService } from '@/services/audio/audioService';

import { resolveVoiceAudioPayload } from '../attachments/voiceAudio';

interface Press {
  /** Whose button was pressed. */
  bubble: object;
}

const useActivePress = create<{ press: Press | null }>(() => ({ press: null }));

const isActive = (bubble: object) => useActivePress.getState().press?.bubble === bubble;

/** True from the press on, also while the sound is still being fetched. */
export function useVoicePlaying(bubble: object): boolean {
  return useActivePress(({ press }) => press?.bubble === bubble);
}

export async function playVoice(bubble: object, url: string, mediaType: string | undefined): Promise<void> {
  const press = { bubble };
  useActivePress.setState({ press });
  try {
    const stopping = audioService.stop();
    const generation = audioService.getPlayGeneration();
    await stopping;
    const { base64, format } = await resolveVoiceAudioPayload(url, mediaType);
    // Meanwhile it was stopped, or something else began to sound or to record.
    if (!audioService.isPlayActive(generation)) return;
    await audioService.playFromBase64(base64, format);
  } catch (error) {
    console.warn('[VoiceMessageBubble] playback failed', error);
  } finally {
    if (useActivePress.getState().press === press) useActivePress.setState({ press: null });
  }
}

export async function stopVoice(bubble: object): Promise<void> {
  if (!isActive(bubble)) return;
  useActivePress.setState({ press: null });
  // A stop that the player doesn't answer is logged there.
  await audioService.stop().catch(() => {});
}
