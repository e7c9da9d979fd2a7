import { INCOMPLETE } from '../refusal';

// What learners read when something about a word list can't be done: English and Chinese.
export const TEXTS = {
  notFound: ['This word list no longer exists', '这个词单已不存在'],
  notOwner: ['Only its owner can change this word list', '只有创建者能修改这个词单'],
  nameMissing: ['The word list needs a name', '请给词单取个名字'],
  nameTooLong: ['The name is too long', '名称太长'],
  nameTaken: ['The word book has this name', '生词本已经用了这个名称'],
  descriptionTooLong: ['The description is too long', '简介太长'],
  wordBook: ['The word book stays as it is', '生词本不能改名、公开或删除'],
  listFull: ['Your word lists can’t hold that many words', '你的词单装不下这么多词'],
  hasSubscribers: [
    'Others are subscribed to this list. Make it private first.',
    '还有人订阅这个词单，请先设为私密',
  ],
  notSubscribed: ['You no longer subscribe to this word list', '你已不再订阅这个词单'],
  notReadable: INCOMPLETE,
} as const satisfies Record<string, readonly [en: string, zh: string]>;
