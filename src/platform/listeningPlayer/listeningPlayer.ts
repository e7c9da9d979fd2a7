import { EventEmitter } from 'expo';
import { type AudioStatus, createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';

import { releasePlayer } from '../audioPlayer/releasePlayer';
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
  setSessionActive: setIsAudioActiveAsync,

  configureSession: () =>
    setAudioModeAsync({
      playsInSilentMode: true,
      allowsRecording: false,
      shouldPlayInBackground: true,
      // The lock screen's controls ask for it.
      interruptionMode: 'doNotMix',
    }),

  createPlayer() {
    const events = new EventEmitter<ListeningPlayerEvents>();
    const player = createAudioPlayer(null, { keepAudioSessionActive: true });
    const subscription = player.addListener('playbackStatusUpdate', (status) =>
      events.emit('status', toStatus(status)),
    );
    return {
      get paused() {
        return player.paused;
      },
      get status() {
        return toStatus(player.currentStatus);
      },
      replace: (fileAddress) => player.replace(fileAddress),
      setRate: (rate) => player.setPlaybackRate(rate, 'high'),
      play: () => player.play(),
      pause: () => player.pause(),
      // Buttons for the next and the previous word aren't to be had, and those that jump in time would mislead.
      showOnLockScreen: (nowPlaying) =>
        player.setActiveForLockScreen(true, nowPlaying, { showSeekForward: false, showSeekBackward: false }),
      updateLockScreen: (nowPlaying) => player.updateLockScreenMetadata(nowPlaying),
      clearLockScreen: () => player.clearLockScreenControls(),
      addListener: (name, listener) => events.addListener(name, listener),
      remove() {
        subscription.remove();
        releasePlayer(player);
      },
    };
  },
};
