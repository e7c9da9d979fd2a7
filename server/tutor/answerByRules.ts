// Tiko without a language model: plays the scenes, answers what learners ask about Thai, and says so when it can't.
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { fromThai } from '../dictionary/sentences/fromThai';
import { translate } from '../dictionary/translate';
import { typedMeanings } from '../dictionary/typedMeanings';
import { wordsThatSound } from '../dictionary/wordsThatSound';
import { segmentThai } from '../speech/segmentThai';
import { answerQuestion, compareThai, explainThai, tellNumber, wordsNamedIn } from './answerQuestion';
import { denies } from './denial';
import { tellFact } from './facts';
import { grantWish, offeredScenes } from './grantWish';
import {
  asksForTopic,
  contentWords,
  cueWeight,
  hear,
  type Heard,
  isQuestion,
  type Question,
  questionIn,
  thaiToCompare,
  thaiToExplain,
  wantsToBegin,
  type Wish,
  wishIn,
} from './hear';
import { intoThai } from './intoThai';
import { CERTAIN, type GivenAnswer, matchAnswer, soundOf } from './matchAnswer';
import {
  answerAt,
  answerElsewhere,
  answerGiven,
  chat,
  helpAlong,
  isPlaying,
  leadBack,
  skip,
  type Now,
  openScene,
  stay,
} from './play';
import { bareThai, tellsSpeaker } from './politeness';
import { answerInQuiz } from './quiz';
import { REMARKS } from './remarks';
import { requestIn, type Request } from './requests';
import { scenes } from './scenes';
import { greetings } from './scenes/greetings';
import { politeEndings } from './scenes/politeEndings';
import { NAME_STEP, smallTalk } from './scenes/smallTalk';
import { startTalk } from './talk';
import { lineMeaning, lineOf, lineThatSounds, translationIn } from './thaiLines';
import type { Scene, Step, ThaiText, TutorQuestion, TutorReply } from './types';
import { groupIn, tellGroup } from './wordGroups';

/** These aren't answers to what Tiko asked, unless it asked just for them. */
const ASIDES: Wish[] = [
  'unsure',
  'slower',
  'selfDoubt',
  'insult',
  'who',
  'whatCanYouDo',
  'translate',
  'repeat',
  'example',
  'otherTopic',
  'next',
  'joke',
  'praise',
];

const FIRST = /\bfirst\b|第一|前者/;
const SECOND = /\b(?:second|latter|other)\b|^(?:number )?2$|第二|后者|后面|另一个/;
const PASSING_WORD = 6;
const MOST_WORDS_OF_DOCUMENT = 5;

const weightOf = ({ title, cues }: Scene, heard: Heard): number =>
  cueWeight([...title, cues].join('|'), heard);

/**
 * What the learner wants to talk about. In the middle of a scene only somebody who asks for it changes the topic; later in
 * small talk a passing word isn't enough.
 */
function topicIn(now: Now): Scene | null {
  const { heard, question } = now;
  const offered = now.step ? [] : offeredScenes(now);
  const chosen = offered.find((scene) => weightOf(scene, heard) > 0);
  const inOrder = [FIRST, SECOND].findIndex((place) => place.test(heard.plain));
  if (chosen || offered[inOrder]) return chosen ?? offered[inOrder];
  const weights = scenes.map((scene) => weightOf(scene, heard));
  const heaviest = Math.max(...weights);
  const isMeant = asksForTopic(heard) || question.texts.length === 1;
  // "I don't know any Thai" denies no topic.
  if (heaviest === 0 && wantsToBegin(heard)) return greetings;
  if (!isMeant && denies(heard.plain)) return null;
  if (heaviest < (isMeant ? 1 : PASSING_WORD) || (isPlaying(now) && !asksForTopic(heard))) return null;
  return scenes[weights.indexOf(heaviest)];
}

export function answerByRules(question: TutorQuestion): TutorReply {
  const { texts, place, attachment } = question;
  const scene = scenes.find(({ id }) => id === place?.scene) ?? null;
  const now: Now = {
    question,
    talk: startTalk(question),
    heard: hear(texts.at(-1)?.text ?? ''),
    scene,
    step: scene?.steps[place?.step ?? 0] ?? null,
  };
  const { heard, step } = now;
  if (attachment) return answerAttachment(now, attachment);
  const quizzed = answerInQuiz(now);
  if (quizzed) return quizzed;

  if (tellsSpeaker(heard.plain) && scene !== politeEndings) {
    now.talk.remark('ownEnding', { ending: now.talk.speaker === 'man' ? 'kráp' : 'kâ' });
    return stay(now);
  }
  const unknownThai = thaiToExplain(heard);
  if (unknownThai) return explainThai(now, unknownThai);
  const group = groupIn(heard);
  if (group) return tellGroup(now, group);
  const topic = topicIn(now);
  const asked = questionIn(heard) ?? furtherQuestion(now);
  // Who asks how to say "I can't speak Thai" or "Can you recommend something?" needs just that sentence.
  const wantsTopic = asksForTopic(heard) || (topic === greetings && wantsToBegin(heard));
  if (topic && wantsTopic && asked?.kind !== 'howToSay')
    return topic === scene ? leadBack(now) : openScene(now, topic);
  const compared = thaiToCompare(heard);
  if (compared) return compareThai(now, compared);
  const fact = tellFact(now);
  if (fact) return fact;
  if (asked) return answerQuestion(now, asked);
  const wish = wishIn(heard) ?? wishBySound(heard);
  const pictured = pictureNamed(now);
  if (pictured) {
    now.talk.remark('inThai');
    now.talk.teach(pictured);
    return leadBack(now);
  }
  const leftOut = isPlaying(now) ? leaveOutOther(now) : null;
  if (leftOut) return leftOut;
  const request = isPlaying(now) || ASKS_TIKO.test(heard.text) ? null : requestIn(heard, question.locale);
  const own = request && step && matchAnswer(step, heard);
  if (request && !(own && answersRather(own, request, heard)))
    return grantRequest(now, asAnswer(step, request), topic);
  const given = step && (matchAnswer(step, heard) ?? plainAnswer(step, heard, wish));
  const askedFor = given && wishIn(hear(given.answer[1]));
  const isAnswer =
    (askedFor && ASIDES.includes(askedFor)) || (wish === 'otherTopic' && given && given.weight >= TELLING);
  const isAside = wish && ASIDES.includes(wish) && !isAnswer;
  if (isAside) return grantWish(now, wish);
  // A question that Tiko knows by heart is more than one that resembles it.
  const isKnown = isQuestion(heard) && lineMeaning(heard.plain, heard.language === 'chinese' ? 'zh' : 'en');
  if (isKnown && (given?.weight ?? 0) < CERTAIN) return improvise(now, null);
  const other = wish || !step || asksForTopic(heard) ? null : answerToOther(now, given?.weight ?? 0);
  if (other) {
    const tellsOfSelf = /^(?:i|my|we)\b|^我/.test(heard.plain);
    return answerElsewhere(now, other.index, tellsOfSelf ? inOwnWords(now, other.given) : other.given);
  }
  if (given) return answerGiven(now, given);
  if (wish) return grantWish(now, wish);
  // "Phom chue Tom"
  const named =
    !isPlaying(now) && /\bch(?:ue|eu) \w/.test(heard.plain) && matchAnswer(smallTalk.steps[NAME_STEP], heard);
  if (named) return answerAt(now, smallTalk, NAME_STEP, named);
  const begun = topic && !isQuestion(heard) && namedAnswer(now, topic.steps[0]);
  return begun ? answerAt(now, topic, 0, inOwnWords(now, begun)) : improvise(now, topic);
}

/** "And thank you?", "那谢谢呢" */
const FURTHER =
  /^(?:and|what about|how about|and what about) (?!you\b)(.+?)[\s?]*$|^那?(?![你我]呢)(.+)呢[\s？?]*$/i;

/** What somebody asks in the words of the question before. */
function furtherQuestion({ heard, question }: Now): Question | null {
  const [, english, about = english] = FURTHER.exec(heard.text) ?? [];
  if (!about) return null;
  const earlier = question.texts.slice(0, -1).filter(({ role }) => role === 'user');
  const first = earlier.map(({ text }) => hear(text)).findLast(({ text }) => !FURTHER.test(text));
  const asked = first && questionIn(first);
  return asked ? { kind: asked.kind, about } : null;
}

/** "My girlfriend is Thai" says more than that there is one. */
function inOwnWords({ heard, question }: Now, given: GivenAnswer): GivenAnswer {
  const said = given.weight < CERTAIN && !given.gap ? intoThai(heard, question.locale) : null;
  if (!said) return given;
  return { ...given, answer: [said.thai, said.translation, said.translation, given.answer[3]] };
}

/** "No fish sauce" says nothing about chillies: it is a wish of its own, unless the scene speaks of it just now. */
function leaveOutOther(now: Now): TutorReply | null {
  const { heard, question, step, scene } = now;
  const request = denies(heard.plain) ? requestIn(heard, question.locale) : null;
  const [, left, uneaten] = /^(?:ไม่(?:ใส่|เอา)(.+)|กิน(.+)ไม่ได้)$/.exec(bareThai(request?.thai ?? '')) ?? [];
  const thing = left ?? uneaten;
  const spokenOf = [step!.says?.[0], ...step!.answers.map(([thai]) => thai)].join();
  if (!request || !thing || spokenOf.includes(thing)) return null;
  const index = scene!.steps.findIndex(({ says, answers }) =>
    [says?.[0], ...answers.map(([thai]) => thai)].some((thai) => thai?.includes(thing)),
  );
  if (index < 0 || uneaten) return grantRequest(now, request, null);
  const given = matchAnswer(scene!.steps[index], heard);
  return given && answerElsewhere(now, index, given);
}

/** What the learner says to "What's on it?" */
function pictureNamed({ talk, question, heard }: Now): ThaiText | null {
  const reply = question.texts.findLast(({ role }) => role === 'assistant')?.text ?? '';
  if (!REMARKS.picture.some((remark) => reply.includes(talk.core(remark)))) return null;
  const isChinese = heard.language === 'chinese';
  const thing = heard.plain.replace(
    /^(?:(?:it|this|that) is )?(?:my |an? |the )?|^(?:这|那)?(?:是|张|个|只|我的?)*/,
    '',
  );
  return intoThai({ ...heard, plain: isChinese ? `这是${thing}` : `this is ${thing}` }, question.locale);
}

/** This asks for help with the answer or for another example. "Help!" doesn't. */
const ASKS_TIKO = /^\s*(?:help(?: me)?|more|another(?: one)?|one more)[\s.?]*$/i;

/** "Coffee" may be what one drinks in the morning, but in Chinese it is nobody's name. */
function answersRather(
  { answer, weight, gap }: GivenAnswer,
  { thai, kind, served }: Request,
  { language }: Heard,
): boolean {
  if (kind !== 'name') return weight >= CERTAIN;
  const thing = bareThai(thai).replace(/^ขอ/, '');
  if (served && !gap && !answer[0].includes(thing)) return false;
  return language !== 'chinese' || !answer[0].includes('ชื่อ …');
}

/** Whoever is asked what they drink doesn't order it. */
function asAnswer(step: Step | null, request: Request): Request {
  const verb = /ดื่ม|ชอบกิน|ชอบ/.exec(step?.says?.[0] ?? '')?.[0];
  const isAnswer = verb === 'ดื่ม' ? request.served === 'drink' : request.served && request.kind === 'name';
  return verb && isAnswer ? { ...request, thai: request.thai.replace('ขอ', verb) } : request;
}

/** A short request in small talk. Its scene goes on from there, if it begins with just that. */
function grantRequest(now: Now, request: Request, topic: Scene | null): TutorReply {
  const begun = topic && !isQuestion(now.heard) && namedAnswer(now, topic.steps[0]);
  // Who begins with "coffee" names a topic.
  if (topic && !begun && request.kind === 'name' && now.question.texts.length === 1)
    return openScene(now, topic);
  if (begun && bareThai(begun.answer[0]).startsWith(bareThai(request.thai)))
    return answerAt(now, topic, 0, begun);
  now.talk.remark('inThai');
  now.talk.teach(request);
  return topic && request.kind !== 'order' ? openScene(now, topic) : leadBack(now);
}

const TELLING = 8;

/** "Can not" alone would turn "I can't eat peanuts" into whatever else one can't eat. */
const namesWhatItDenies = (cue: string): boolean =>
  (/\S \S/.test(cue) && contentWords(cue).length > 0) || /[不没无](?!喜欢$)../.test(cue);

/** An answer that names its thing. "Yes" or "with" would fit too many questions. */
function namedAnswer({ heard }: Now, step: Step): GivenAnswer | null {
  const given = matchAnswer(step, heard);
  if (!given || given.weight >= CERTAIN) return given;
  const [thai, , , extras] = given.answer;
  const cues = (extras?.cues ?? '').split('|');
  if (given.gap || cueWeight(cues.join('|'), heard) === 0) return null;
  // "No sugar" is an order, "not too short" may mean anything.
  const denials = cues.filter((cue) => denies(cue) && namesWhatItDenies(cue));
  if (denies(heard.plain)) return cueWeight(denials.join('|'), heard) > 0 ? given : null;
  const words = contentWords(heard.plain);
  const isNamed =
    wordsNamedIn(heard).some((word) => word.thai !== 'ชอบ' && thai.includes(word.thai)) ||
    (words.length > 0 && words.every((word) => cues.includes(word))) ||
    cues.some((cue) => /\S \S|\p{Script=Han}{2}/u.test(cue) && cue === heard.plain);
  return isNamed || given.weight >= TELLING ? given : null;
}

/** An order or a wish that fits another question of the scene, and fits it better. */
function answerToOther(now: Now, weight: number): { index: number; given: GivenAnswer } | null {
  const { scene, step } = now;
  let best: ReturnType<typeof answerToOther> = null;
  // In small talk they are about oneself: "more rice" doesn't tell what one likes.
  if (!isPlaying(now) && !/\b(?:i|my|me)\b|我|ผม|ฉัน|ชื่อ/.test(now.heard.plain)) return null;
  for (const [index, other] of (scene?.steps ?? []).entries()) {
    const given = other === step ? null : namedAnswer(now, other);
    if (given && given.weight > Math.max(weight, best?.given.weight ?? 0)) best = { index, given };
  }
  return best;
}

/** A yes or no in whatever words, "the first one" or "the second". */
function plainAnswer(step: Step, heard: Heard, wish: Wish | null): GivenAnswer | null {
  const chosen = FIRST.test(heard.plain)
    ? step.answers[0]
    : SECOND.test(heard.plain)
      ? step.answers[1]
      : null;
  if (chosen) return { answer: chosen, how: 'translated', gap: null, weight: TELLING };
  const given = wish === 'yes' || wish === 'no' ? matchAnswer(step, hear(wish)) : null;
  return (
    given && {
      ...given,
      how: heard.language === 'roman' || heard.language === 'thai' ? 'near' : 'translated',
    }
  );
}

/** "Sawasdee krap" is a hello, and so is สวัดดี, which sounds like it. */
function wishBySound(heard: Heard): Wish | null {
  const isInThai = heard.language === 'roman' || (heard.language === 'thai' && !lineOf(heard.text));
  const line = isInThai ? lineThatSounds(soundOf(heard)) : null;
  return line && wishIn(hear(line[0]));
}

/** Whatever else somebody may say. */
function improvise(now: Now, topic: Scene | null): TutorReply {
  const { talk, heard, question } = now;
  const { text, language } = heard;
  if (/^[\d, ]+$/.test(text) && /\d/.test(text)) return tellNumber(now, text);
  if (language === 'thai' || language === 'roman') {
    const exact = lineOf(text);
    const word = findWord(bareThai(text));
    // What is a sentence of its own isn't one that only sounds like it.
    const read = exact || word || language === 'roman' ? null : fromThai(text, question.locale);
    const line = exact ?? (read ? null : lineThatSounds(soundOf(heard)));
    const meaning = line
      ? translationIn(line, question.locale)
      : (word?.senses[0][question.locale] ?? read?.replace(/[.。]$/, ''));
    if (meaning) {
      talk.remark('understoodThai', { meaning });
      return topic ? openScene(now, topic) : leadBack(now);
    }
    const inWords = readWordByWord(text, question.locale);
    if (inWords) {
      talk.remark('readWords', { meaning: inWords });
      return topic ? openScene(now, topic) : leadBack(now);
    }
  } else {
    const known = requestIn(heard, question.locale) ?? intoThai(heard, question.locale);
    const word = known && findWord(known.thai);
    if (known && !(word && topic)) {
      talk.remark('inThai');
      talk.teach(known);
      return topic ? openScene(now, topic) : leadBack(now);
    }
  }
  if (topic) return openScene(now, topic);
  const named =
    isQuestion(heard) || hasUnknownWord(heard) ? undefined : wordsNamedIn(heard).find(tellsAThing);
  const mayBeName = isPlaying(now) && /^\p{Lu}/u.test(text);
  if (!named && !mayBeName && wordsThatSound(text).length > 0)
    return answerQuestion(now, { kind: 'meaning', about: text });
  if (!named) return helpAlong(now);
  const [meaning] = named.senses[0][question.locale].split(/ ?[;；(（]/);
  if (language === 'thai') {
    talk.remark('caughtWord', { thai: named.thai, meaning });
  } else {
    talk.remark('namedWord', { meaning });
    talk.teach({ thai: named.thai, translation: named.senses[0][question.locale] });
  }
  return asksForTopic(heard) ? chat(now) : leadBack(now, [named.thai]);
}

/** A sentence of the learner's own, if all of its words are known. */
function readWordByWord(text: string, locale: 'en' | 'zh'): string | null {
  const spoken = segmentThai(text).filter(({ kind }) => kind === 'word');
  return spoken.length > 2 && spoken.every((word) => findWord(word.text))
    ? translate(text, 'th', locale)
    : null;
}

/** Next to "massage", "book" is hardly what one reads. */
const hasUnknownWord = ({ plain, language }: Heard): boolean =>
  language === 'english' && contentWords(plain).some((word) => typedMeanings(word, 'en').length === 0);

/** Of a sentence that wasn't understood, a verb alone says too little. */
const tellsAThing = ({ senses: [{ pos }] }: BankWord): boolean => pos === 'n' || pos === 'adj';

function answerAttachment(now: Now, attachment: NonNullable<TutorQuestion['attachment']>): TutorReply {
  const { talk, question, step } = now;
  if (attachment === 'recording') {
    const [thai, en, zh] = step?.answers[0] ?? ['สวัสดีครับ/ค่ะ', 'Hello!', '你好！'];
    talk.remark(step ? 'recording' : 'recordingAlone');
    talk.teach({ thai, translation: question.locale === 'en' ? en : zh });
    return step ? skip(now) : chat(now);
  }
  if (attachment === 'picture') {
    talk.remark('picture');
    talk.teach({ thai: 'นี่คือ … ครับ/ค่ะ', translation: question.locale === 'en' ? 'This is …' : '这是……' });
    return stay(now);
  }
  const found = segmentThai(attachment.document).flatMap(({ text }) => findWord(text) ?? []);
  const telling = [...new Set(found)].filter(({ senses }) => ['n', 'v', 'adj'].includes(senses[0].pos));
  if (telling.length === 0) {
    talk.remark('emptyDocument');
    return stay(now);
  }
  talk.remark('document');
  const shown = telling.slice(0, MOST_WORDS_OF_DOCUMENT);
  for (const { thai, senses } of shown) talk.explain({ thai, translation: senses[0][question.locale] });
  return talk.finish(
    null,
    question.place,
    shown.map(({ thai }) => thai),
  );
}
