// Reads English and Chinese by the sentence patterns, and gives the Thai.
import { findWord } from '../content/wordBank';
import { type GlossLanguage, wordsMeaning, wordUsedAs } from './glosses';
import { SENTENCE_PATTERNS } from './sentencePatterns';

/** The parts of a pattern that may be single words. */
const PARTS_OF_SPEECH: Record<string, string[]> = {
  noun: ['n', 'pron'],
  verb: ['v'],
  adjective: ['adj'],
  number: ['num'],
  time: ['adv'],
};

const ASKS = ['where', 'what', 'which', 'who', 'when', 'why', 'how'];

function classifierOf(thai: string): string {
  return /\((.+?)\)/.exec(findWord(thai)?.classifier ?? '')?.[1] ?? '';
}

/** What it gives takes English words or Chinese characters, and gives null unless it understands all of them. */
export function createPatternReader(language: GlossLanguage) {
  const join = (tokens: string[]) => tokens.join(language === 'en' ? ' ' : '');
  const known = new Map<string, string | null>();

  /** The Thai for tokens that make up a whole part, such as a "sentence" or an "action". */
  function readPart(name: string, tokens: string[]): string | null {
    const key = `${name} ${join(tokens)}`;
    const remembered = known.get(key);
    if (remembered !== undefined) return remembered;
    // "How" is no time, and "what" no thing: the patterns of questions have them as they stand.
    if (name !== 'sentence' && tokens.some((token) => ASKS.includes(token))) return null;
    if (name === 'number' && /^\d+$/.test(tokens.join(' '))) return ` ${tokens[0]} `;
    const thai =
      wordUsedAs(PARTS_OF_SPEECH[name], join(tokens), language)?.thai ?? readPatterns(name, tokens);
    known.set(key, thai);
    return thai;
  }

  function readPatterns(name: string, tokens: string[]): string | null {
    for (const [pattern, template] of SENTENCE_PATTERNS[language][name] ?? []) {
      const parts = fit(pattern.split(' '), tokens);
      if (parts) return template.replace(/\{(\w+)\}/g, (_, part) => parts[part] ?? classifierOf(parts.noun));
    }
    return null;
  }

  /** The Thai for each part of a pattern, if the pattern fits all tokens. */
  function fit([piece, ...rest]: string[], tokens: string[]): Record<string, string> | null {
    if (piece === undefined) return tokens.length === 0 ? {} : null;
    const part = /^\{(\w+)\}$/.exec(piece)?.[1];
    if (!part) {
      for (const words of piece.split('|')) {
        const length = language === 'en' ? 1 : words.length;
        const others = join(tokens.slice(0, length)) === words && fit(rest, tokens.slice(length));
        if (others) return others;
      }
      return null;
    }
    for (let length = tokens.length - rest.length; length > 0; length--) {
      const others = fit(rest, tokens.slice(length));
      const thai = others && readPart(part.replace(/\d/, ''), tokens.slice(0, length));
      if (thai) return { ...others, [part]: thai };
    }
    return null;
  }

  // What the bank has as a whole comes first: "你好" is more than "you" and "good".
  return (tokens: string[]) => wordsMeaning(join(tokens), language)[0]?.thai ?? readPart('sentence', tokens);
}
