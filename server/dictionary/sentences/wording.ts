// How English and Chinese say a line whose gaps are filled.
import type { GlossLanguage } from '../glosses';
import { inEnglish } from './english';
import { EXPERIENCED } from './tokens';
import type { Said } from './words';

type Filled = Record<string, Said>;

/** What has come about: Chinese says it with 了. */
const CAME_ABOUT = new Set(
  '饱 病 生病 迷路 醉 准备好 迟 迟到 晚点 怀孕 结婚 离婚 满 坏 坏掉 错 关门 卖完'.split(' '),
);
const NEVER_DONE = new RegExp(`从来没(${EXPERIENCED})(.+)过`);
const DONE_BEFORE = new RegExp(`曾经(${EXPERIENCED})`);
const NEEDS_NO_VERY = /^(?:[很不太没在最更还是比]|[对为].|有[点空])|[的了着中样色]$/;

/** Chinese says how somebody or something is with 很, if with nothing else. */
function howItIs(said: string): string {
  if (CAME_ABOUT.has(said)) return `${said}了`;
  return NEEDS_NO_VERY.test(said) ? said : `很${said}`;
}

function inChinese(template: string, filled: Filled): string {
  const text = template.replace(/(不?)\{(\w+)\}/g, (gap, not, name, at) => {
    // The one that goes with everything.
    if (name === 'measure') return '个';
    const said = filled[name]?.text;
    if (said === undefined) return gap;
    if (not) return `${CAME_ABOUT.has(said) && !name.startsWith('action') ? '没' : not}${said}`;
    const isHow =
      /^\{(?:feeling|quality)\}$/.test(template.slice(at)) &&
      template[at - 1] === '}' &&
      !template.includes('比');
    return isHow ? howItIs(said) : said;
  });
  // As in Thai, nobody says what is clear: 很贵. What one has done before is said with 过 behind the verb.
  return text
    .replace(NEVER_DONE, '没$1过$2')
    .replace(DONE_BEFORE, '$1过')
    .replace(/去(星期.|每天|今天|明天)/, '$1去')
    .replace(/(你的|我的|[在的了])\1/g, '$1')
    .replace(/它(?=[^是在的])/, '');
}

/** A sentence inside another has neither capital nor stop. */
function within(said: Said): Said {
  const [sentence, stop] = [said.text.slice(0, -1), said.text.slice(-1)];
  if (!'.?!。？！'.includes(stop)) return said;
  const isName = /^(?:I\b|[A-Z]\w* [A-Z])/.test(sentence);
  return { ...said, text: isName ? sentence : sentence.charAt(0).toLowerCase() + sentence.slice(1) };
}

/** Null where the language has no such line. */
export function wordingOf(template: string, gaps: Filled, to: GlossLanguage, isPast: boolean): string | null {
  if (!template.includes('{')) return template || null;
  const filled = Object.fromEntries(Object.entries(gaps).map(([name, said]) => [name, within(said)]));
  const text = to === 'en' ? inEnglish(template, filled, isPast) : inChinese(template, filled);
  // A request tells of no day, and "very" only of what stands beside it.
  return text.includes('{') ||
    /, please \w|very too|a lot of .*very much|\bha(?:s|ve) (?:could|would|might)\b|很太|已经可以/.test(text)
    ? null
    : text;
}

/** With its capital and its stop. */
export function asSentence(text: string, to: GlossLanguage, isQuestion: boolean): string {
  const stops = to === 'en' ? '?.' : '？。';
  const stop = /[.?!。？！]$/.test(text) ? '' : stops[isQuestion ? 0 : 1];
  return text.charAt(0).toUpperCase() + text.slice(1) + stop;
}

export function sayTo(called: string, said: string, to: GlossLanguage): string {
  const who = called.charAt(0).toUpperCase() + called.slice(1);
  return to === 'zh' ? `${who}，${said}` : `${who}, ${within({ text: said }).text}${said.slice(-1)}`;
}

/** Two sentences as one. Chinese names only once of whom it tells. */
export function joinSaid(first: string, joint: string, second: string, to: GlossLanguage): string {
  const start = first.replace(/[.。]$/, '');
  if (to === 'en') return `${start} ${joint} ${within({ text: second }).text}${second.slice(-1)}`;
  const [who] = /^(?:[我你他她它]们?)(?!的)/.exec(start) ?? [''];
  return `${start}，${joint}${who && second.startsWith(who) ? second.slice(who.length) : second}`;
}
