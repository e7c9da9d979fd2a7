import { useDevStore } from '@/stores/devStore';

import { formatWebViewAuthProbe, tokenFingerprint } from './authProbe';
import { ConsoleLog } from './consoleLog';

test('lines are kept only for a developer, and only the newest', () => {
  const log = new ConsoleLog();
  log.addPageLine('log', 'unheard');
  expect(log.store.getState()).toEqual([]);
  useDevStore.setState({ showWebViewConsole: true });
  for (let i = 1; i <= 301; i += 1) log.addPageLine('log', `line ${i}`);
  const entries = log.store.getState();
  expect([entries.length, entries[0].text, entries[0].id]).toEqual([300, 'line 2', 2]);
});

test('a fingerprint tells tokens apart without showing them', () => {
  expect(['', null, 'a', 'ab'].map(tokenFingerprint)).toEqual(['-', '-', '1:97', '2:3105']);
});

const CONTEXT = { nativeTokenFp: '1:97', path: '/statistics', platform: 'android' };
const HREF = 'https://site.example/zh/statistics?x=1';

test.each([
  [
    { ev: 'selftest', href: HREF, status: 200, hasUser: true, tokenFp: '1:97' },
    'info',
    '[wv-probe] selftest status=200 hasUser=1 tokenFp=1:97 fpMatch=1 page=/zh/statistics?x=1',
  ],
  [
    { ev: 'api', href: HREF, seq: 1, path: '/api/auth/get-session', status: 401, hasUser: false },
    'warn',
    '[wv-probe] api seq=1 path=/api/auth/get-session status=401 hasUser=0 page=/zh/statistics?x=1',
  ],
  [{ ev: 'nav', from: '/a', to: '/auth' }, 'warn', '[wv-probe] nav /a -> /auth  ← 被踢到登录页'],
  [{ ev: 'odd' }, 'warn', '[wv-probe] unknown ev=odd payload={"ev":"odd"}'],
])('a probe event %j', (payload, level, text) => {
  expect(formatWebViewAuthProbe(payload, CONTEXT)).toEqual({ level, text });
});
