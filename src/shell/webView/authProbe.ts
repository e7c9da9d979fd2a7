// Traces whether a page got the session token and sent its API calls with it. For developers to inject by hand.

export const WEBVIEW_AUTH_PROBE_TYPE = '__wvProbe__';

const SESSION_PATH = '/api/auth/get-session';

export function isWebViewAuthProbeMessage(type: unknown): boolean {
  return type === WEBVIEW_AUTH_PROBE_TYPE;
}

/** Tells tokens apart without showing them. The page script has the same lines. */
export function tokenFingerprint(token: string | null | undefined): string {
  if (!token) return '-';
  let hash = 0;
  for (let i = 0; i < token.length; i += 1) hash = (hash * 31 + token.charCodeAt(i)) % 1_000_003;
  return `${token.length}:${hash}`;
}

export function buildWebViewAuthProbeSource(): string {
  return `
(function () {
  if (window.__VELMARION_WV_PROBE__) return;
  window.__VELMARION_WV_PROBE__ = true;
  var installedAt = Date.now();
  var apiCalls = 0;

  function post(ev, fields) {
    try {
      if (!window.ReactNativeWebView) return;
      var payload = Object.assign({}, fields, { ev: ev, href: location.href, at: Date.now() });
      window.ReactNativeWebView.postMessage(JSON.stringify({ type: '${WEBVIEW_AUTH_PROBE_TYPE}', payload: payload }));
    } catch (error) {}
  }
  function token() {
    var value = window.__VELMARION_AUTH_TOKEN__;
    return typeof value === 'string' ? value : '';
  }
  function fingerprint(text) {
    if (!text) return '-';
    var hash = 0;
    for (var i = 0; i < text.length; i++) hash = (hash * 31 + text.charCodeAt(i)) % 1000003;
    return text.length + ':' + hash;
  }
  function timeline() {
    var result = { perfApi: 0, perfGetSession: 0, firstGetSessionAt: -1 };
    try {
      performance.getEntriesByType('resource').forEach(function (entry) {
        if (entry.name.indexOf('/api/') >= 0) result.perfApi++;
        if (entry.name.indexOf('${SESSION_PATH}') < 0) return;
        result.perfGetSession++;
        if (result.firstGetSessionAt < 0) result.firstGetSessionAt = Math.round(entry.startTime);
      });
    } catch (error) {}
    return result;
  }
  function common() {
    return {
      patched: window.__VELMARION_FETCH_PATCHED__ === true,
      tokenLen: token().length,
      tokenFp: fingerprint(token()),
      appFlag: !!window.__VELMARION_APP__,
      readyState: document.readyState
    };
  }
  function hasUser(reply) {
    return reply.clone().json().then(function (body) { return !!(body && body.user); });
  }
  function apiPath(input) {
    try {
      var url = new URL(typeof input === 'string' ? input : (input && input.url) || String(input), location.href);
      var allowed = window.__VELMARION_FETCH_ALLOWED_ORIGIN__;
      var isApi = url.pathname === '/api' || url.pathname.indexOf('/api/') === 0;
      return isApi && (!allowed || url.origin === allowed) ? url.pathname : null;
    } catch (error) {
      return null;
    }
  }

  var foundFetch = window.fetch;
  post('install', Object.assign(common(), {
    allowedOrigin: window.__VELMARION_FETCH_ALLOWED_ORIGIN__ || null,
    hasChannel: !!window.ReactNativeWebView,
    perfNow: Math.round(performance.now()),
    sessionCallBeforeInstall: timeline().perfGetSession > 0
  }));

  function probedFetch(input) {
    var reply = foundFetch.apply(window, arguments);
    var path = apiPath(input);
    if (!path) return reply;
    var seq = ++apiCalls;
    reply.then(function (response) {
      var row = { seq: seq, path: path, status: response.status };
      if (path === '${SESSION_PATH}') {
        return hasUser(response).then(
          function (known) { post('api', Object.assign(row, { hasUser: known })); },
          function () { post('api', row); }
        );
      }
      if (seq <= 12) post('api', row);
    }).catch(function (error) {
      post('api', { seq: seq, path: path, error: String(error).slice(0, 80) });
    });
    return reply;
  }
  window.fetch = probedFetch;

  function postState(tag) {
    post('state', Object.assign(common(), timeline(), {
      tag: tag,
      isWrapped: window.fetch === probedFetch,
      fetchIsUnpatched: window.fetch === foundFetch,
      apiCalls: apiCalls,
      ageMs: Date.now() - installedAt
    }));
  }
  window.addEventListener('load', function () { postState('load'); });
  setTimeout(postState, 2000, 't+2s');
  setTimeout(postState, 8000, 't+8s');

  setTimeout(function () {
    window.fetch('${SESSION_PATH}', { credentials: 'same-origin' }).then(function (response) {
      var row = { status: response.status, tokenFp: fingerprint(token()) };
      return hasUser(response).then(
        function (known) { post('selftest', Object.assign(row, { hasUser: known })); },
        function () { post('selftest', Object.assign(row, { hasUser: false })); }
      );
    }).catch(function (error) {
      post('selftest', { tokenFp: fingerprint(token()), error: String(error).slice(0, 80) });
    });
  }, 3000);

  var lastPath = location.pathname;
  setInterval(function () {
    if (location.pathname === lastPath) return;
    post('nav', { from: lastPath, to: location.pathname });
    lastPath = location.pathname;
  }, 1500);
})();`;
}

type Payload = Record<string, unknown>;

export interface ProbeContext {
  /** The fingerprint of the app's own token. */
  nativeTokenFp: string;
  path: string;
  platform: string;
}

export interface ProbeLine {
  level: 'warn' | 'info';
  text: string;
}

export function readString(payload: Payload, key: string, maxLength: number): string | null {
  const value = payload[key];
  return typeof value === 'string' ? value.slice(0, maxLength) : null;
}

export function readBool01(payload: Payload, key: string): '1' | '0' | '?' {
  if (payload[key] === true) return '1';
  return payload[key] === false ? '0' : '?';
}

export function readNumber(payload: Payload, key: string): number | null {
  const value = payload[key];
  return typeof value === 'number' && Number.isFinite(value) ? value : null;
}

export function readPath(payload: Payload): string {
  const href = readString(payload, 'href', 200);
  if (!href) return '?';
  try {
    const { pathname, search } = new URL(href);
    return pathname + search;
  } catch {
    return href;
  }
}

const line = (isWarning: boolean, fields: (string | false)[]): ProbeLine => ({
  level: isWarning ? 'warn' : 'info',
  text: fields.filter((field) => field !== false).join(' '),
});

export function formatWebViewAuthProbe(payload: Payload, context: ProbeContext): ProbeLine {
  const event = readString(payload, 'ev', 24) ?? 'unknown';
  const flag = (key: string) => readBool01(payload, key);
  const number = (key: string) => readNumber(payload, key) ?? -1;
  const text = (key: string, maxLength: number, absent: string) =>
    readString(payload, key, maxLength) ?? absent;

  const page = `page=${readPath(payload)}`;
  const fingerprint = readString(payload, 'tokenFp', 24);
  const matches = fingerprint === context.nativeTokenFp ? '1' : '0';
  const token = [`tokenFp=${fingerprint ?? '-'}`, `fpMatch=${fingerprint ? matches : '?'}`];
  const status = `status=${readNumber(payload, 'status') ?? '-'}`;
  const failure = readString(payload, 'error', 80);
  const error = failure !== null && `error=${failure}`;
  const hasNoToken = flag('patched') !== '1' || number('tokenLen') <= 0;

  switch (event) {
    case 'install': {
      const isLate = flag('sessionCallBeforeInstall') === '1';
      return line(hasNoToken || isLate, [
        '[wv-probe] install',
        `patched=${flag('patched')}`,
        `tokenLen=${number('tokenLen')}`,
        ...token,
        `appFlag=${flag('appFlag')}`,
        `hasChannel=${flag('hasChannel')}`,
        `allowedOrigin=${text('allowedOrigin', 60, '-')}`,
        `readyState=${text('readyState', 12, '?')}`,
        `perfNow=${number('perfNow')}ms`,
        `sessionCallBeforeInstall=${flag('sessionCallBeforeInstall')}${isLate ? '  ← 注入晚于页面首次会话请求' : ''}`,
        `nativeFp=${context.nativeTokenFp}`,
        `route=${context.path}`,
        `platform=${context.platform}`,
        page,
      ]);
    }
    case 'state': {
      const isWrappedAgain = flag('isWrapped') === '0' && flag('fetchIsUnpatched') === '0';
      const [perfApi, apiCalls] = [number('perfApi'), number('apiCalls')];
      const unseenCalls = apiCalls >= 0 && perfApi > apiCalls ? perfApi - apiCalls : 0;
      return line(hasNoToken || flag('fetchIsUnpatched') === '1', [
        '[wv-probe] state',
        `tag=${text('tag', 12, '?')}`,
        `patched=${flag('patched')}`,
        `tokenLen=${number('tokenLen')}`,
        ...token,
        `isWrapped=${flag('isWrapped')}`,
        `fetchIsUnpatched=${flag('fetchIsUnpatched')}${isWrappedAgain ? '（页面在其上又包了一层，正常）' : ''}`,
        `apiCalls=${apiCalls}`,
        `perfApi=${perfApi}`,
        `perfGetSession=${number('perfGetSession')}`,
        `firstGetSessionAt=${number('firstGetSessionAt')}ms`,
        `readyState=${text('readyState', 12, '?')}${unseenCalls ? `  ← 时间线上多 ${unseenCalls} 发 /api 绕过 patch` : ''}`,
        `appFlag=${flag('appFlag')}`,
        `ageMs=${number('ageMs')}`,
        page,
      ]);
    }
    case 'api': {
      const path = text('path', 80, '?');
      const isSession = path === SESSION_PATH;
      return line(isSession && flag('hasUser') === '0', [
        '[wv-probe] api',
        `seq=${number('seq')}`,
        `path=${path}`,
        status,
        isSession && `hasUser=${flag('hasUser')}`,
        error,
        page,
      ]);
    }
    case 'selftest':
      return line(flag('hasUser') !== '1', [
        '[wv-probe] selftest',
        status,
        `hasUser=${flag('hasUser')}`,
        ...token,
        error,
        page,
      ]);
    case 'nav': {
      const target = text('to', 80, '?');
      const isSentToSignIn = target.includes('/auth');
      return line(isSentToSignIn, [
        '[wv-probe] nav',
        `${text('from', 80, '?')} -> ${target}${isSentToSignIn ? '  ← 被踢到登录页' : ''}`,
      ]);
    }
    default:
      return line(true, [
        `[wv-probe] unknown ev=${event}`,
        `payload=${JSON.stringify(payload).slice(0, 200)}`,
      ]);
  }
}
