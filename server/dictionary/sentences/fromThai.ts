// Thai sentences in English and Chinese, by the same lines that give their Thai.
import type { GlossLanguage } from '../glosses';
import { SOFTENERS } from './patterns';
import { createReader, LONGEST_CLAUSE } from './reader';
import { readTokens, type Token } from './tokens';
import { asSentence } from './wording';

const POLITE = ['ครับ', 'ค่ะ', 'คะ', 'จ้ะ', 'ครับผม', ...SOFTENERS];

const word = (text: string): Token => ({ text, base: text });

const ASKS = /ไหม(?!้)|มั้ย|อะไร|ไหน|ใคร|กี่|ทำไม|ยังไง|เท่าไ|เมื่อไ|หรือเปล่า|หรือยัง/;

const asks = (thai: string): boolean => ASKS.test(thai.replace(/ไม่.*(?:ใคร|อะไร)/, ''));

/** With its subject, which Thai leaves out where it is clear. */
const waysOf = (tokens: Token[], isQuestion: boolean): Token[][] => [
  tokens,
  [word(isQuestion ? 'คุณ' : 'ฉัน'), ...tokens],
];

function readThai(clause: string, to: GlossLanguage, parts: string[]): string | null {
  const tokens = readTokens(clause, 'th')
    .filter(({ base }) => !POLITE.includes(base))
    .map((token) => (/^(?:ผม|ดิฉัน)$/.test(token.text) ? word('ฉัน') : token));
  if (tokens.length === 0 || tokens.length > LONGEST_CLAUSE) return null;
  const isQuestion = asks(clause);
  for (const way of waysOf(tokens, isQuestion)) {
    const read = createReader(way, 'th', to);
    for (const part of parts) {
      const said = read(part);
      if (said)
        return ['phrase', 'sentence'].includes(part) ? asSentence(said.text, to, isQuestion) : said.text;
    }
  }
  return null;
}

/** Whether Thai says it so: a sentence of the tables, with words in its gaps. */
export const isThaiSentence = (thai: string): boolean =>
  readThai(thai, 'en', ['phrase', 'sentence']) !== null;

/** Null unless every clause is understood; between them Thai has blanks. */
export function fromThai(thai: string, to: GlossLanguage): string | null {
  const parts = ['phrase', 'sentence', 'thing', 'action', 'time', 'where'];
  const whole = readThai(thai, to, parts);
  if (whole) return whole;
  const said: string[] = [];
  for (const clause of thai.trim().split(/\s+/)) {
    const found = readThai(clause, to, parts);
    if (found === null) return null;
    said.push(found);
  }
  return said.join(to === 'en' ? ' ' : '');
}
