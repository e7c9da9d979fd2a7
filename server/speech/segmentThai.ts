// Cuts text into words and what stands between them.
import { findWord, isRare, isTaught, words } from '../content/wordBank';
import { isOneSyllable, withoutSilentLetters } from '../thai/toneRules';

export interface TextToken {
  text: string;
  kind: 'word' | 'repeat' | 'break' | 'other';
  /** UTF-16 offsets into the text, end exclusive. */
  start: number;
  end: number;
}

// Letters, vowels and marks; the repetition mark ๆ, digits and ฯ stand outside words.
const RUNS =
  /(?<word>[\u0E47-\u0E4E\u0E01-\u0E2E\u0E30-\u0E3A\u0E40-\u0E45]+)|(?<repeat>ๆ)|(?<break>\r\n|[\r\n\u2028\u2029])|[^\r\n\u2028\u2029\u0E01-\u0E2E\u0E30-\u0E3A\u0E40-\u0E4E]+/gu;

const NAMED_RUNS = ['word', 'repeat', 'break'] as const;

const dictionary = new Intl.Segmenter('th', { granularity: 'word' });

/** Vowels and marks that belong to the letter before them. */
export const FOLLOWING_SIGN = /^[\u0E47-\u0E4E\u0E30-\u0E3A\u0E45]/;

const TAUGHT_WORD_COST = 1;
/** กับ + ข้าวเหนียว, not กับข้าว + เหนียว: a rarer word comes last, but before being cut into two others. */
const OTHER_WORD_COST = 1.3;
/** ยก + มือขึ้น is unlikelier than ยกมือ + ขึ้น. */
const RARE_WORD_COST = 1.7;
/** Two known words are better than one that only the platform's dictionary has, three are not. */
const FOREIGN_WORD_COST = 2.5;
/** Where cuts are equally good, the platform's knows more of the language. */
const OTHER_CUT_COST = 0.1;

/** Names of vowels that the platform's dictionary would cut in two. */
const VOWEL_NAMES = ['เอียะ', 'ฤๅ', 'ฦๅ'];

/** Inside a sentence their letters are rather something else: กลับ + มา + นะ, or the name สมชาย. */
const SELDOM_IN_SENTENCES = `
  สม มานะ ที่มา ที่รัก ถึงที่ ว่าที่ ว่าความ ได้ที่ มีชื่อ ให้การ รับคำ คนใช้ ตัวดี นี้เอง ไม่แพ้ กินที่ เข้าที่ มีหน้า มีอายุ เอาหน้า
  เอาอย่าง ใส่ความ เรื่องมาก พอดู ดีไม่ดี ลองดี ไม่สู้ ว่าง่าย ว่ายาก คนคุย ขอแรง ลงคอ มือขึ้น นั่งร้าน เมืองขึ้น ร้อนใน ไฟแรง ออกนอกหน้า ตายแล้ว
  มีค่า มีชีวิต เป็นของ ที่ขายตั๋ว ที่สอง ที่สาม สองครั้ง สิบสาม สิบสี่ สิบห้า สิบหก สิบเจ็ด สิบแปด สิบเก้า
`.split(/\s+/);

/** What nobody can say by itself: the platform cuts it off names that it doesn't know, as in แอ|น|นา. */
const FRAGMENT = /^[ก-ฮ](็[ก-ฮ])?$/;

/** Gives a fragment to the unknown parts beside it, or to the syllable that it closes: มอ|ค|ค่า is มอค|ค่า. */
function joinFragments(cut: string[]): string[] {
  const isFragment = (part: string) =>
    !findWord(part) && (FRAGMENT.test(withoutSilentLetters(part)) || FOLLOWING_SIGN.test(part));
  const joined: string[] = [];
  cut.forEach((part, at) => {
    const goesOn = (before: string) =>
      isFragment(part)
        ? !findWord(before) || isOneSyllable(before + part)
        : !findWord(part) && isFragment(cut[at - 1]);
    const before = joined.at(-1);
    if (before !== undefined && goesOn(before)) joined[joined.length - 1] = before + part;
    else joined.push(part);
  });
  return joined;
}

/** No syllable ends with its ็: where the platform doesn't know a word and has เช็|กดู, it is เช็ก|ดู. */
const UNCLOSED = /[เแ][ก-ฮ]{1,2}็$/;

function foreignEnds(run: string): number[] {
  const ends = [...dictionary.segment(run)].map(({ index, segment }) => {
    const end = index + segment.length;
    return UNCLOSED.test(segment) ? Math.min(end + 1, run.length) : end;
  });
  return [...new Set(ends)];
}

const LONGEST_WORD = Math.max(...words.map((word) => word.thai.length));

function cutWords(run: string, find: typeof findWord): string[] {
  if (VOWEL_NAMES.includes(run) || (SELDOM_IN_SENTENCES.includes(run) && find(run))) return [run];
  const foreignStart = new Map(foreignEnds(run).map((end, at, ends) => [end, at === 0 ? 0 : ends[at - 1]]));
  const isCut = (at: number) => at === 0 || foreignStart.has(at);
  const best: ({ cost: number; start: number } | null)[] = [{ cost: 0, start: 0 }];
  for (let end = 1; end <= run.length; end++) {
    best[end] = null;
    const offer = (start: number, cost: number) => {
      const before = best[start];
      if (before && before.cost + cost < (best[end]?.cost ?? Infinity))
        best[end] = { cost: before.cost + cost, start };
    };
    // A vowel sign or mark after it belongs to its last letter: กา is no word in กาะ.
    const isWordEnd = !FOLLOWING_SIGN.test(run.slice(end));
    for (let start = Math.max(0, end - LONGEST_WORD); isWordEnd && start < end; start++) {
      const word = best[start] && find(run.slice(start, end));
      if (!word || SELDOM_IN_SENTENCES.includes(word.thai)) continue;
      const cost = isTaught(word) ? TAUGHT_WORD_COST : isRare(word) ? RARE_WORD_COST : OTHER_WORD_COST;
      offer(start, cost + (isCut(start) && isCut(end) ? 0 : OTHER_CUT_COST));
    }
    if (foreignStart.has(end)) offer(foreignStart.get(end)!, FOREIGN_WORD_COST);
  }
  const cut: string[] = [];
  for (let end = run.length; end > 0; end = best[end]!.start) cut.unshift(run.slice(best[end]!.start, end));
  return joinFragments(cut);
}

/** The tokens cover the whole text in its order. `find` says which words there are. */
export function segmentThai(text: string, find = findWord): TextToken[] {
  const tokens: TextToken[] = [];
  for (const match of text.matchAll(RUNS)) {
    const kind = NAMED_RUNS.find((name) => match.groups?.[name]) ?? 'other';
    let start = match.index;
    for (const part of kind === 'word' ? cutWords(match[0], find) : [match[0]]) {
      tokens.push({ text: part, kind, start, end: start + part.length });
      start += part.length;
    }
  }
  return tokens;
}
