/** What the makers announce to everybody; the app shows each entry on the surfaces that it names. */
import type { Announcement } from '../../src/shell/announcements/announcement';
import type { BilingualText } from '../../src/shell/messages/message';

interface AnnouncementContent extends Omit<Announcement, 'title' | 'content' | 'cta'> {
  title: BilingualText;
  /** "## ", "### ", "- " and **bold**. */
  content: BilingualText;
  cta?: { text: BilingualText; href: string };
}

export const ANNOUNCEMENTS: AnnouncementContent[] = [
  {
    id: 'dictionary',
    type: 'release',
    title: { en: 'Every word with sound and tones', zh: '每个泰语词，都有读音和声调' },
    content: {
      en: 'Look a word up, **hear it** and keep it in your word book.',
      zh: '查一个词，**听它的读音**，再收进生词本。',
    },
    display: { banner: { dismissible: true } },
    cta: { text: { en: 'Look up a word', zh: '去查词' }, href: '/dictionary' },
    publishedAt: '2026-11-02T08:00:00Z',
  },
  {
    id: 'classic-retirement',
    type: 'system',
    title: { en: 'The classic course is closing', zh: '经典课程即将下线' },
    content: {
      en: [
        'The classic course makes room for the new one.',
        '## What stays',
        '- **Your words:** they remain in your reviews.',
        '- **Your streak:** it goes on without a gap.',
        '## What to do',
        'Nothing. Your next lesson opens in the new course.',
      ].join('\n'),
      zh: [
        '经典课程将由新课程取代。',
        '## 保留的内容',
        '- **你的单词：** 会继续出现在复习中。',
        '- **连续学习天数：** 不会中断。',
        '## 你需要做什么',
        '无需任何操作，下一课会在新课程中打开。',
      ].join('\n'),
    },
    display: { modal: true },
    cta: { text: { en: 'Read more', zh: '了解详情' }, href: '/campaign/classic-retirement' },
    publishedAt: '2026-10-12T08:00:00Z',
    requiresClassicProgress: true,
  },
];
