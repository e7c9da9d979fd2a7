import type { Line } from './types';

/** Thai that goes with the remarks of the same name, in their order. */
export const REPLY_LINES = {
  hello: [['สวัสดีครับ/ค่ะ', 'Hello!', '你好！']],
  howAreYou: [['สบายดีครับ/ค่ะ', "I'm fine.", '我很好。']],
  insult: [
    ['ใจเย็นๆนะครับ/คะ', 'Take it easy.', '消消气。'],
    ['พูดดีๆหน่อยครับ/ค่ะ', 'Please speak nicely.', '请好好说话。'],
    ['ไม่เป็นไรครับ/ค่ะ', 'Never mind.', '没关系。'],
  ],
  joke: [
    ['ไม้ใหม่ไม่ไหม้', "New wood doesn't burn.", '新木头不着火。'],
    ['ใครขายไข่ไก่', 'Who sells chicken eggs?', '谁卖鸡蛋？'],
  ],
  laugh: [['สนุกดี', "That's fun.", '真好玩。']],
  love: [['รักนะ', 'I love you.', '爱你哦。']],
  thanks: [['ไม่เป็นไรครับ/ค่ะ', "You're welcome.", '不客气。']],
  praise: [['ขอบคุณครับ/ค่ะ', 'Thank you.', '谢谢。']],
  goodNight: [['ฝันดีนะครับ/คะ', 'Good night.', '晚安。']],
  bye: [['แล้วเจอกันครับ/ค่ะ', 'See you!', '回头见！']],
} satisfies Record<string, Line[]>;
