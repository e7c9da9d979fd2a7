import { listeningAudio } from '@/platform/listeningPlayer/listeningPlayer';
import { createPlainPlayer } from '@/platform/plainPlayer/plainPlayer';
import { audioService } from '@/services/audio/audioService';
import { resolvePublicMediaOrigin } from '@/services/mediaOrigin';

import type { AddLog } from './addLog';
import { GREETING } from './samples';

const LONGEST_TEST_MS = 10_000;

/** A failure isn't caught: the app's own handling of errors gets it. */
export async function resetAudio(addLog: AddLog): Promise<void> {
  addLog('Audio: resetAndDiagnose...');
  await audioService.resetAndDiagnose();
  addLog('Audio: reset complete, try playing now');
}

export async function playGreeting(addLog: AddLog): Promise<void> {
  addLog(`Audio: playing "${GREETING}" — Azure Neural...`);
  try {
    await audioService.play(GREETING);
    addLog('Audio: play resolved OK');
  } catch (error) {
    addLog(`Audio: play FAILED — ${error}`);
  }
}

export async function playSyllable(addLog: AddLog): Promise<void> {
  addLog('Audio: single syllable "อุ" — Azure (rate=slow)...');
  try {
    await audioService.play('อุ');
    addLog('Audio: single syllable done');
  } catch (error) {
    addLog(`Audio: single syllable FAILED — ${error}`);
  }
}

async function createSamplePlayer(addLog: AddLog) {
  addLog('Audio: creating a player directly with an HTTPS URL...');
  await listeningAudio.setSessionActive(true);
  await listeningAudio.configureSession();
  return createPlainPlayer(`${resolvePublicMediaOrigin()}/media/samples/greeting.ogg`);
}

/** Past the audio service and its files. Resolves when the test has ended. */
export async function playSampleDirectly(addLog: AddLog): Promise<void> {
  let player: Awaited<ReturnType<typeof createSamplePlayer>>;
  try {
    player = await createSamplePlayer(addLog);
  } catch (error) {
    addLog(`Audio: HTTPS test FAILED — ${error}`);
    return;
  }
  addLog('Audio: player created, waiting for load...');

  await new Promise<void>((resolve) => {
    let state = { isLoaded: false, isPlaying: false };
    let step: 'loading' | 'starting' | 'playing' = 'loading';
    const end = (message: string) => {
      addLog(message);
      clearTimeout(timer);
      subscription.remove();
      player.release();
      resolve();
    };
    const timer = setTimeout(() => {
      end(`Audio: HTTPS timeout — isLoaded=${state.isLoaded}, playing=${state.isPlaying}`);
    }, LONGEST_TEST_MS);
    const subscription = player.addStatusListener((status) => {
      state = status;
      const { isLoaded, isPlaying, duration, currentTime } = status;
      if (step === 'loading' && isLoaded) {
        addLog(`Audio: loaded (dur=${duration.toFixed(2)}), calling play()...`);
        step = 'starting';
        player.play();
      } else if (step === 'starting' && isPlaying) step = 'playing';
      else if (step === 'playing' && !isPlaying) {
        end(`Audio: HTTPS playback finished (ct=${currentTime.toFixed(2)})`);
      }
    });
  });
}
