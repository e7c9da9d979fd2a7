/** Other apps may take the phone's one audio session while this one is out of sight. */
export const LOSES_AUDIO_SESSION = true;
