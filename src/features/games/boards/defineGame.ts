import type { GameAction } from '../engines/types';
import type { GameDefinition } from '../types';

/** Checks a game's definition against its own state, then lets it stand in the one table of all games. */
export function defineGame<State extends object, Action extends GameAction>(
  definition: GameDefinition<State, Action>,
): GameDefinition {
  // The game screen only ever hands a definition the state of its own engine.
  return definition as unknown as GameDefinition;
}
