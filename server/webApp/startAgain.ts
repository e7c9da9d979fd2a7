import en from '../../src/locales/en/common';
import zh from '../../src/locales/zh/common';
import { toHant } from '../dictionary/chineseScripts';

const TEXTS = {
  en: en.networkDisconnected,
  hans: zh.networkDisconnected,
  hant: toHant(zh.networkDisconnected),
};
const STYLE =
  'position:fixed;bottom:20%;width:100%;z-index:2;text-align:center;font:16px system-ui,sans-serif;color:#fff';

/**
 * For the served page. When the line is lost while the app loads, browsers go on without the scripts that broke off, and the
 * splash would stay for good. What did come is in their cache, so that each new load gets further.
 */
export const startAgainScript = `(function () {
  var isIncomplete = false;
  addEventListener('error', function (event) { isIncomplete = isIncomplete || event.target.defer === true; }, true);
  addEventListener('load', function () {
    if (isIncomplete) setTimeout(tryAgain, 2000);
    else sessionStorage.removeItem('new-starts');
  });
  function tryAgain() {
    // It can start without the script of its first screen.
    if (document.getElementById('root').hasChildNodes()) return;
    if (!document.getElementById('start-failed')) {
      var texts = ${JSON.stringify(TEXTS)};
      var isChinese = __VELMARION_SETTINGS__.appRegion === 'cn' || /^zh/.test(navigator.language);
      var script = /^zh-(Hant|TW|HK|MO)/.test(navigator.language) ? 'hant' : 'hans';
      var note = document.createElement('p');
      note.id = 'start-failed';
      note.setAttribute('role', 'alert');
      note.style.cssText = '${STYLE}';
      note.textContent = texts[isChinese ? script : 'en'];
      document.body.append(note);
    }
    fetch('/api/health', { cache: 'no-store', signal: AbortSignal.timeout(10000) })
      .then(function (reply) { return reply.json(); })
      .then(startAnew, function () { setTimeout(tryAgain, 2000); });
  }
  // Later each time: where a line breaks off every long download, there would be no end to them.
  function startAnew() {
    var count = Number(sessionStorage.getItem('new-starts'));
    sessionStorage.setItem('new-starts', count + 1);
    setTimeout(function () { location.reload(); }, count * 2000);
  }
})();`;
