// What somebody wants to talk about.
import { cueWeight, placeNamed } from './cues';
import { denies } from './denial';
import type { Heard } from './hear';
import { isPlaying, type Now, offeredScenes } from './play';
import { scenes } from './scenes';
import { greetings } from './scenes/greetings';
import type { Scene } from './types';

/** Somebody who says this wants to talk about what follows, even in the middle of something else. */
const ASKS_FOR_TOPIC =
  /\b(?:role ?play|teach me|practi[cs]e|talk about|tell me (?:\w+ )?about|recommend|when to use|how to use|pretend|simulate|learn about|let us do|explain|help me (?:to )?\w+)\b|^how to (?!say|ask|order)|\bhow (?:do|can|should) (?:i|we|you) (?:order|count|greet|take|bargain|introduce|check in|flirt|ask (?:\w+ )?out)\b|\bwhat (?:do|should|can) i say (?:at|in|to|on|when)\b|\bdifference between\b|\bwhat (?:should|can|do) (?:i|we) eat\b|\bwhere (?:can|should|do) (?:i|we) eat\b|\b(?:what|how many|are there)\b.* tones?\b|区别|^(?:i want to learn|topic)|模拟|假装|教我|聊聊|练习|推荐|怎么用|扮演|讲讲|想学|想聊|说说|吃什么|有什么好吃|好吃的有|声调(?:是什么|是啥|有几个|有哪些|怎么)|(?:几|多少)个声调|怎么(?:点菜|点餐|打车|数数|打招呼|讲价|砍价)|สอน|คุยเรื่อง/;

export function asksForTopic({ plain }: Heard): boolean {
  return ASKS_FOR_TOPIC.test(plain);
}

/** Somebody who wants to begin, and doesn't know with what. */
const WANTS_TO_BEGIN =
  /\b(?:where|how) (?:do|should|can) i (?:start|begin)\b|\b(?:complete|total|absolute) beginner\b|\b(?:teach me|learn|practi[cs]e|speak)(?: (?:some|only|speaking|to speak))? thai\b|\b(?:help me|can we|let us|want to) practi[cs]e(?: speaking| talking)?$|^practi[cs]e$|零基础|初学|从哪[里儿]?(?:开始|学起)|怎么开始|(?:教我|想学|练习?|学)(?:一?点儿?|一下|说|[几两一]句)?(?:简单|基本)?的?泰语|教我[几两一]句(?:(?:有用|实用|简单|基本|常用)的?(?:话|吧)?)?$|不会(?:说|讲)?泰语$|(?:常用|日常)(?:语|句|用语|对话)|[跟和]我[说讲聊]泰语|练习?(?:对话|口语|会话)/;

export const wantsToBegin = ({ plain }: Heard): boolean =>
  WANTS_TO_BEGIN.test(plain) && !/\bhow long\b|多久|多长时间/.test(plain);

/** The least weight of words that change the topic without asking for it. */
const PASSING_WORD = 6;

const weightOf = ({ title, cues }: Scene, heard: Heard): number =>
  cueWeight([...title, cues].join('|'), heard);

/**
 * What the learner wants to talk about. In the middle of a scene only somebody who asks for it changes the topic; later in
 * small talk a passing word isn't enough.
 */
export function topicIn(now: Now): Scene | null {
  const { heard, question } = now;
  const offered = now.step ? [] : offeredScenes(now);
  const chosen = offered.find((scene) => weightOf(scene, heard) > 0);
  const inOrder = offered[placeNamed(heard)];
  if (chosen || inOrder) return chosen ?? inOrder;
  const weights = scenes.map((scene) => weightOf(scene, heard));
  const heaviest = Math.max(...weights);
  const isMeant = asksForTopic(heard) || question.texts.length === 1;
  // "I don't know any Thai" denies no topic.
  if (heaviest === 0 && wantsToBegin(heard)) return greetings;
  if (!isMeant && denies(heard.plain)) return null;
  if (heaviest < (isMeant ? 1 : PASSING_WORD) || (isPlaying(now) && !asksForTopic(heard))) return null;
  return scenes[weights.indexOf(heaviest)];
}
