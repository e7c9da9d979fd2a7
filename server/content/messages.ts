/** What the makers have sent to everybody. */
import type { BilingualText, UserMessageType } from '../../src/shell/messages/message';
import type { MessageBody } from '../../src/shell/messages/messageFormat';
import { wordById } from './wordBank';

export interface SentMessage {
  id: string;
  type: UserMessageType;
  title: BilingualText;
  body: MessageBody;
  /** Before the server's first start, so that a new server has an inbox with a past; below 0 after it. */
  hoursAgo: number;
}

const text = (en: string, zh: string) => ({ type: 'text' as const, content: { en, zh } });

const LETTERS: SentMessage[] = [
  {
    id: 'welcome',
    type: 'announcement',
    title: { en: 'สวัสดี! Welcome to Velmarion', zh: 'สวัสดี！欢迎来到 Velmarion' },
    hoursAgo: 0.2,
    body: {
      version: 1,
      summary: {
        en: 'Three small habits that make Thai stick.',
        zh: '三个让泰语记得更牢的小习惯。',
      },
      blocks: [
        text(
          'Listen before you read. Thai spelling makes sense once the sounds are familiar, and the tones are easier to hear than to work out.',
          '先听后读。熟悉发音之后，泰语拼写就有规律可循；声调用耳朵听，比按规则推算容易。',
        ),
        text(
          'Come back every day, even for five minutes. Words return just before you would forget them.',
          '每天都来，哪怕只有五分钟。单词会在你快要忘记时再次出现。',
        ),
        { type: 'divider' },
        text(
          'Look up what you meet outside: menus, signs, songs.',
          '随手查一查身边的泰语：菜单、路牌、歌词。',
        ),
      ],
      cta: { label: { en: 'See the tone rules', zh: '查看声调规则' }, url: '/grammar/rules' },
    },
  },
  {
    id: 'dictionary',
    type: 'promo',
    title: { en: 'Found a Thai word? Look it up', zh: '遇到泰语词？查一查' },
    hoursAgo: 5,
    body: {
      version: 1,
      summary: {
        en: 'In Thai, English or Chinese, with sound, tones and examples.',
        zh: '泰语、英语、中文都能查，附读音、声调和例句。',
      },
      detailUrl: '/dictionary',
    },
  },
  {
    id: 'display-settings',
    type: 'system',
    title: { en: 'Choose your language and colours', zh: '选择你的语言与外观' },
    hoursAgo: 30,
    body: {
      version: 1,
      summary: {
        en: 'English, simplified or traditional Chinese, light or dark: you find it all in your profile.',
        zh: '用什么语言、浅色还是深色，都可以在「我的」里选。',
      },
      detailUrl: '/profile',
    },
  },
  {
    id: 'songkran-words',
    type: 'reminder',
    title: { en: 'Words for a Thai new year', zh: '泰国新年用语' },
    hoursAgo: 100,
    body: {
      version: 1,
      summary: {
        en: 'What people say to each other at Songkran, and how to answer.',
        zh: '泼水节（宋干节）时人们互相说什么，以及如何回应。',
      },
      blocks: [
        text(
          'สวัสดีปีใหม่ – Happy new year. You can answer with the same words.',
          'สวัสดีปีใหม่ – 新年快乐。用同样的话回应即可。',
        ),
        text('ขอให้มีความสุข – I wish you happiness.', 'ขอให้มีความสุข – 祝你幸福。'),
      ],
    },
  },
];

const HOURS_A_WEEK = 7 * 24;

/** Of the weeks before the first start, the latest first. */
const EARLIER_WORDS = [
  'w-somtam',
  'w-chang',
  'w-rom',
  'w-kafae',
  'w-thongfa',
  'w-phatlom',
  'w-maeo',
  'w-taengmo',
  'w-nangsue',
  'w-ruea',
  'w-chomphu',
  'w-dokmai',
  'w-kluai',
  'w-chotmai',
  'w-nalika',
  'w-phrungni',
  'w-aiskrim',
  'w-mek',
  'w-kratai',
  'w-phukhao',
  'w-tonmai',
  'w-chula',
];

/** One for each week after it, for a year; then they begin anew. */
const LATER_WORDS = (
  'wai tuktuk thurian yim muaythai tomyamkung wat fontok maphrao rakhang khwai roti phrachan huaro chayen mamuang ' +
  'rotfai hat chingchok khaoniaomamuang saphan namtok kuaitiao kop doenlen waen malako namphueng ko-island ngiap ' +
  'suansatharana khaomankai phisuea phayu loikrathong muak samphao krathiam dontri singto sala huachai duangathit ' +
  'kaeng dao ngu khanom mok hongsamut tao phrik hom'
)
  .split(' ')
  .map((name) => `w-${name}`);

function wordOfTheWeek(wordId: string, sent: Pick<SentMessage, 'id' | 'hoursAgo'>): SentMessage {
  const word = wordById(wordId);
  if (!word) throw new Error(`The word of the week isn't in the word bank: ${wordId}`);
  const { thai, ipa, example } = word;
  const [{ en, zh }] = word.senses;
  return {
    ...sent,
    type: 'reminder',
    title: { en: `Word of the week: ${thai}`, zh: `每周一词：${thai}` },
    body: {
      version: 1,
      summary: { en: `${ipa} – ${en}`, zh: `${ipa} – ${zh}` },
      blocks: [
        text(`${thai} (${ipa}) – ${en}`, `${thai} (${ipa}) – ${zh}`),
        text(`${example.th}\n${example.en}`, `${example.th}\n${example.zh}`),
      ],
    },
  };
}

const EARLIER: SentMessage[] = [
  ...LETTERS,
  ...EARLIER_WORDS.map((wordId, index) =>
    wordOfTheWeek(wordId, { id: `week-${wordId}`, hoursAgo: (index + 1) * HOURS_A_WEEK }),
  ),
];

/** All that were sent until so many hours after the server's first start, the newest first. */
export function messagesUntil(hours: number): SentMessage[] {
  const weeks = Array.from({ length: Math.floor(hours / HOURS_A_WEEK) }, (_, index) => index + 1);
  const later = weeks.map((week) =>
    wordOfTheWeek(LATER_WORDS[(week - 1) % LATER_WORDS.length], {
      id: `week-${week}`,
      hoursAgo: -week * HOURS_A_WEEK,
    }),
  );
  return [...later.reverse(), ...EARLIER];
}
