import type { SenseScopes } from '../types';

export type SenseScope = SenseScopes[number];

/** Which meanings of a word are practised, in the order in which lists of them are kept. */
export const SENSE_SCOPES = ['uwe', 'default', 'common', 'rare'] as const satisfies SenseScope[];
export const DEFAULT_SENSE_SCOPES: SenseScopes = ['default'];

/** They come after the main meaning, and so can't do without it. */
const isExtra = (scope: SenseScope) => scope === 'common' || scope === 'rare';

const inOrder = (scopes: ReadonlySet<unknown>): SenseScopes =>
  SENSE_SCOPES.filter((scope) => scopes.has(scope));

export function isSenseScopeLocked(scopes: readonly SenseScope[], scope: SenseScope): boolean {
  if (scopes.length === 1 && scopes[0] === scope) return true;
  return scope === 'default' && scopes.some(isExtra);
}

export function toggleSenseScope(scopes: readonly SenseScope[], scope: SenseScope): SenseScopes {
  const toggled = new Set(scopes);
  if (!toggled.has(scope)) {
    toggled.add(scope);
    if (isExtra(scope)) toggled.add('default');
  } else if (isSenseScopeLocked(scopes, scope)) return [...scopes];
  else toggled.delete(scope);
  return inOrder(toggled);
}

/** Null for anything but a list that the settings could have made. */
export function parseSenseScopes(value: unknown): SenseScopes | null {
  if (!Array.isArray(value) || value.length === 0) return null;
  if (!value.every((scope) => SENSE_SCOPES.includes(scope))) return null;
  if (value.some(isExtra) && !value.includes('default')) return null;
  return inOrder(new Set(value));
}
