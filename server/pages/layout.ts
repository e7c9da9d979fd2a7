import { html, raw } from 'hono/html';

import { appSurface } from '../../src/ui/theme/surfaceTokens';
import { THAI_PAGE_FONTS } from './fonts';
import type { Html, PageView, SitePage } from './types';

function themeColors(theme: keyof typeof appSurface): string {
  const surface = appSurface[theme];
  return `
    color-scheme: ${theme};
    --page: ${surface.appBackground};
    --card: ${surface.cardBackground};
    --muted: ${surface.muted};
    --border: ${surface.border};
    --text: ${surface.text};
    --soft-text: ${surface.mutedText};
    --accent: ${surface.primaryAccent};
    --on-accent: ${surface.primaryAccentForeground};`;
}

const thaiFonts = Object.entries(THAI_PAGE_FONTS)
  .map(
    ([style, { family }]) => `
  @font-face { font-family: '${family}'; src: url('/site-fonts/${family}.ttf'); font-display: swap; }
  [data-thai-font='${style}'] { --thai-font: '${family}'; }`,
  )
  .join('');

const STYLE = `
  @font-face { font-family: 'Inter Tight'; font-weight: 400; src: url('/site-fonts/InterTight-Regular.ttf'); font-display: swap; }
  @font-face { font-family: 'Inter Tight'; font-weight: 500 700; src: url('/site-fonts/InterTight-Medium.ttf'); font-display: swap; }
  :root { --thai-font: 'NotoSansThaiLooped'; ${themeColors('light')} }
  ${thaiFonts}
  :root[data-theme='dark'] { ${themeColors('dark')} }
  * { box-sizing: border-box; }
  body {
    margin: 0;
    background: var(--page);
    color: var(--text);
    font: 400 16px/1.6 'Inter Tight', var(--thai-font), system-ui, sans-serif;
    overflow-wrap: anywhere;
    text-wrap: pretty;
  }
  .site-header { display: flex; gap: 20px; padding: 16px 20px; font-weight: 500; }
  .site-header a { color: var(--text); text-decoration: none; }
  .site-header a:first-child { flex: 1; }
  main {
    display: flex;
    flex-direction: column;
    max-width: 672px;
    min-height: 100vh;
    margin: 0 auto;
    padding-top: var(--velmarion-native-chrome-top, 24px);
  }
  .page-title { padding: 0 20px 24px; }
  h1 { margin: 0 0 12px; font-size: 36px; line-height: 1.12; font-weight: 500; letter-spacing: -0.02em; }
  /* The app's header has the title. */
  [data-embed] h1, [data-embed] .page-title:not(:has(p)) { display: none; }
  .page-title p { margin: 0; color: var(--soft-text); }
  h2 { margin: 32px 0 8px; font-size: 20px; line-height: 1.3; font-weight: 500; }
  h2:first-child { margin-top: 0; }
  section + section { margin-top: 32px; }
  p, ul { margin: 0 0 12px; }
  ul { padding-left: 20px; }
  a { color: var(--accent); }
  .sheet { flex: 1; padding: 24px 20px 48px; border-radius: 32px 32px 0 0; background: var(--card); }
  .soft { color: var(--soft-text); }
  .small { font-size: 14px; }
  [lang='th'] { font-family: var(--thai-font), 'Noto Sans Thai', sans-serif; }
  .rows { margin: 0; padding: 0; list-style: none; }
  .rows > li { display: flex; gap: 16px; align-items: center; padding: 14px 0; border-top: 1px solid var(--border); }
  .rows > li:first-child { border-top: 0; padding-top: 0; }
  .rows .grow { flex: 1; min-width: 0; }
  .rows p { margin: 0; }
  a.row { display: flex; flex: 1; align-items: center; gap: 16px; color: inherit; text-decoration: none; }
  a.row::after { content: '›'; font-size: 22px; color: var(--soft-text); }
  .sentence { font-size: 22px; line-height: 1.7; }
  .letter { width: 44px; font-size: 30px; line-height: 1.5; text-align: center; }
  .play {
    display: none;
    flex: none;
    width: 44px;
    height: 44px;
    border: 0;
    border-radius: 22px;
    background: var(--muted);
    color: var(--text);
    font-size: 14px;
    cursor: pointer;
  }
  [data-embed] .play { display: block; }
  .play::before { content: '▶\\FE0E'; }
  .play[aria-pressed='true'] { background: var(--accent); color: var(--on-accent); }
  .play[aria-pressed='true']::before { content: '■\\FE0E'; }
  .scroll { overflow-x: auto; margin: 0 -20px; padding: 0 20px; }
  table { border-collapse: collapse; width: 100%; font-size: 15px; }
  th, td { padding: 10px 12px 10px 0; border-top: 1px solid var(--border); text-align: left; vertical-align: top; }
  /* Chinese would break inside its words. */
  th, td { overflow-wrap: normal; word-break: keep-all; }
  thead th { border-top: 0; font-weight: 500; color: var(--soft-text); }
  details { border-top: 1px solid var(--border); }
  details:first-of-type { border-top: 0; }
  summary { padding: 14px 0; font-weight: 500; cursor: pointer; }
  details > p { color: var(--soft-text); }
  .figures { display: grid; grid-template-columns: repeat(auto-fit, minmax(140px, 1fr)); gap: 12px; margin: 0; }
  .figures div { padding: 16px; border-radius: 20px; background: var(--muted); }
  .figures dt { font-size: 14px; color: var(--soft-text); }
  .figures dd { margin: 4px 0 0; font-size: 28px; line-height: 1.2; font-weight: 500; }
  .calendar { display: flex; gap: 5px; }
  .calendar div { display: flex; flex: 0 1 24px; flex-direction: column; gap: 5px; }
  .calendar span { aspect-ratio: 1; border-radius: 4px; }
  .calendar span[class] { background: color-mix(in srgb, var(--text) var(--shade, 0%), var(--muted)); }
  .calendar .level-1 { --shade: 22%; }
  .calendar .level-2 { --shade: 45%; }
  .calendar .level-3 { --shade: 70%; }
  .calendar .level-4 { --shade: 100%; }
  .message img { max-width: 100%; border-radius: 20px; }
  .lines { white-space: pre-line; }
  .message hr { border: 0; border-top: 1px solid var(--border); margin: 24px 0; }
  .button {
    display: inline-block;
    margin-top: 12px;
    padding: 12px 24px;
    border-radius: 999px;
    background: var(--accent);
    color: var(--on-accent);
    font-weight: 500;
    text-decoration: none;
  }`;

/** The first line lets the app's web build reach the page before anything else in it runs. */
const START_SCRIPT = `
  if (window.frameElement) frameElement.dispatchEvent(new Event('pagestart'));
  (function () {
    var app = window.__VELMARION_APP__;
    var dark = app ? app.resolvedTheme === 'dark' : matchMedia('(prefers-color-scheme: dark)').matches;
    document.documentElement.dataset.theme = dark ? 'dark' : 'light';
  })();`;

/** The app reports the end of every playback, also of one that a newer one cut short. */
const PLAY_SCRIPT = `
  var playing = null;
  var unfinished = 0;
  function tellApp(type, payload) {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify({ type: type, payload: payload }));
  }
  function showPlaying(button) {
    if (playing) playing.setAttribute('aria-pressed', 'false');
    playing = button;
    if (button) button.setAttribute('aria-pressed', 'true');
  }
  window.__VELMARION_AUDIO_ENDED__ = function () {
    unfinished = Math.max(0, unfinished - 1);
    if (unfinished === 0) showPlaying(null);
  };
  document.addEventListener('click', function (event) {
    var button = event.target.closest('.play');
    if (!button) return;
    if (button === playing) return tellApp('stopAudio');
    unfinished += 1;
    showPlaying(button);
    tellApp('playAudio', { text: button.dataset.text });
  });`;

export function playButton(thai: string, view: PageView): Html {
  const label = `${view.say(['Play', '播放'])} ${thai}`;
  return html`<button class="play" aria-pressed="false" aria-label="${label}" data-text="${thai}"></button>`;
}

export function renderPage({ title, intro, body }: SitePage, view: PageView): Html {
  return html`<!doctype html>
    <html lang="${view.language}">
      <head>
        <script>
          ${raw(START_SCRIPT)};
        </script>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${view.say(title)} · Velmarion</title>
        <style>
          ${raw(STYLE)}
        </style>
      </head>
      <body>
        <header class="site-header" data-mobile-header>
          <a href="/">Velmarion</a>
          <a href="${view.link('/grammar')}">${view.say(['Grammar', '语法'])}</a>
          <a href="${view.link('/help')}">${view.say(['Help', '帮助'])}</a>
        </header>
        <main>
          <div class="page-title">
            <h1>${view.say(title)}</h1>
            ${intro ? html`<p>${view.say(intro)}</p>` : ''}
          </div>
          <div class="sheet">${body(view)}</div>
        </main>
        <script>
          ${raw(PLAY_SCRIPT)};
        </script>
      </body>
    </html>`;
}
