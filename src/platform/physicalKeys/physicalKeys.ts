import type { KeyHandler } from './types';

/** Hears the keys of a computer's keyboard while `enabled`. A phone has none. */
export function usePhysicalKeys(_enabled: boolean, _onKey: KeyHandler): void {}
