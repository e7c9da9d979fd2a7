/** Which answers of a lesson count, and what they come to. The server scores with the same functions. */
import type {
  AnswerEvidence,
  CourseV3AnswerEvidence,
  CourseV3Card,
  CourseV3CardOf,
  CourseV3Question,
  CourseV3QuestionType,
  CourseV3ChoiceOption,
  ReadingQuestion,
} from '@/features/courseContent/cardTypes';
import { contractViolation } from '@/features/courseContent/contract';
import { normalizeThaiText } from '@/features/courseContent/normalizeThaiText';
import type {
  CourseV3FlowStep,
  CourseV3ReadingPassage,
  CourseV3Sentence,
  CourseV3SubLesson,
  I18nTextV3,
} from '@/features/courseContent/types';

type Flow = readonly Pick<CourseV3FlowStep, 'card'>[];

/** By answer key. */
export type FirstAnswers = Readonly<Record<string, boolean>>;

export interface QuestionEntry {
  stepIndex: number;
  /** Only for a question below a reading passage: its place there. */
  subIndex?: number;
  question: CourseV3Question;
}

/** Tried again until right, so there is nothing to score. */
export const MULTI_STEP_QUESTION_TYPES: ReadonlySet<string> = new Set<CourseV3QuestionType>([
  'matching',
  'word_boundary',
  'writing_check',
  'speech_repeat',
]);

const wholePercent = (part: number, total: number) => Math.round((100 * part) / total);

// First answers

export function questionAnswerKey(stepIndex: number, subIndex?: number): string {
  return subIndex === undefined ? `${stepIndex}` : `${stepIndex}:${subIndex}`;
}

export function recordFirstAnswerAt(answers: FirstAnswers, key: string, isCorrect: boolean): FirstAnswers {
  return Object.hasOwn(answers, key) ? answers : { ...answers, [key]: isCorrect };
}

export function recordFirstAnswer(
  answers: FirstAnswers,
  stepIndex: number,
  isCorrect: boolean,
): FirstAnswers {
  return recordFirstAnswerAt(answers, questionAnswerKey(stepIndex), isCorrect);
}

// The questions of a flow

export function questionEntries(flow: Flow): QuestionEntry[] {
  return flow.flatMap(({ card }, stepIndex): QuestionEntry[] => {
    if (card.kind === 'question') return [{ stepIndex, question: card.question }];
    if (card.kind !== 'reading') return [];
    return (card.questions ?? []).map((question, subIndex) => ({ stepIndex, subIndex, question }));
  });
}

export function questionStepIndices(flow: Flow): number[] {
  return questionEntries(flow).map(({ stepIndex }) => stepIndex);
}

export function multiStepQuestionIndices(flow: Flow): Set<number> {
  const isMultiStep = (card: CourseV3Card) =>
    card.kind === 'question' && MULTI_STEP_QUESTION_TYPES.has(card.question.type);
  return new Set(flow.flatMap(({ card }, stepIndex) => (isMultiStep(card) ? [stepIndex] : [])));
}

export function resolveEmbeddedQuestionType(card: CourseV3Card, subIndex: number): CourseV3QuestionType {
  const embedded = card.kind === 'reading' ? card.questions : undefined;
  const question = embedded?.[subIndex];
  if (question) return question.type;
  return contractViolation('reading 内嵌题下标无法解析（answers key 与题目错位）', {
    cardKind: card.kind,
    embeddedCount: embedded?.length ?? 0,
    subIndex,
  });
}

// Moving on

export type NextStep =
  | { status: 'continue'; stepIndex: number }
  | { status: 'completed'; /** The index named no step. */ outOfRange?: true };

export function nextStep(flow: Flow, stepIndex: number): NextStep {
  if (flow.length === 0) return { status: 'completed' };
  if (stepIndex < 0 || stepIndex >= flow.length) return { status: 'completed', outOfRange: true };
  if (stepIndex === flow.length - 1) return { status: 'completed' };
  return { status: 'continue', stepIndex: stepIndex + 1 };
}

export function progressPercent(flow: Flow, stepIndex: number, finished = false): number {
  if (finished || flow.length === 0) return 100;
  return wholePercent(Math.min(Math.max(stepIndex, 0), flow.length), flow.length);
}

// Scores

/** null when nothing is scored. */
export function computeScore(
  flow: Flow,
  answers: FirstAnswers,
  multiStepIndices?: ReadonlySet<number>,
): number | null {
  const scored = questionEntries(flow).filter(({ stepIndex }) => !multiStepIndices?.has(stepIndex));
  if (scored.length === 0) return null;
  const right = scored.filter(
    ({ stepIndex, subIndex }) => answers[questionAnswerKey(stepIndex, subIndex)] === true,
  );
  return wholePercent(right.length, scored.length);
}

export function isPassedByScore(completion: CourseV3SubLesson['completion'], score: number | null): boolean {
  if (completion?.mode !== 'pass' || score === null) return true;
  return score >= completion.passingScore;
}

// Evidence

export interface EvidencePools {
  sentences?: CourseV3Sentence[];
}

/** Answers that can't belong to the lesson: a fault of whoever sent them. */
export class AnswerEvidenceError extends Error {
  override name = 'AnswerEvidenceError';
}

function correctOptionId({ id, options }: { id: string; options: CourseV3ChoiceOption[] }): string {
  const correct = options.find((option) => option.isCorrect);
  return correct ? correct.id : contractViolation(`question ${id} has no correct option`);
}

function sentenceOf(question: { id: string; sentenceId: string }, pools: EvidencePools): CourseV3Sentence {
  const sentence = pools.sentences?.find(({ id }) => id === question.sentenceId);
  return sentence ?? contractViolation(`unknown sentence for question ${question.id}`);
}

/** What a right first answer says; null for questions that aren't scored. */
export function getCorrectAnswerEvidence(
  question: CourseV3Question,
  pools: EvidencePools,
): AnswerEvidence | null {
  switch (question.type) {
    case 'thai_to_meaning':
    case 'meaning_to_thai':
    case 'audio_to_thai':
    case 'audio_to_tone':
    case 'concept_choice':
    case 'sentence_to_meaning':
    case 'dialogue_reply':
      return correctOptionId(question);
    case 'sentence_cloze': {
      const word = sentenceOf(question, pools).words[question.blankIndex];
      return word ? word.thai : contractViolation(`blankIndex out of range for question ${question.id}`);
    }
    case 'assemble_thai':
    case 'assemble_audio':
      return sentenceOf(question, pools).words.map(({ thai }) => thai);
    case 'assemble_word':
      return question.pieces;
    case 'audio_to_number':
      return question.expected;
    case 'meaning_to_writing':
      return normalizeThaiText(question.expected);
    case 'tone_decision':
      return question.decision.tone;
    case 'matching':
    case 'word_boundary':
    case 'writing_check':
    case 'speech_repeat':
      return null;
    default:
      return contractViolation(
        `Unhandled question type in getCorrectAnswerEvidence: ${(question as CourseV3Question).type}`,
      );
  }
}

export function isAnswerEvidenceCorrect(
  question: CourseV3Question,
  answer: unknown,
  pools: EvidencePools,
): boolean {
  const correct = getCorrectAnswerEvidence(question, pools);
  if (correct === null) return false;
  if (typeof correct === 'string') return typeof answer === 'string' && answer.trim() === correct;
  return (
    Array.isArray(answer) &&
    answer.length === correct.length &&
    correct.every((piece, index) => piece === answer[index])
  );
}

export interface EvidenceScore {
  score: number | null;
  correctAnswers: number;
  totalQuestions: number;
}

/** Scores a lesson anew from its answers alone. Fails when one names no scored question, or one named before. */
export function evaluateSubLessonAnswerEvidence(
  subLesson: Pick<CourseV3SubLesson, 'flow'>,
  evidence: readonly CourseV3AnswerEvidence[],
  pools: EvidencePools = {},
): EvidenceScore {
  const scored = new Map(
    questionEntries(subLesson.flow)
      .filter(({ question }) => !MULTI_STEP_QUESTION_TYPES.has(question.type))
      .map(({ question }) => [question.id, question]),
  );
  const answers = new Map<string, AnswerEvidence>();
  for (const { questionId, answer } of evidence) {
    if (!scored.has(questionId)) throw new AnswerEvidenceError(`unknown question evidence: ${questionId}`);
    if (answers.has(questionId)) {
      throw new AnswerEvidenceError(`duplicate question evidence: ${questionId}`);
    }
    answers.set(questionId, answer);
  }
  if (scored.size === 0) return { score: null, correctAnswers: 0, totalQuestions: 0 };
  const correctAnswers = [...answers].filter(([id, answer]) =>
    isAnswerEvidenceCorrect(scored.get(id)!, answer, pools),
  ).length;
  return { score: wholePercent(correctAnswers, scored.size), correctAnswers, totalQuestions: scored.size };
}

// Reading

export interface ReadingQuizGroup {
  /** The first and the last step that the reading takes: one and the same. */
  start: number;
  end: number;
  readingCard: CourseV3CardOf<'reading'>;
  title: I18nTextV3;
  passage: CourseV3ReadingPassage['passage'];
  slugs: string[];
  questions: { stepIndex: number; subIndex: number; question: ReadingQuestion }[];
}

export function resolveReadingPassage(
  card: CourseV3CardOf<'reading'>,
  pool: CourseV3ReadingPassage[] = [],
): Pick<ReadingQuizGroup, 'title' | 'passage' | 'slugs'> {
  const found = pool.find(({ id }) => id === card.passageId);
  if (!found) {
    return contractViolation('reading card.passageId 未命中 readingPassages 池', {
      passageId: card.passageId,
      poolSize: pool.length,
    });
  }
  return { title: found.title, passage: found.passage, slugs: found.slugs ?? [] };
}

/** null for any other card. */
export function buildReadingQuizFromCard(
  card: CourseV3Card | undefined,
  stepIndex: number,
  pool?: CourseV3ReadingPassage[],
): ReadingQuizGroup | null {
  if (card?.kind !== 'reading') return null;
  const { passageId, questions = [] } = card;
  return {
    start: stepIndex,
    end: stepIndex,
    readingCard: card,
    ...resolveReadingPassage(card, pool),
    questions: questions.map((question, subIndex) => {
      if (!question.options) {
        contractViolation('reading 内嵌题必须带 options', {
          passageId,
          questionId: question.id,
          questionType: question.type,
          subIndex,
        });
      }
      return { stepIndex, subIndex, question };
    }),
  };
}

export function buildReadingQuizGroup(
  flow: Flow,
  stepIndex: number,
  readingPassages?: CourseV3ReadingPassage[],
): ReadingQuizGroup | null {
  return buildReadingQuizFromCard(flow[stepIndex]?.card, stepIndex, readingPassages);
}
