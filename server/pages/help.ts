import { html } from 'hono/html';

import { publisher } from './publisher';
import type { Bilingual, SitePage } from './types';

const QUESTIONS: { question: Bilingual; answer: Bilingual }[] = [
  {
    question: ['No code arrives when I sign in', '登录时收不到验证码'],
    answer: [
      'Check the address for typing mistakes and look into the spam folder. After 60 seconds you can ask for a new code; only the newest one counts.',
      '请检查地址是否输入正确，并查看垃圾邮件。60 秒后可以重新发送，只有最新的验证码有效。',
    ],
  },
  {
    question: ['I hear nothing', '听不到声音'],
    answer: [
      'Turn up the media volume, not the ringer, and check that no headphones or speaker are connected. Then play the word again.',
      '请调高媒体音量（而非铃声音量），并确认没有连接其他耳机或音箱，然后重新播放。',
    ],
  },
  {
    question: ['My pronunciation can’t be recorded', '无法录制发音'],
    answer: [
      'Velmarion needs the microphone. Allow it in the settings of your device or browser, and come back to the exercise.',
      '录音需要麦克风权限。请在设备或浏览器设置中允许，然后返回练习。',
    ],
  },
  {
    question: ['Thai letters are hard to tell apart', '泰文字母难以分辨'],
    answer: [
      'Choose another Thai font in the settings. Fonts with loops show the letters as they are taught; those without look like signs and advertisements.',
      '可以在设置中更换泰文字体。有圈字体与教材一致，无圈字体则常见于招牌和广告。',
    ],
  },
  {
    question: ['Something is wrong in a lesson', '课程内容有误'],
    answer: [
      'Report it right there: the report tells us which word or question you were looking at.',
      '请在当前页面直接反馈，我们会同时收到你所看的单词或题目。',
    ],
  },
];

export const helpPage: SitePage = {
  title: ['Help Center', '帮助中心'],
  body: ({ say }) =>
    html`${QUESTIONS.map(
        ({ question, answer }) =>
          html`<details>
            <summary>${say(question)}</summary>
            <p>${say(answer)}</p>
          </details>`,
      )}
      <h2>${say(['Still stuck?', '仍未解决？'])}</h2>
      <p>
        ${say(['Write to us:', '请写信给我们：'])}
        <a href="mailto:${publisher.supportEmail}">${publisher.supportEmail}</a>
      </p>`,
};
