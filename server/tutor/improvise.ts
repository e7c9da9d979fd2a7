// What Tiko says to a text that neither asks nor answers anything that it knows.
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { fromThai } from '../dictionary/sentences/fromThai';
import { translate } from '../dictionary/translate';
import { typedMeanings } from '../dictionary/typedMeanings';
import { wordsThatSound } from '../dictionary/wordsThatSound';
import { segmentThai } from '../speech/segmentThai';
import { answerQuestion, tellNumber, wordsNamedIn } from './answerQuestion';
import { contentWords } from './cues';
import { type Heard, isInThai } from './hear';
import { intoThai } from './intoThai';
import { soundOf } from './matchAnswer';
import { chat, helpAlong, isPlaying, leadBack, type Now, openScene } from './play';
import { bareThai } from './politeness';
import { isQuestion } from './questions';
import { requestIn } from './requests';
import { lineOf, lineThatSounds, translationIn } from './thaiLines';
import { asksForTopic } from './topics';
import type { GlossLanguage, Scene, TutorReply } from './types';

/** What a Thai text says, if it can be read as a whole. */
function meaningOf({ heard, question: { locale } }: Now): string | undefined {
  const exact = lineOf(heard.text);
  if (exact) return translationIn(exact, locale);
  const word = findWord(bareThai(heard.text));
  // What is a sentence of its own isn't one that only sounds like it.
  const read = word || heard.language === 'roman' ? null : fromThai(heard.text, locale);
  const alike = read ? null : lineThatSounds(soundOf(heard));
  return alike ? translationIn(alike, locale) : (word?.senses[0][locale] ?? read?.replace(/[.。]$/, ''));
}

/** A sentence of the learner's own, if all of its words are known. */
function readWordByWord(text: string, locale: GlossLanguage): string | null {
  const spoken = segmentThai(text).filter(({ kind }) => kind === 'word');
  return spoken.length > 2 && spoken.every((word) => findWord(word.text))
    ? translate(text, 'th', locale)
    : null;
}

/** Says what the Thai means, or how it is said in Thai. */
function tellUnderstood(now: Now, topic: Scene | null): boolean {
  const { talk, heard, question } = now;
  if (isInThai(heard)) {
    const meaning = meaningOf(now);
    const inWords = meaning ? null : readWordByWord(heard.text, question.locale);
    if (meaning) talk.remark('understoodThai', { meaning });
    if (inWords) talk.remark('readWords', { meaning: inWords });
    return Boolean(meaning || inWords);
  }
  const said = requestIn(heard, question.locale) ?? intoThai(heard, question.locale);
  // A single word may rather name the topic.
  if (!said || (topic && findWord(said.thai))) return false;
  talk.remark('inThai');
  talk.teach(said);
  return true;
}

/** Next to "massage", "book" is hardly what one reads. */
const hasUnknownWord = ({ plain, language }: Heard): boolean =>
  language === 'english' && contentWords(plain).some((word) => typedMeanings(word, 'en').length === 0);

/** Of a sentence that wasn't understood, a verb alone says too little. */
const tellsAThing = ({ senses: [{ pos }] }: BankWord): boolean => pos === 'n' || pos === 'adj';

/** A single thing that was understood, if nothing else was. */
function catchWord(now: Now): TutorReply {
  const { talk, heard, question } = now;
  const named =
    isQuestion(heard) || hasUnknownWord(heard) ? undefined : wordsNamedIn(heard).find(tellsAThing);
  const mayBeName = isPlaying(now) && /^\p{Lu}/u.test(heard.text);
  if (!named && !mayBeName && wordsThatSound(heard.text).length > 0)
    return answerQuestion(now, { kind: 'meaning', about: heard.text });
  if (!named) return helpAlong(now);
  const meanings = named.senses[0][question.locale].split(/ ?[;；(（] ?/);
  // Who says "girlfriend" didn't say "boyfriend".
  const meaning = meanings.find((said) => said && heard.plain.includes(said)) ?? meanings[0];
  if (heard.language === 'thai') {
    talk.remark('caughtWord', { thai: named.thai, meaning });
  } else {
    talk.remark('namedWord', { meaning });
    talk.teach(talk.meant(named));
  }
  return asksForTopic(heard) ? chat(now) : leadBack(now, [named.thai]);
}

export function improvise(now: Now, topic: Scene | null): TutorReply {
  const { text } = now.heard;
  if (/^[\d, ]+$/.test(text) && /\d/.test(text)) return tellNumber(now, text);
  const isUnderstood = tellUnderstood(now, topic);
  if (topic) return openScene(now, topic);
  return isUnderstood ? leadBack(now) : catchWord(now);
}
