// What a Chinese sentence says beside its words: 很, 了 and 过.
import type { Filled } from './said';
import { EXPERIENCED } from './tokens';

/** What has come about: Chinese says it with 了. */
const CAME_ABOUT = new Set(
  '饱 病 生病 迷路 醉 准备好 迟 迟到 晚点 怀孕 离婚 满 坏 坏掉 错 关门 卖完'.split(' '),
);
const NEVER_DONE = new RegExp(`从来没(${EXPERIENCED})(.+)过`);
const DONE_BEFORE = new RegExp(`曾经(${EXPERIENCED})`);
const NEEDS_NO_VERY = /^(?:[很不太没在最更还是比]|[对为].|有[点空]|人[更很]|心情)|[的了着中样色]$/;

/** Chinese says how somebody or something is with 很, if with nothing else. */
function howItIs(said: string): string {
  if (CAME_ABOUT.has(said)) return `${said}了`;
  return NEEDS_NO_VERY.test(said) ? said : `很${said}`;
}

/** The line with its gaps filled; a gap that nothing fills stays. */
export function inChinese(template: string, filled: Filled): string {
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
    .replace(/([很更])(人|心情)(?=[多少好]|不好)/, '$2$1')
    .replace(/(你的|我的|[在的了])\1/g, '$1')
    .replace(/它(?=[^是在的])/, '');
}
