// "Quiz me on my words", in the many ways in which people ask for it, and what they say in the middle of it.
import type { Heard } from './hear';
import { questionIn } from './questions';
import { type Wish, wishIn } from './wishes';

/** They look at the plain text. */
const REQUESTS: RegExp[] = [
  /\b(?:qui+zz?|examine|drill) (?:me|us)\b|\btest (?:me|us)\b(?! for\b)/,
  /\b(?:to )?be (?:quizzed|tested)\b(?! for\b)/,
  /\b(?:quiz|test|check|examine) (?:my|our) (?:\w+ )?(?:words?|vocab\w*|memory|knowledge|thai)(?: please| now)?$/,
  /^(?:(?:an?|another|new|next|quick|short|little|vocab|vocabulary|word) )*(?:quiz|vocab(?:ulary)? (?:test|exam))(?: time| please| now)*$/,
  /\b(?:do|start|make|play|try|give me|want|would like|another|have|is there) (?:(?!for)\w+ ){0,3}(?:quiz(?:zes)?|(?:vocab\w*|word) (?:test|game)|flash ?cards?)\b/,
  /\bask (?:me|us) (?:(?!for|how)\w+ ){0,4}(?:words?|vocab\w*)\b/,
  /\b(?:review|revise|practi[cs]e|go over|refresh|remember) (?:(?:my|the|some|all|thai|new|old|due) )*(?:words|vocab\w*)(?: (?:that )?i (?:have )?learn\w*.*| with (?:me|you)| please| now| today)*$/,
  /^(?:i (?:want|need|would like) to |can we |let us |let s |time to |help me (?:to )?)?(?:review|revise)(?: please| now| time)?$/,
  /\b(?:what|which|any) (?:\w+ )?words (?:\w+ ){0,3}(?:due|review)\b/,
  /\b(?:see|check) (?:if|whether|what) i (?:still )?(?:remember|know)\b/,
  /\bwhat (?:words )?(?:did|have) i learn\w*\b|我?(?:今天|昨天)学[了过](?:什么|哪些)/,
  /考考|考(?:一下|一考)?我|^考试$/,
  /(?:测[试验]?|测一?测|检查|抽[查考背]|提?问|考)(?:一下)?我?(?:一下|学过|学|背|会|今天|昨天|刚|几个|[三3]个|一些|一?点|些|泰[语文]|的)*(?:单[词字]|词汇|生[词字]|词语)/,
  /问我(?:几个|一些|学过|学|的)+[词字]|^(?:测验|抽问)我/,
  /(?:来|做|玩|给我|开始|想要|想|要)(?:一?[个次点]|一下)?(?:泰语|单[词字]|词汇|小|随堂)*(?:测[试验]|考试|小考)/,
  /^(?:小|随堂|单[词字]|词汇|生词|泰语)?(?:测验|小考)(?:一下)?$|^(?:小|单[词字]|词汇|泰语)(?:测试|考试)$/,
  /(?:出|来)(?:几|[三3]|一些|点|一)?[道个]?(?:单词|词汇)?题(?!目)/,
  /(?:复习|温习|练习|背)(?:一下|我|学过|学|今天|昨天|的)*(?:单[词字]|词汇|生[词字])/,
  /^(?:我们|我|想|要|帮|来|一起|开始|今天)*(?:复习|温习)(?:一下|吧|什么)*$|[哪什]\S{0,3}[词字]要复习/,
  /ทดสอบ(?:ฉัน|ผม|หนู|คำ)|ถามคำศัพท์|ทบทวนคำ/,
];

/** Who tells of an exam doesn't ask for one. */
const TELLS_OF_EXAM = /\b(?:tomorrow|teachers?|boss|school|university)\b|明天|老师|学校|下周/;

export function asksForQuiz(heard: Heard): boolean {
  if (!REQUESTS.some((request) => request.test(heard.plain)) || TELLS_OF_EXAM.test(heard.plain)) return false;
  // "How do I say …?" "Check my vocabulary" is no sentence to be checked.
  return [undefined, 'check'].includes(questionIn(heard)?.kind);
}

const MORE =
  /^(?:yes )?(?:give me |i want )?(?:(?:some |a few |one |once |three |3 )?more|again|another(?: one| round| three)?|next(?: one)?|(?:let u?s )?(?:go on|continue|keep going)|let u?s go)(?: please| words?| round| time)*$|^(?:再|继续|还要|接着)/;

export const asksForMore = ({ plain }: Heard): boolean => MORE.test(plain);

/** To hear the answer, to have time, to get other words, or to end it. */
type QuizWish = 'tell' | 'wait' | 'others' | 'stop';

/** Read from above: the first that fits. */
const QUIZ_WISHES: [QuizWish, RegExp, Wish[]][] = [
  [
    'stop',
    /^(?:(?:please |ok |no )?(?:stop|quit|end|finish|cancel|exit|enough|no more)(?: (?:it|this|now|please|the quiz|quiz|quizzing|asking)(?: me)?)*|that is enough|i am (?:done|finished|tired)|not now|i do not want to (?:play|go on|continue|do|answer)\b.*)$|^(?:我?不想?(?:再?考|玩|做|答|练)了?|别考了|结束|停止?|停下|够了|算了|退出|到此为止|不了|好了|我累了|先这样|我(?:想|要|得|先|去)*(?:休息|睡)(?:一下|觉|了)*|休息一下|下次(?:再说|再来))吧?$/,
    ['otherTopic'],
  ],
  [
    'others',
    /\b(?:easier|other|different|new) (?:words?|ones?)\b|简单一?点|容易一?点|换(?:几|一)?个(?!话题)/,
    [],
  ],
  [
    'tell',
    /^(?:pass|skip|next|next one|continue|go on|move on|i give up|give up|tell me|show me|no clue|what is (?:it|this|that))$|\b(?:hint|clue|the answer)\b|^answer\b|\b(?:do not|can not|did not|never) (?:know|remember|recall|learn\w*|heard?|seen?)\b|不会|不懂|不晓得|不认识|不记得|记不[得清住]|想不起|没学过|没印象|放弃|告诉我|答案|^(?:过|下一[个题]|跳过|继续|是什么)$/,
    ['unsure', 'selfDoubt', 'translate', 'no'],
  ],
  [
    'wait',
    /^$|\blet me think\b|^(?:wait|hold on|(?:give me )?(?:one|a) (?:moment|minute|second|sec)|not yet)\b|^(?:等等|等一?下|稍等|(?:让|容)?我想想|想一下)/,
    ['repeat', 'slower', 'yes', 'next'],
  ],
];

export function quizWishIn(heard: Heard): QuizWish | null {
  // "How do I say 'I don't know'?"
  if (questionIn(heard) && !/answer|答案/.test(heard.plain)) return null;
  const wish = wishIn(heard);
  const found = QUIZ_WISHES.find(
    ([, pattern, wishes]) => pattern.test(heard.plain) || (wish && wishes.includes(wish)),
  );
  return found?.[0] ?? null;
}
