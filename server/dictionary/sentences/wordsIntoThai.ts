// English and Chinese words that may stand in the gaps of lines without a line of their own, in Thai.
import type { BankWord } from '../../content/types';
import { isTaught } from '../../content/wordBank';
import { type GlossLanguage, meaningsOf, senseGlosses, wordUsedAs } from '../glosses';
import { isFirstName, nameInThai, servingOf } from './names';
import { clockInThai, inThai, numberIn } from './numbers';
import { classifierOf, kindOf, type Said, textOf, type WordGap } from './said';
import type { Token } from './tokens';

/** What these say of a thing depends on the thing. */
const MEAN_MANY = new Set(
  (
    'right like well first last final only next long strong hard light mild single few little thin firm flat sharp smart ' +
    'cool mad mean moving touching rising acting fixed net constant yes no true certain beginning straight great general ' +
    'main local happy glad fine near far wild open poor 对 好 还 再 很 太 最 多 是 不是'
  ).split(' '),
);

/** The forms in which the bank may have it, likeliest first. */
function formsOf(tokens: Token[], language: GlossLanguage): string[] {
  const typed = textOf(tokens, language);
  if (language === 'zh') return [typed];
  // "Looking" is no look, and "closing" not closed.
  const basic = /(?:ing|ed)$/.test(typed) ? typed : tokens.map(({ base }) => base).join(' ');
  // The bank has some things only in the plural: "egg noodles".
  return [typed, basic, typed.replace(/s$/, ''), ...(tokens.length > 1 ? [`${typed}s`] : [])];
}

/**
 * Things have whole names, such as 火车站, whatever 火, 车 and 站 are. Rarer words only stand for their first meaning, or
 * for what is too long to be anything else.
 */
function thingMeant(form: string, language: GlossLanguage): BankWord | undefined {
  return meaningsOf(form, language).find(
    ({ word, sense }) =>
      sense.pos === 'n' &&
      !sense.en.includes('in compounds') &&
      (isTaught(word) ||
        (language === 'zh' && form.length > 2) ||
        (form.length > 1 && senseGlosses(sense, language)[0] === form)),
  )?.word;
}

/** English nouns that rather say how, where or that one does it. */
const NO_THINGS = new Set(
  'well home here there out in on off up down back more much lot to late early fast now then fine right kind mean can may will might second moment look looks taste cold date dates left mine 需要 希望'.split(
    ' ',
  ),
);

function nounSaid(tokens: Token[], language: GlossLanguage): Said | null {
  if (tokens.some(({ text, isName }) => isName || NO_THINGS.has(text))) return null;
  const meant = formsOf(tokens, language).flatMap((form) => thingMeant(form, language) ?? []);
  // "Friends" are each a friend, though a rarer word means them all.
  const word = meant.find(isTaught) ?? meant[0];
  return word ? { text: word.thai, classifier: classifierOf(word.thai), kind: kindOf(word) } : null;
}

function adjectiveSaid(tokens: Token[], language: GlossLanguage): Said | null {
  const forms = formsOf(tokens, language);
  if (forms.some((form) => MEAN_MANY.has(form))) return null;
  const [word] = forms.flatMap((form) => wordUsedAs(['adj'], form, language) ?? []);
  return word ? { text: word.thai } : null;
}

/** Unknown names stay in their own letters. */
function nameSaid(tokens: Token[], language: GlossLanguage): Said | null {
  const typed = textOf(tokens, language);
  const known = nameInThai(typed);
  if (known) {
    const classifier = servingOf(typed);
    return { text: known, classifier, kind: classifier ? 'food' : isFirstName(known) ? 'person' : 'place' };
  }
  const isName = tokens[0].name && tokens.every(({ name, text }) => name || /^\d+$/.test(text));
  return isName
    ? { text: ` ${tokens.map(({ name, text }) => name ?? text).join(' ')} `, kind: 'name' }
    : null;
}

/** Whoever tells a name may have any. */
const calledSaid = (tokens: Token[], language: GlossLanguage): Said | null => {
  const typed = textOf(tokens, language);
  // 我叫出租车 calls a taxi.
  const isChineseName =
    language === 'zh' &&
    tokens.length <= 4 &&
    !/[不没我你他她的了吗呢是]/.test(typed) &&
    meaningsOf(typed, 'zh').length === 0;
  return nameSaid(tokens, language) ?? (isChineseName ? { text: ` ${typed} `, kind: 'name' } : null);
};

/** A word that one asks about stays as it is. */
const typedSaid = (tokens: Token[], language: GlossLanguage): Said | null => {
  const typed = textOf(tokens, language);
  return /^(?:my|your|his|her|our|their|this|that|these|those|it)\b|^[你我他她这那]/.test(typed)
    ? null
    : { text: ` "${typed}" ` };
};

const numberSaid = (text: string, language: GlossLanguage): Said | null => {
  const number = numberIn(text, language);
  return number === null ? null : { text: inThai(number) };
};

const clockSaid = (text: string, language: GlossLanguage): Said | null => {
  const thai = clockInThai(text, language);
  return thai ? { text: thai } : null;
};

export const WORDS_INTO_THAI: Record<string, WordGap<GlossLanguage>> = {
  noun: nounSaid,
  adjective: adjectiveSaid,
  name: nameSaid,
  called: calledSaid,
  typed: typedSaid,
  number: (tokens, language) => numberSaid(textOf(tokens, language), language),
  digits: (tokens) =>
    tokens.length === 1 && /^\d+$/.test(tokens[0].text) ? { text: ` ${tokens[0].text} ` } : null,
  clock: (tokens, language) => clockSaid(textOf(tokens, language), language),
};
