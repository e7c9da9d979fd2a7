// "Two beers", "no fish sauce": what somebody asks for in the middle of a talk.
import { mayAnswerName } from '../dictionary/sentences/typedNames';
import { segmentThai } from '../speech/segmentThai';
import { denies } from './denial';
import type { Heard } from './hear';
import { type GivenAnswer, CERTAIN, LITTLE_THAI, matchAnswer, TELLING } from './matchAnswer';
import { namedAnswer } from './meantAnswers';
import { answerAt, answerElsewhere, isPlaying, leadBack, type Now, openScene } from './play';
import { bareThai } from './politeness';
import { isQuestion } from './questions';
import { type Request, requestIn } from './requests';
import type { Scene, Step, TutorReply } from './types';

/** "Coffee" may be what one drinks in the morning, but in Chinese it is nobody's name. */
function answersRather(
  { answer, weight, gap }: GivenAnswer,
  { thai, kind, served }: Request,
  { language, plain }: Heard,
): boolean {
  if (answer[0].includes('ชื่อ …') && mayAnswerName(plain)) return true;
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

/** "Less sugar" doesn't tell how spicy one likes it, though there is a "less" in both. */
function sayWhole(now: Now, own: GivenAnswer | null): TutorReply | null {
  if (!own || own.weight >= TELLING) return null;
  const request = requestIn(now.heard, now.question.locale);
  if (request?.kind !== 'sentence') return null;
  const words = segmentThai(bareThai(request.thai)).map(({ text }) => text);
  const isPartOfIt = words.some((word) => !LITTLE_THAI.includes(word) && own.answer[0].includes(word));
  return isPartOfIt ? null : grantRequest(now, request, null);
}

/** This asks for help with the answer or for another example. "Help!" doesn't. */
const ASKS_TIKO = /^\s*(?:help(?: me)?|more|another(?: one)?|one more)[\s.?]*$/i;

/** Null unless it is one. `own` is what it would say as an answer to the open question. */
export function answerRequest(now: Now, topic: Scene | null, own: GivenAnswer | null): TutorReply | null {
  const { heard, step, question } = now;
  if (isPlaying(now)) return leaveOutOther(now) ?? sayWhole(now, own);
  const request = ASKS_TIKO.test(heard.text) ? null : requestIn(heard, question.locale);
  if (!request || (own && answersRather(own, request, heard))) return null;
  return grantRequest(now, asAnswer(step, request), topic);
}
