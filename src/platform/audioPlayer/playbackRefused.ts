import { hasErrorCode } from '../failures';
import { PLAYBACK_REFUSED } from './types';

/** Before the first tap a browser refuses every sound: nothing is wrong with this one. */
export const isPlaybackRefused = (error: unknown) => hasErrorCode(error, PLAYBACK_REFUSED);
