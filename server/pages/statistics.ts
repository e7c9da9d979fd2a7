import { html, raw } from 'hono/html';

import type { SitePage } from './types';

/** The page itself asks who is signed in, with the token that the app lends it. */
const SESSION_SCRIPT = `
  function show(id) { document.getElementById(id).hidden = false; }
  fetch('/api/auth/get-session').then(function (reply) {
    if (!reply.ok) throw new Error('The session call was answered with ' + reply.status);
    return reply.json();
  }).then(function (session) {
    if (!session || !session.user) return show('signed-out');
    var since = new Date(session.user.createdAt);
    document.getElementById('name').textContent = session.user.name || session.user.email;
    document.getElementById('since').textContent = since.toLocaleDateString(document.documentElement.lang);
    document.getElementById('days').textContent = 1 + Math.floor((Date.now() - since) / 86400000);
    show('signed-in');
  }).catch(function (error) {
    console.error(error);
    show('failed');
  });`;

export const statisticsPage: SitePage = {
  title: ['Statistics', '统计数据'],
  body: ({ say }) =>
    html`<section id="signed-in" hidden>
        <h2 id="name"></h2>
        <dl class="figures">
          <div>
            <dt>${say(['Day with Velmarion', '使用天数'])}</dt>
            <dd id="days"></dd>
          </div>
          <div>
            <dt>${say(['Learning since', '开始学习'])}</dt>
            <dd id="since"></dd>
          </div>
        </dl>
      </section>
      <p id="signed-out" hidden>
        ${say(['Sign in to see your learning here.', '登录后即可查看你的学习情况。'])}
      </p>
      <p id="failed" hidden>
        ${say(['Your statistics could not be loaded. Try again later.', '暂时无法加载统计数据，请稍后再试。'])}
      </p>
      <script>
        ${raw(SESSION_SCRIPT)};
      </script>`,
};
