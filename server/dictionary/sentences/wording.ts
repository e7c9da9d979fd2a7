// How English and Chinese say a line whose gaps are filled.
import type { GlossLanguage } from '../glosses';
import { inChinese } from './chinese';
import { inEnglish } from './english';
import type { Filled, Said } from './said';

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
