// Tiko asks for the meaning of words that the learner has studied, a few at a time. It counts as no review.
import { findWord } from '../content/wordBank';
import { thaiKey } from '../dictionary/soundKey';
import { typedMeanings } from '../dictionary/typedMeanings';
import { hear, type Heard, typedIn } from './hear';
import { soundOf } from './matchAnswer';
import { askWord, chat, type Now, offerScenes, openScene, openWord } from './play';
import { isQuestion, questionIn } from './questions';
import { guessesIn, isShort, judgeMeaning } from './quizAnswer';
import { asksForMore, asksForQuiz, quizWishIn } from './quizRequest';
import type { RemarkName } from './remarks';
import { greetings } from './scenes/greetings';
import { asksForTopic } from './topics';
import type { Line, Quiz, TutorQuestion, TutorReply } from './types';
import { type Wish, wishIn } from './wishes';

const WORDS_A_QUIZ = 3;

/** Said to Tiko rather than as an answer, unless a greeting is asked. */
const SOCIAL: Wish[] = [
  'thanks',
  'hello',
  'bye',
  'howAreYou',
  'laugh',
  'love',
  'praise',
  'insult',
  'joke',
  'who',
  'whatCanYouDo',
  'askedBack',
];

const isOver = ({ place }: TutorQuestion): boolean => Boolean(place?.quiz) && !openWord(place);

const wantsMore = (question: TutorQuestion, heard: Heard): boolean =>
  isOver(question) && (asksForMore(heard) || wishIn(heard) === 'yes');

/** Whether the words that somebody learned matter for the answer. */
export function isAboutQuiz(question: TutorQuestion): boolean {
  const heard = hear(question.texts.at(-1)?.text ?? '');
  return openWord(question.place) !== null || asksForQuiz(heard) || wantsMore(question, heard);
}

function startQuiz(now: Now): TutorReply {
  const { talk, question } = now;
  const { due, latest } = question.wordsToAsk ?? { due: [], latest: [] };
  const wasAsked = ([thai]: Line) => talk.wasSaid(`\n${thai}\n`);
  const words = [...due, ...latest]
    .sort((a, b) => Number(wasAsked(a)) - Number(wasAsked(b)))
    .slice(0, WORDS_A_QUIZ);
  if (words.length === 0) {
    talk.remark('quizNothing');
    return openScene(now, greetings);
  }
  talk.remark(question.place?.quiz ? 'quizMore' : due.length > 0 ? 'quizDue' : 'quizLatest');
  return askWord(now, { scene: 'quiz', step: 0, quiz: { words, right: 0 } });
}

function finishQuiz({ talk }: Now, quiz: Quiz): TutorReply {
  const [right, count] = [quiz.right, quiz.words.length];
  talk.remark(right === count ? 'quizAll' : right > 0 ? 'quizSome' : 'quizNone', {
    right: `${right}`,
    count: `${count}`,
  });
  return talk.ask({ scene: 'quiz', step: count, quiz });
}

/** What the word means, and the next one. */
function tellAndGoOn(now: Now, remark: RemarkName, values: Record<string, string> = {}): TutorReply {
  const { talk, question } = now;
  const { step, quiz } = question.place!;
  const { words, right } = quiz!;
  talk.remark(remark, values);
  talk.explain(talk.translated(words[step]));
  const place = {
    scene: 'quiz',
    step: step + 1,
    quiz: { words, right: right + Number(remark === 'quizRight') },
  };
  if (place.step === words.length) return finishQuiz(now, place.quiz);
  talk.remark(place.step === words.length - 1 ? 'quizLast' : 'quizNext');
  return askWord(now, place);
}

/** "Thanks" answers what ขอบคุณ means, and else what Tiko did. */
function isGreeting([thai, en]: Line): boolean {
  return findWord(thai)?.senses[0].pos === 'interj' || wishIn(hear(en.split(/[;(]/)[0])) !== null;
}

/** Whether it may be meant as a meaning, however wrong. */
function isGuess({ heard }: Now, word: Line): boolean {
  const wish = wishIn(heard);
  if (heard.language === 'thai' || heard.language === 'none') return false;
  if (wish && SOCIAL.includes(wish) && !isGreeting(word)) return false;
  const guesses = guessesIn(heard);
  if (guesses.some((guess) => typedMeanings(guess, typedIn(heard)).length > 0)) return true;
  const isTalk = isQuestion(heard) || questionIn(heard) !== null || asksForTopic(heard);
  return guesses.every(isShort) && !isTalk && !/\b(?:i|my|you|your)\b|[我你]/.test(heard.plain);
}

function otherWord({ heard, question }: Now): { typed: string; thai: string } | null {
  if (typedIn(heard) !== question.locale) return null;
  const typed = guessesIn(heard).at(-1) ?? '';
  const [meaning] = typedMeanings(typed, question.locale);
  return meaning ? { typed, thai: meaning.word.thai } : null;
}

/** Null for what has nothing to do with a quiz; an open one waits. */
export function answerInQuiz(now: Now): TutorReply | null {
  const { talk, heard, question } = now;
  const word = openWord(question.place);
  const verdict = word && judgeMeaning(heard, word);
  if (verdict === 'right') return tellAndGoOn(now, 'quizRight');
  if (asksForQuiz(heard) || wantsMore(question, heard)) return startQuiz(now);
  const wish = quizWishIn(heard);
  if (question.place?.quiz && (wish === 'stop' || (!word && wishIn(heard) === 'no'))) {
    talk.remark('quizStopped');
    return offerScenes({ ...now, question: { ...question, place: null } });
  }
  if (!word) return null;

  if (wish === 'others') return startQuiz(now);
  const asked = questionIn(heard);
  const isAskedBack = asked?.kind === 'meaning' && soundOf(hear(asked.about)) === thaiKey(word[0]);
  if (isAskedBack || wish === 'tell') return tellAndGoOn(now, 'quizTold');
  if (verdict === 'near') return tellAndGoOn(now, 'quizNear');
  if (soundOf(heard) === thaiKey(word[0])) {
    talk.remark('quizSound');
    return askWord(now, question.place!);
  }
  // "Nice" may be a guess as well.
  const isGuessed = findWord(word[0])?.senses[0].pos === 'adj' && isGuess(now, word);
  if (wish === 'wait' && !isGuessed) return chat(now);
  if (!isGuess(now, word)) return null;
  const other = otherWord(now);
  return other ? tellAndGoOn(now, 'quizOther', other) : tellAndGoOn(now, 'quizWrong');
}
