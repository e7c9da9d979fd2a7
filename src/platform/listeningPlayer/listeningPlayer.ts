import { EventEmitter } from 'expo';
import { type AudioStatus, createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';

import { audioSession } from '../audioPlayer/audioSession';
import { releasePlayer } from '../audioPlayer/releasePlayer';
import { silentLoop } from '../audioPlayer/silentLoop';
import type { ListeningAudio, ListeningPlayerEvents, ListeningStatus } from './types';

export type * from './types';

const END_TOLERANCE_SECONDS = 0.05;

function toStatus(status: AudioStatus): ListeningStatus {
  const { didJustFinish, isLoaded, playing, currentTime, duration, error } = status;
  // iPhones tell of the standstill before they tell of the end.
  const isAtEnd = duration > 0 && currentTime >= duration - END_TOLERANCE_SECONDS;
  return {
    didJustFinish,
    isLoaded,
    playbackState: error ? 'failed' : status.playbackState,
    playing,
    timeControlStatus: isAtEnd ? 'ended' : status.timeControlStatus,
    reasonForWaiting: status.reasonForWaitingToPlay ?? null,
    currentTime,
    duration,
  };
}

export const listeningAudio: ListeningAudio = {
  setSessionActive(active) {
    audioSession.isFor = null;
    return setIsAudioActiveAsync(active);
  },

  async configureSession() {
    await setIsAudioActiveAsync(true);
    await setAudioModeAsync({
      playsInSilentMode: true,
      allowsRecording: false,
      shouldPlayInBackground: true,
      // The lock screen's controls ask for it.
      interruptionMode: 'doNotMix',
    });
    audioSession.isFor = 'listening';
  },

  createPlayer() {
    const events = new EventEmitter<ListeningPlayerEvents>();
    const player = createAudioPlayer(null, { keepAudioSessionActive: true });
    let shouldPlay = false;
    /** The sound has begun, and nobody has paused it. */
    let isSounding = false;
    const subscription = player.addListener('playbackStatusUpdate', (update) => {
      const status = toStatus(update);
      if (status.playing) isSounding = true;
      else if (isSounding && !status.didJustFinish && status.timeControlStatus === 'paused') rest();
      events.emit('status', status);
    });
    function rest(): void {
      isSounding = false;
      silentLoop.rest();
    }
    function play(): void {
      player.play();
      silentLoop.join();
    }
    async function playInOwnSession(): Promise<void> {
      try {
        await listeningAudio.configureSession();
      } catch (error) {
        console.warn('[listen] audio session could not be set up', error);
      }
      if (shouldPlay) play();
    }
    return {
      get paused() {
        return player.paused;
      },
      get status() {
        return toStatus(player.currentStatus);
      },
      replace(fileAddress) {
        isSounding = false;
        player.replace(fileAddress);
      },
      setRate: (rate) => player.setPlaybackRate(rate, 'high'),
      play() {
        shouldPlay = true;
        // While listening was paused, another sound of the app may have had the session.
        if (audioSession.isFor === 'listening') play();
        else void playInOwnSession();
      },
      pause() {
        shouldPlay = false;
        player.pause();
        rest();
      },
      // Buttons for the next and the previous word aren't to be had, and those that jump in time would mislead.
      showOnLockScreen: (nowPlaying) =>
        player.setActiveForLockScreen(true, nowPlaying, { showSeekForward: false, showSeekBackward: false }),
      updateLockScreen: (nowPlaying) => player.updateLockScreenMetadata(nowPlaying),
      clearLockScreen: () => player.clearLockScreenControls(),
      addListener: (name, listener) => events.addListener(name, listener),
      remove() {
        shouldPlay = false;
        subscription.remove();
        releasePlayer(player);
      },
    };
  },
};
