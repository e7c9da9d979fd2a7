import { audioSession } from './audioSession';

/**
 * Other apps may take the phone's one audio session while this one is out of sight. Not from a recording, which would end
 * if the session were set up for playback.
 */
export const mayLoseAudioSession = (): boolean => audioSession.isFor !== 'recording';
