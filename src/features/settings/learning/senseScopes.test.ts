import type { SenseScopes } from '../types';
import { isSenseScopeLocked, parseSenseScopes, type SenseScope, toggleSenseScope } from './senseScopes';

test.each<[SenseScopes, SenseScope, SenseScopes]>([
  [['uwe'], 'rare', ['uwe', 'default', 'rare']], // the main meaning comes along
  [['default', 'common'], 'common', ['default']],
  [['uwe', 'default'], 'uwe', ['default']],
  [['default'], 'default', ['default']], // one stays on
  [['rare', 'default'], 'default', ['rare', 'default']],
])('%j with %s pressed: %j', (scopes, scope, expected) => {
  expect(toggleSenseScope(scopes, scope)).toEqual(expected);
});

test('the last one is locked, and the main meaning while others build on it', () => {
  const locked = (scopes: SenseScopes) => scopes.filter((scope) => isSenseScopeLocked(scopes, scope));
  expect(locked(['uwe'])).toEqual(['uwe']);
  expect(locked(['uwe', 'default'])).toEqual([]);
  expect(locked(['uwe', 'default', 'common'])).toEqual(['default']);
});

test.each([
  [
    ['rare', 'default', 'rare'],
    ['default', 'rare'],
  ],
  [['common'], null],
  [['default', 1], null],
  [[], null],
  ['default', null],
])('the stored value %j is read as %j', (value, expected) => {
  expect(parseSenseScopes(value)).toEqual(expected);
});
