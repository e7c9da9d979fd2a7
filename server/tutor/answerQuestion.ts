// "How do you say …?", "What does … mean?" and "Is this right?"
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { allMeanings, isLastChoice } from '../dictionary/glosses';
import { isThaiSentence } from '../dictionary/sentences/fromThai';
import { typedKey } from '../dictionary/soundKey';
import { typedMeanings } from '../dictionary/typedMeanings';
import { exactlyHeard } from '../dictionary/wordsThatSound';
import { numberWords } from '../speech/numberWords';
import { segmentThai } from '../speech/segmentThai';
import { contentWords } from './cues';
import { denies } from './denial';
import { hear, type Heard, typedIn } from './hear';
import { intoThai } from './intoThai';
import { soundOf } from './matchAnswer';
import { type Now, openScene, resume } from './play';
import { bareThai, politeSlip, withoutSlip } from './politeness';
import type { Question } from './questions';
import { requestIn } from './requests';
import { NAME_STEP, smallTalk } from './scenes/smallTalk';
import { wordByWord } from './talk';
import { closestLine, lineAbout, lineOf, lineThatSounds, sentencesWith } from './thaiLines';
import type { Line, TutorReply } from './types';

const SIMILAR = 0.72;
const MOST_LIKE_SOUNDING = 4;

/** Words of the text that the bank has, things before actions and qualities. */
export function wordsNamedIn(heard: Heard): BankWord[] {
  const { text, plain, language } = heard;
  if (language === 'thai') {
    return segmentThai(text)
      .flatMap((token) => (token.kind === 'word' && findWord(token.text)) || [])
      .filter(({ senses }) => ['n', 'v', 'adj'].includes(senses[0].pos));
  }
  const parts = language === 'chinese' ? chineseWordsIn(plain) : contentWords(plain);
  const found = parts.flatMap((part) =>
    typedMeanings(part, typedIn(heard))
      .filter(({ sense }) => ['n', 'adj', 'v'].includes(sense.pos) && !/书面|旧/.test(sense.zh))
      .slice(0, 1),
  );
  const things = found.filter(({ sense }) => sense.pos === 'n');
  return [...new Set([...things, ...found].map(({ word }) => word))];
}

/** The longest pieces that mean something, of two characters and more. */
function chineseWordsIn(text: string): string[] {
  const pieces: string[] = [];
  for (let start = 0; start < text.length; start++) {
    for (let length = Math.min(5, text.length - start); length > 1; length--) {
      const piece = text.slice(start, start + length);
      if (typedMeanings(piece, 'zh').length === 0) continue;
      pieces.push(piece);
      start += length - 1;
      break;
    }
  }
  return pieces;
}

function tellWord(now: Now, word: BankWord): void {
  const { talk } = now;
  talk.teach(talk.meant(word));
  const line = sentencesWith(word.thai).find(([sentence]) => !talk.wasSaid(sentence));
  if (!line || line[0] === word.thai) return;
  talk.remark('inSentence');
  talk.hear(line);
}

/** "You're beautiful, to a man": whom one says it to changes only what is beautiful. */
function withoutListener(about: string): string {
  const [, sentence, isMan] =
    /^(.+) to (?:an? |my |the )?(?:(man|guy|boy|boyfriend|husband)|woman|girl|lady|girlfriend|wife|friend|waiter|waitress)$/i.exec(
      about,
    ) ?? [];
  if (!sentence) return about;
  return isMan ? sentence.replace(/\b(?:beautiful|pretty)\b/i, 'handsome') : sentence;
}

/** There are three, and one has to know which. */
const TO_BE = /^(?:to )?be$|^是$/i;

function howToSay(now: Now, about: string): TutorReply {
  const { talk, question } = now;
  if (TO_BE.test(about)) return compareThai(now, ['เป็น', 'คือ', 'อยู่']);
  const asked = hear(withoutListener(about));
  if (asked.language === 'thai') return whatItMeans(now, about);
  if (/^[\d,. ]+$/.test(about) && /\d/.test(about)) return tellNumber(now, about);
  // It can only be written once it is told.
  if (/^my (?:\w+ )?name$|^我的?(?:中文|英文)?名字$/.test(asked.plain))
    return openScene(now, smallTalk, NAME_STEP);
  const said = intoThai(asked, question.locale);
  const isWord = said && findWord(said.thai) && !/\bplease\b/i.test(about);
  const known = isWord ? said : (requestIn(asked, question.locale) ?? said);
  if (known) {
    talk.remark('howToSay', { typed: about });
    const word = findWord(known.thai);
    if (word) tellWord(now, word);
    else talk.teach(known);
    return resume(now, word ? [word.thai] : []);
  }
  const named = asked.language === 'chinese' ? [asked.plain] : contentWords(asked.plain);
  const line = lineAbout(named, typedIn(asked), denies(asked.plain));
  if (line) {
    const { thai, translation } = talk.translated(line);
    talk.remark('inLine', { typed: about, meaning: translation });
    talk.teach({ thai, translation });
    return resume(now);
  }
  talk.remark('cannotSay', { typed: about });
  return tellParts(now, wordsNamedIn(asked));
}

function tellParts(now: Now, parts: BankWord[]): TutorReply {
  const { talk } = now;
  if (parts.length > 0) {
    talk.remark('partsKnown');
    for (const word of parts.slice(0, 2)) talk.explain(talk.meant(word));
  }
  return resume(
    now,
    parts.map(({ thai }) => thai),
  );
}

export function tellNumber(now: Now, typed: string): TutorReply {
  const { talk } = now;
  const number = typed.replace(/[, ]/g, '').trim();
  talk.remark('number', { typed: number });
  talk.teach({ thai: numberWords(number).join(''), translation: number });
  return resume(now);
}

function whatItMeans(now: Now, about: string): TutorReply {
  const { talk, question } = now;
  const asked = hear(about);
  const isLatin = /^[a-z\s'-]+$/i.test(asked.text);
  const heardWords = isLatin ? exactlyHeard(asked.text) : [];
  if (asked.language === 'chinese' || (asked.language === 'english' && heardWords.length === 0))
    return howToSay(now, about);
  const line = lineOf(asked.text) ?? (isLatin ? lineThatSounds(typedKey(asked.text)) : null);
  const [word, ...others] = isLatin
    ? heardWords
    : [findWord(asked.text) ?? findWord(asked.text.replace(/ๆ$/, ''))].filter((found) => found !== null);
  // เท่าไร and เท่าไหร่ are one word.
  if (others.some(({ senses: [sense] }) => !isLastChoice(sense) && sense.en !== word.senses[0].en)) {
    talk.remark('severalWords', { typed: about });
    for (const alike of heardWords.slice(0, MOST_LIKE_SOUNDING)) talk.explain(talk.meant(alike));
    return resume(now, [word.thai]);
  }
  if (word) {
    const meaning = allMeanings(word, question.locale);
    talk.remark('means', { thai: word.thai, meaning });
    talk.letHear({ thai: word.thai, translation: meaning });
    talk.remark('inSentence');
    talk.hear(sentencesWith(word.thai)[0]);
    return resume(now, [word.thai]);
  }
  if (line) {
    const { thai, translation } = talk.translated(line);
    talk.remark('means', { thai, meaning: translation });
    talk.letHear({ thai, translation });
    talk.remark('slower');
    talk.tell(wordByWord(thai, question.locale));
    return resume(now);
  }
  talk.remark('meaningUnknown', { typed: about });
  if (asked.language === 'thai') {
    talk.remark('partsKnown');
    talk.tell(wordByWord(asked.text, question.locale));
    talk.letHear({ thai: asked.text, translation: '' });
    return resume(now);
  }
  return tellParts(now, wordsNamedIn(asked));
}

/** As a dictionary would, with its sound and a sentence. */
export function explainThai(now: Now, thai: string): TutorReply {
  const { talk, question } = now;
  const word = findWord(thai);
  if (!word) return whatItMeans(now, thai);
  talk.explain({ thai, translation: allMeanings(word, question.locale) });
  talk.remark('inSentence');
  talk.teach(talk.translated(sentencesWith(thai)[0]));
  return resume(now, [thai]);
}

/** Their meanings below each other, each with a sentence. */
export function compareThai(now: Now, compared: string[]): TutorReply {
  const { talk, question } = now;
  const known = compared.flatMap((thai) => findWord(thai) ?? []);
  if (known.length === 0) return whatItMeans(now, compared[0]);
  talk.remark('compare');
  for (const word of known) {
    talk.explain({ thai: word.thai, translation: allMeanings(word, question.locale) });
    talk.explain({ thai: word.example.th, translation: word.example[question.locale] });
  }
  return resume(
    now,
    known.map(({ thai }) => thai),
  );
}

/** "One glass" may be said in either order, and "how much" be written in two ways. */
const asUsual = (thai: string): string =>
  thai.replace(/หนึ่ง(แก้ว|ขวด|จาน|ชาม|ชิ้น)/, '$1หนึ่ง').replace(/(เท่า|เมื่อ)ไร/, '$1ไหร่');

/** What only sounds like it says something else. Misspelt words count for nothing. */
function hasWordsOf([thai]: Line, { text, language }: Heard): boolean {
  if (language !== 'thai') return true;
  return segmentThai(bareThai(text)).every((token) => !findWord(token.text) || thai.includes(token.text));
}

function isItRight(now: Now, about: string): TutorReply {
  const { talk } = now;
  const asked = hear(about);
  if (/^my (?:thai|sentences?|grammar|spelling|writing)$|^我的?(?:泰[语文]|句子|语法)$/.test(asked.plain)) {
    talk.remark('sendSentence');
    return resume(now);
  }
  if (asked.language === 'english' || asked.language === 'chinese') return howToSay(now, about);
  const slip = politeSlip(asked.text);
  if (slip) {
    talk.remark(slip);
    talk.readOut({ thai: withoutSlip(asked.text), translation: '' });
    return resume(now);
  }
  const known = lineOf(asked.text) ?? lineOf(asUsual(asked.text));
  if (known && asked.language === 'thai') {
    talk.remark('right', { meaning: talk.translated(known).translation });
    return resume(now);
  }
  if (asked.language === 'thai' && isThaiSentence(asked.text)) {
    talk.remark('soundRight');
    return resume(now);
  }
  const sound = soundOf(asked);
  const sure = asked.language === 'roman' ? lineThatSounds(sound) : null;
  const { line, like } = closestLine(sound);
  // Letters that only sound like another sentence may be right all the same.
  if (sure || (asked.language === 'thai' && like >= SIMILAR && hasWordsOf(line, asked))) {
    talk.remark(sure ? 'inLetters' : 'almostRight');
    talk.teach(talk.translated(line));
    return resume(now);
  }
  talk.remark('cannotJudge');
  return tellParts(now, wordsNamedIn(asked));
}

export function answerQuestion(now: Now, { kind, about }: Question): TutorReply {
  if (kind === 'howToSay') return howToSay(now, about);
  return kind === 'meaning' ? whatItMeans(now, about) : isItRight(now, about);
}
