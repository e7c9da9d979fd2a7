/** A small captcha in place of the cloud's: the page asks for a digit, the server remembers which. */
import { randomInt, randomUUID } from 'node:crypto';

import { type Context, Hono } from 'hono';
import { html, raw } from 'hono/html';

import type { ServerConfig } from '../../config';
import { textOf } from '../../requestFields';

const LIFETIME_MS = 5 * 60_000;

const TEXTS = {
  en: { title: 'Security check', ask: 'Tap the number', wrong: 'That was another one. Please try again.' },
  cn: { title: '安全验证', ask: '请点击数字', wrong: '点错了，请再试一次。' },
};

const pageStyle = `
  html { height: 100%; color-scheme: light dark; font: 16px system-ui, sans-serif }
  body { min-height: 100%; margin: 0; display: grid; place-items: center; background: rgb(0 0 0 / 0.32) }
  main { box-sizing: border-box; width: min(20rem, calc(100vw - 3rem)); padding: 1.5rem; border-radius: 1.5rem;
    background: Canvas; color: CanvasText; text-align: center }
  h1 { margin: 0 0 0.5rem; font-size: 1.25rem }
  p { margin: 0 0 1rem }
  div { display: grid; grid-template-columns: repeat(3, 1fr); gap: 0.5rem }
  button { min-height: 3rem; border: 0; border-radius: 0.75rem; font: inherit; font-size: 1.25rem;
    background: color-mix(in srgb, CanvasText 10%, Canvas); color: inherit }
`;

/** Speaks with the app as the cloud's page does. */
const pageScript = `
  const tell = (message) => window.ReactNativeWebView?.postMessage(JSON.stringify(message));
  const buttons = [...document.querySelectorAll('button')];
  const enable = (enabled) => buttons.forEach((button) => { button.disabled = !enabled; });
  window.__resolveAliyunCaptcha = (text) => {
    const { captchaResult, bizResult } = JSON.parse(text);
    if (captchaResult) tell({ type: 'complete', bizResult });
    else location.replace(location.pathname + location.search.replace(/&again=1|$/, '&again=1'));
  };
  document.querySelector('div').addEventListener('click', ({ target }) => {
    if (!target.value) return;
    enable(false);
    tell({ type: 'verify', param: target.value });
  });
  tell({ type: 'ready' });
`;

export function createCaptcha({ allowedOrigins }: ServerConfig) {
  const challenges = new Map<string, { digit: number; until: number }>();

  function createChallenge(): { id: string; digit: number } {
    const now = Date.now();
    for (const [id, { until }] of challenges) if (until < now) challenges.delete(id);
    const challenge = { id: randomUUID(), digit: randomInt(1, 10) };
    challenges.set(challenge.id, { digit: challenge.digit, until: now + LIFETIME_MS });
    return challenge;
  }

  /** Every challenge can be answered once. */
  function isPassed(param: unknown): boolean {
    const [id, digit] = textOf(param).split(':');
    const challenge = challenges.get(id);
    challenges.delete(id);
    return challenge !== undefined && challenge.until >= Date.now() && String(challenge.digit) === digit;
  }

  function showPage(c: Context) {
    const { id, digit } = createChallenge();
    const texts = TEXTS[c.req.query('lang') === 'en' ? 'en' : 'cn'];
    // Answers are only for the app, so no other site may show the page.
    c.header('Content-Security-Policy', `frame-ancestors 'self' ${allowedOrigins.join(' ')}`);
    c.header('Cache-Control', 'no-store');
    const digits = [1, 2, 3, 4, 5, 6, 7, 8, 9];
    return c.html(
      html`<!doctype html>
        <html lang="${c.req.query('lang') === 'en' ? 'en' : 'zh-CN'}">
          <script>
            frameElement?.dispatchEvent(new Event('pagestart'));
          </script>
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width" />
          <title>${texts.title}</title>
          <style>
          ${raw(pageStyle)}
        </style>
          <main>
            <h1>${texts.title}</h1>
            <p role="status">
              ${c.req.query('again') ? texts.wrong : ''} ${texts.ask} <strong>${digit}</strong>
            </p>
            <div>${digits.map((each) => html`<button value="${id}:${each}">${each}</button>`)}</div>
          </main>
          <script>
            ${raw(pageScript)};
          </script>
        </html>`,
    );
  }

  const routes = new Hono().get('/api/captcha/aliyun/h5', showPage);
  return { routes, isPassed };
}

export type Captcha = ReturnType<typeof createCaptcha>;
