// Two Thai sentences joined by a word, as two in English and Chinese.
import { findWord } from '../../content/wordBank';
import type { GlossLanguage } from '../glosses';
import { createReader, LONGEST_CLAUSE } from './reader';
import { isOfThings } from './subjects';
import { readTokens } from './tokens';
import { joinSaid } from './wording';

const JOINTS: Record<string, { en: string; zh: string }> = {
  และ: { en: 'and', zh: '' },
  แล้วก็: { en: 'and then', zh: '然后' },
  แต่: { en: 'but', zh: '但是' },
  แต่ว่า: { en: 'but', zh: '但是' },
  เพราะ: { en: 'because', zh: '因为' },
  ก็เลย: { en: 'so', zh: '所以' },
  เพราะฉะนั้น: { en: 'so', zh: '所以' },
};
const PRONOUNS = 'ฉัน ผม ดิฉัน เรา คุณ เขา เธอ พวกเขา มัน'.split(' ');

/** What is too big, or raining, isn't who was named before. */
function isOfNobody(thai: string): boolean {
  const isHow = createReader(readTokens(thai, 'th'), 'th', 'en')('quality') !== null;
  return /^(?:ฝน|หิมะ)ตก/.test(thai) || (isHow && isOfThings(thai));
}

/** The second of two tells of whom the first one names, unless it names somebody itself. Null where that isn't clear. */
function withNamed(first: string[], second: string[]): string | null {
  const text = second.join('');
  const [pos, ofFirst] = [second, first].map(([word]) => findWord(word)?.senses[0].pos ?? 'n');
  const startsAnew = PRONOUNS.includes(second[0]) || ['n', 'pron', 'det'].includes(pos) || isOfNobody(text);
  if (startsAnew) return text;
  if (PRONOUNS.includes(first[0])) return first[0] + text;
  return ['v', 'adj', 'adv'].includes(ofFirst) ? text : null;
}

/** `read` gives one of them; null unless it is understood. */
export function joinedFromThai(
  thai: string,
  to: GlossLanguage,
  read: (sentence: string) => string | null,
): string | null {
  const words = readTokens(thai, 'th').map(({ text }) => text);
  if (words.length > 2 * LONGEST_CLAUSE) return null;
  for (let at = 1; at < words.length - 1; at++) {
    const length = [2, 1].find((many) => Object.hasOwn(JOINTS, words.slice(at, at + many).join('')));
    if (!length) continue;
    const [before, joint] = [words.slice(0, at), words.slice(at, at + length).join('')];
    // "เราก็เลยไป" has who goes before it.
    const isNamed = joint === 'ก็เลย' && at > 1 && PRONOUNS.includes(words[at - 1]);
    const first = isNamed ? before.slice(0, -1) : before;
    const rest = [...(isNamed ? before.slice(-1) : []), ...words.slice(at + length)];
    const named = rest.length > 0 ? withNamed(first, rest) : null;
    const said = [first.join(''), named].map((half) => half && read(half));
    if (said[0] && said[1]) return joinSaid(said[0], JOINTS[joint][to], said[1], to);
  }
  return null;
}
