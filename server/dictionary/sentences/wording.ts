// How English and Chinese say a line whose gaps are filled.
import type { GlossLanguage } from '../glosses';
import { inEnglish } from './english';
import type { Said } from './words';

type Filled = Record<string, Said>;

/** Chinese says how somebody or something is with 很, if with nothing else. */
const NEEDS_NO_VERY = /^(?:[很不太没在最更还]|有点|比较)|[的了]$/;

function inChinese(template: string, filled: Filled): string {
  const text = template.replace(/\{(\w+)\}/g, (gap, name, at) => {
    // The one that goes with everything.
    if (name === 'measure') return '个';
    const said = filled[name]?.text;
    const isHow = /^\{(?:feeling|quality)\}$/.test(template.slice(at)) && template[at - 1] === '}';
    return said === undefined ? gap : isHow && !NEEDS_NO_VERY.test(said) ? `很${said}` : said;
  });
  return text.replace(/(你的|[在的了])\1/g, '$1');
}

/** A sentence inside another has neither capital nor stop. */
function within(said: Said): Said {
  const [sentence, stop] = [said.text.slice(0, -1), said.text.slice(-1)];
  if (!'.?!。？！'.includes(stop)) return said;
  const isName = /^(?:I\b|[A-Z]\w* [A-Z])/.test(sentence);
  return { ...said, text: isName ? sentence : sentence.charAt(0).toLowerCase() + sentence.slice(1) };
}

/** Null where the language has no such line. */
export function wordingOf(template: string, gaps: Filled, to: GlossLanguage): string | null {
  if (!template.includes('{')) return template || null;
  const filled = Object.fromEntries(Object.entries(gaps).map(([name, said]) => [name, within(said)]));
  const text = to === 'en' ? inEnglish(template, filled) : inChinese(template, filled);
  return text.includes('{') ? null : text;
}

/** With its capital and its stop. */
export function asSentence(text: string, to: GlossLanguage, isQuestion: boolean): string {
  const stops = to === 'en' ? '?.' : '？。';
  const stop = /[.?!。？！]$/.test(text) ? '' : stops[isQuestion ? 0 : 1];
  return text.charAt(0).toUpperCase() + text.slice(1) + stop;
}
