/**
 * Whose sounds the phone's one audio session is set up for. A player stays silent in a closed one, and in another's it may
 * stop with the screen.
 */
export const audioSession = { isFor: null as 'app' | 'listening' | 'recording' | null };
