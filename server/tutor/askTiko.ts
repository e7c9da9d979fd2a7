// What Tiko answers: a language model if there is one, else the rules.
import { z } from 'zod';

import { findWord } from '../content/wordBank';
import { LANGUAGE_NAMES } from '../dictionary/freeTranslation';
import { askModel } from '../models/askModel';
import type { ModelSettings } from '../models/modelSettings';
import { answerByRules } from './answerByRules';
import { isAboutQuiz } from './quiz';
import { withReadingLines } from './readings';
import type { TutorQuestion, TutorReply, TutorStyle } from './types';

const TIME_LIMIT_MS = 45_000;
const MOST_KNOWN_WORDS = 60;
const MOST_DUE_WORDS = 20;
const LONGEST_DOCUMENT = 3000;
const LONGEST_MESSAGE = 2500;
const LONGEST_EARLIER_TEXT = 600;
/** Of the JSON text: a bit less than the model may get. */
const MOST_LETTERS = 9500;

const thai = z.string().regex(/[ก-ฮ]/).max(500);
const translation = z.string().min(1).max(800);

const answerSchema = z.object({
  text: z.string().trim().min(1).max(4000).describe('What you say, in plain text without markup'),
  translations: z
    .array(z.object({ thai, translation }))
    .max(20)
    .describe('Each Thai sentence of the text as it stands there, in its order, with its meaning'),
  words: z.array(z.string().max(50)).max(5).nullish().describe('One or two Thai words worth learning here'),
  example: z
    .object({ word: z.string().max(50), thai, translation })
    .nullish()
    .describe('A sentence with one of them'),
  hint: z
    .object({ topic: z.string().max(100), thai, explanation: z.string().min(1).max(800) })
    .nullish()
    .describe('How a word or phrase of the text is used'),
  practicePrompt: z
    .object({ prompt: thai, pattern: z.string().max(500) })
    .nullish()
    .describe('What the learner could say next in Thai, and its reading in Latin letters'),
});

const STYLES: Record<TutorStyle, string> = {
  free: 'You are a friend who chats: be short, and explain no words unless the learner asks.',
  learning: 'Speak mostly Thai in very simple sentences. Difficult words go into "words".',
  teaching: 'You are a patient teacher: each reply teaches one or two new words or a point of grammar.',
};

/** With it and its text, of a picture or document that came along. */
export interface Question extends TutorQuestion {
  picture?: Buffer;
}

/** As much of the talk as the model may get, the latest first. */
function dataFor({ texts, learnedWords, wordsToAsk, attachment }: Question) {
  const document = typeof attachment === 'object' ? attachment.document : '';
  const due = (wordsToAsk?.due ?? []).map(([word]) => word);
  const data = {
    conversation: texts.map(({ role, text }, index) => ({
      from: role === 'user' ? 'learner' : 'you',
      text: text.slice(0, index === texts.length - 1 ? LONGEST_MESSAGE : LONGEST_EARLIER_TEXT),
    })),
    ...(learnedWords.length > 0 && { wordsThatTheLearnerKnows: learnedWords.slice(0, MOST_KNOWN_WORDS) }),
    ...(due.length > 0 && { wordsDueForReview: due.slice(0, MOST_DUE_WORDS) }),
    ...(document && { document: document.slice(0, LONGEST_DOCUMENT) }),
  };
  while (data.conversation.length > 1 && JSON.stringify(data).length > MOST_LETTERS)
    data.conversation.shift();
  return data;
}

async function askModelAsTiko(models: ModelSettings, question: Question): Promise<TutorReply | null> {
  const { locale, style, attachment, picture } = question;
  const isUnreadable = attachment && !picture && !(typeof attachment === 'object' && attachment.document);
  if (isUnreadable) return null;
  const answer = await askModel(models, {
    task:
      `You are Tiko, a friendly woman from Thailand who talks with a beginner. ${STYLES[style]} Answer the last ` +
      `message of the conversation${picture ? ' and the picture that came with it' : ''}. All but the Thai is in ` +
      `${LANGUAGE_NAMES[locale]}.`,
    data: dataFor(question),
    picture,
    schema: answerSchema,
    timeLimitMs: TIME_LIMIT_MS,
  });
  if (!answer) return null;
  const { text, translations, words, example, hint, practicePrompt } = answer;
  return {
    text: withReadingLines(text, locale),
    translations,
    // What other words mean could only be guessed.
    words: (words ?? []).filter((word) => findWord(word)),
    example: example ?? null,
    hint: hint ?? null,
    practicePrompt: practicePrompt ?? null,
    place: null,
  };
}

export async function askTiko(models: ModelSettings, question: Question): Promise<TutorReply> {
  // With memory off, no model gets to see what somebody learned.
  const isForRules = question.learnedWords.length === 0 && !question.attachment && isAboutQuiz(question);
  if (isForRules) return answerByRules(question);
  return (await askModelAsTiko(models, question)) ?? answerByRules(question);
}
