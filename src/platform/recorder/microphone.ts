import {
  AudioModule,
  type AudioStream,
  getRecordingPermissionsAsync,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';

import { audioSession } from '../audioPlayer/audioSession';
import { type Microphone, recorderError } from './types';

/** The stream hands sound over in pieces of 100 ms: a stop waits for the piece that holds the last syllable. */
const LAST_PIECE_MS = 150;

let stream: AudioStream | null = null;

function nextPiece(from: AudioStream): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      subscription.remove();
      resolve();
    };
    const timer = setTimeout(finish, LAST_PIECE_MS);
    const subscription = from.addListener('audioStreamBuffer', finish);
  });
}

/**
 * An iPhone keeps the unprocessed sound of recordings, in which its speaker is quiet, until a mode that doesn't mix is
 * set. The session has ended by then, so nobody's music stops for it.
 */
async function leaveRecordingMode(): Promise<void> {
  audioSession.isFor = null;
  try {
    await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'doNotMix' });
  } catch {
    // The recording is worth more than the volume of what plays next.
  }
}

export const microphone: Microphone = {
  async requestPermission() {
    const { granted, canAskAgain } = await requestRecordingPermissionsAsync();
    return { granted, canAskAgain };
  },

  // Phones open their microphone at once; opening it early would show its light to somebody who isn't recording.
  prepare: async () => {},

  async open(onSamples) {
    const { granted } = await getRecordingPermissionsAsync();
    if (!granted) throw recorderError('PERMISSION_DENIED', 'The microphone may not be used');
    const opened = new AudioModule.AudioStream({ sampleRate: 16_000, channels: 1, encoding: 'float32' });
    opened.addListener('audioStreamBuffer', ({ data, sampleRate }) =>
      onSamples(new Float32Array(data), sampleRate),
    );
    await opened.start();
    stream = opened;
    audioSession.isFor = 'recording';
  },

  async close() {
    const open = stream;
    if (!open) return;
    stream = null;
    await nextPiece(open);
    open.stop();
    open.release();
    await leaveRecordingMode();
  },
};
