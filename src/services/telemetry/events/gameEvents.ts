/*
 * Reports a game from start to exit, with game, surface and the fixed host on each event. Start,
 * revive and exit also leave a breadcrumb, but the end of a round does not.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { clean, sendEvent } from './sendEvent';

/** The screens run in this app, not inside an older one's web view. */
const GAME_HOST = 'native';

export function trackGameSessionStarted(fields: { game: string; surface: string }): void {
  sendEvent('game_session_started', clean({ game: fields.game, surface: fields.surface, host: GAME_HOST }));
  addBreadcrumb(`Game started: ${fields.game}`);
}

/**
 * Attempts and assisted are left out when null or undefined; 0 attempts and an assisted value of
 * false are real answers and are sent.
 */
export function trackGameRoundEnded(fields: {
  game: string;
  surface: string;
  outcome: string;
  attempts?: number | null;
  assisted?: boolean | null;
}): void {
  sendEvent(
    'game_round_ended',
    clean({
      game: fields.game,
      surface: fields.surface,
      host: GAME_HOST,
      outcome: fields.outcome,
      attempts: fields.attempts,
      assisted: fields.assisted,
    }),
  );
}

export function trackGameRevive(fields: { game: string; surface: string }): void {
  sendEvent('game_revive', clean({ game: fields.game, surface: fields.surface, host: GAME_HOST }));
  addBreadcrumb(`Game revive: ${fields.game}`);
}

export function trackGameSessionExited(fields: { game: string; surface: string }): void {
  sendEvent('game_session_exited', clean({ game: fields.game, surface: fields.surface, host: GAME_HOST }));
  addBreadcrumb(`Game exited: ${fields.game}`);
}
