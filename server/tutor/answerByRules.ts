// Tiko without a language model: plays the scenes, answers what learners ask about Thai, and says so when it can't.
import { answerAttachment, nameInPicture } from './answerAttachment';
import { answerQuestion, compareThai, explainThai } from './answerQuestion';
import { answerRequest } from './answerRequest';
import { tellFact } from './facts';
import { grantWish } from './grantWish';
import { hear, type Heard, isInThai, typedIn } from './hear';
import { improvise } from './improvise';
import { CERTAIN, type GivenAnswer, matchAnswer, soundOf, TELLING } from './matchAnswer';
import { answerToOther, inOwnWords, namedAnswer, plainAnswer } from './meantAnswers';
import {
  answerAt,
  answerElsewhere,
  answerGiven,
  isPlaying,
  leadBack,
  type Now,
  openScene,
  stay,
} from './play';
import { tellsSpeaker } from './politeness';
import { isQuestion, type Question, questionIn, thaiToCompare, thaiToExplain } from './questions';
import { answerInQuiz } from './quiz';
import { scenes } from './scenes';
import { greetings } from './scenes/greetings';
import { politeEndings } from './scenes/politeEndings';
import { NAME_STEP, smallTalk } from './scenes/smallTalk';
import { startTalk } from './talk';
import { lineMeaning, lineOf, lineThatSounds } from './thaiLines';
import { asksForTopic, topicIn, wantsToBegin } from './topics';
import type { Scene, TutorQuestion, TutorReply } from './types';
import { type Wish, wishIn } from './wishes';
import { groupIn, tellGroup } from './wordGroups';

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

/** What somebody asks a teacher, whatever the two are playing. */
function answerAboutThai(now: Now, topic: Scene | null): TutorReply | null {
  const { talk, heard, scene } = now;
  if (tellsSpeaker(heard.plain) && scene !== politeEndings) {
    talk.remark('ownEnding', { ending: talk.speaker === 'man' ? 'kráp' : 'kâ' });
    return stay(now);
  }
  const unknownThai = thaiToExplain(heard);
  if (unknownThai) return explainThai(now, unknownThai);
  const group = groupIn(heard);
  if (group) return tellGroup(now, group);
  const asked = questionIn(heard) ?? furtherQuestion(now);
  // Who asks how to say "I can't speak Thai" or "Can you recommend something?" needs just that sentence.
  const wantsTopic = asksForTopic(heard) || (topic === greetings && wantsToBegin(heard));
  if (topic && wantsTopic && asked?.kind !== 'howToSay')
    return topic === scene ? leadBack(now) : openScene(now, topic);
  const compared = thaiToCompare(heard);
  if (compared) return compareThai(now, compared);
  return tellFact(now) ?? (asked && answerQuestion(now, asked));
}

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

/** "Sawasdee krap" is a hello, and so is สวัดดี, which sounds like it. */
function wishBySound(heard: Heard): Wish | null {
  const isKnown = heard.language === 'thai' && lineOf(heard.text);
  const line = isInThai(heard) && !isKnown ? lineThatSounds(soundOf(heard)) : null;
  return line && wishIn(hear(line[0]));
}

/** "I live in London" stays that, though the answer in the scene has another place. */
const asTold = (now: Now, given: GivenAnswer): GivenAnswer =>
  /^(?:i|my|we)\b|^我/.test(now.heard.plain) ? inOwnWords(now, given) : given;

/** What belongs to the talk: an answer, a wish, or whatever somebody tells. */
function goOn(now: Now, topic: Scene | null): TutorReply {
  const { heard, step } = now;
  const own = step && matchAnswer(step, heard);
  const answered = nameInPicture(now) ?? answerRequest(now, topic, own);
  if (answered) return answered;

  const wish = wishIn(heard) ?? wishBySound(heard);
  const given = own ?? (step && plainAnswer(step, heard, wish));
  const askedFor = given && wishIn(hear(given.answer[1]));
  const isAnswer =
    (askedFor && ASIDES.includes(askedFor)) || (wish === 'otherTopic' && given && given.weight >= TELLING);
  if (wish && ASIDES.includes(wish) && !isAnswer) return grantWish(now, wish);
  // A question that Tiko knows by heart is more than one that resembles it.
  const isKnown = isQuestion(heard) && lineMeaning(heard.plain, typedIn(heard));
  if (isKnown && (given?.weight ?? 0) < CERTAIN) return improvise(now, null);
  const other = wish || !step || asksForTopic(heard) ? null : answerToOther(now, given?.weight ?? 0);
  if (other) return answerElsewhere(now, other.index, asTold(now, other.given));
  if (given) return answerGiven(now, isPlaying(now) || given.weight >= TELLING ? given : asTold(now, given));
  if (wish) return grantWish(now, wish);
  // "Phom chue Tom"
  const named =
    !isPlaying(now) && /\bch(?:ue|eu) \w/.test(heard.plain) && matchAnswer(smallTalk.steps[NAME_STEP], heard);
  if (named) return answerAt(now, smallTalk, NAME_STEP, named);
  const begun = topic && !isQuestion(heard) && namedAnswer(now, topic.steps[0]);
  return begun ? answerAt(now, topic, 0, inOwnWords(now, begun)) : improvise(now, topic);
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
  if (attachment) return answerAttachment(now, attachment);
  const quizzed = answerInQuiz(now);
  if (quizzed) return quizzed;
  const topic = topicIn(now);
  return answerAboutThai(now, topic) ?? goOn(now, topic);
}
