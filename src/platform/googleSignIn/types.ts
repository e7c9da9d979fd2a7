export type GoogleSignInAnswer =
  | { type: 'success'; data: { idToken: string | null } }
  | { type: 'cancelled'; data: null };

/** Failures carry one of `GOOGLE_ERROR_CODES` as `code` when their cause is known. */
export interface GoogleSignInKit {
  configure(clients: { webClientId: string; iosClientId: string }): void;
  hasPlayServices(options: { showPlayServicesUpdateDialog: boolean }): Promise<boolean>;
  signIn(): Promise<GoogleSignInAnswer>;
  signOut(): Promise<void>;
}

export const GOOGLE_ERROR_CODES = {
  playServicesNotAvailable: 'PLAY_SERVICES_NOT_AVAILABLE',
  inProgress: 'IN_PROGRESS',
} as const;
