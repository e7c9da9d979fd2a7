/** What the feedback to an answer says, worked out from the question and its unit. */
import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type {
  CourseV3Question,
  CourseV3QuestionOf,
  CourseV3QuestionType,
  CourseV3ChoiceOption,
} from '@/features/courseContent/cardTypes';
import { i18nPick, requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type {
  CourseUnitV3,
  CourseV3SentenceWord,
  LocaleV3,
  SpokenTextV3,
} from '@/features/courseContent/types';
import type { FeedbackSense } from '@/features/lessonKit/feedback/answerFeedbackProps';
import type { QuestionVocabIndex, SpeechResult } from '@/features/lessonKit/questions/types';
import {
  resolveTrainerParagraph,
  type TrainerArtifacts,
} from '@/features/lessonKit/trainers/trainerSentences';

import { toneDecisionStrings } from './tone/toneDecisionTexts';
import { requirePhrase, requireSentence, requireWord } from './unitReferences';

/** The first answer closes the question. The others stay open until they are answered right. */
export const SINGLE_ATTEMPT_TYPES: ReadonlySet<string> = new Set<CourseV3QuestionType>([
  'thai_to_meaning',
  'meaning_to_thai',
  'audio_to_thai',
  'audio_to_tone',
  'concept_choice',
  'sentence_to_meaning',
  'audio_to_number',
  'assemble_thai',
  'assemble_audio',
  'assemble_word',
  'tone_decision',
  'sentence_cloze',
  'dialogue_reply',
  'meaning_to_writing',
]);

/** A failed try is part of finding the answer, and never counts. */
export const RETRYABLE_COMPLETION_TYPES: ReadonlySet<string> = new Set<CourseV3QuestionType>(['matching']);

type QuestionUnit = Pick<CourseUnitV3, 'sentences' | 'practicalPhrases'>;

export const withMeaning = (thai: string, meaning: string) => `${thai}（${meaning}）`;

export function resolveSentenceClozeBlank(
  question: CourseV3QuestionOf<'sentence_cloze'>,
  unit: QuestionUnit,
): CourseV3SentenceWord {
  const { id: questionId, sentenceId, blankIndex } = question;
  const { words } = requireSentence(unit, question, 'sentence_cloze sentenceId 未命中句子池');
  return requireEntity(words[blankIndex], 'sentence_cloze blankIndex 越出句子词表', {
    questionId,
    sentenceId,
    blankIndex,
  });
}

// The right answer

function correctOptionText(
  question: { id: string; options: CourseV3ChoiceOption[] },
  vocabIndex: QuestionVocabIndex,
  locale: LocaleV3,
): string {
  const option = requireEntity(
    question.options.find(({ isCorrect }) => isCorrect),
    'choice 题无正确选项',
    { questionId: question.id },
  );
  if (option.slug !== undefined) {
    const message = 'choice 正确选项 slug 未命中词汇池';
    const { thai, translations } = requireWord(vocabIndex, question, option.slug, message);
    return withMeaning(thai, i18nPick(translations, locale));
  }
  const text = i18nPick(option.text, locale);
  if (!option.thai) return text;
  return text && text !== option.thai ? withMeaning(option.thai, text) : option.thai;
}

function textToRepeat(
  question: CourseV3QuestionOf<'speech_repeat'>,
  unit: QuestionUnit,
  vocabIndex: QuestionVocabIndex,
  trainerArtifacts: TrainerArtifacts,
): string {
  const { trainerParagraph, targetSlug, phraseId } = question;
  if (trainerParagraph) return resolveTrainerParagraph(trainerParagraph.parts, trainerArtifacts).thai;
  if (targetSlug) {
    return requireWord(vocabIndex, question, targetSlug, 'speech_repeat targetSlug 未命中词汇池').thai;
  }
  if (phraseId) return requirePhrase(unit, question, phraseId, 'speech_repeat phraseId 未命中短语池').thai;
  return requireSentence(unit, question, 'speech_repeat sentenceId 未命中句子池').thai;
}

export function deriveExpectedAnswer(
  question: CourseV3Question,
  unit: QuestionUnit,
  vocabIndex: QuestionVocabIndex,
  locale: LocaleV3,
  trainerArtifacts: TrainerArtifacts,
): string {
  switch (question.type) {
    case 'thai_to_meaning':
    case 'meaning_to_thai':
    case 'audio_to_thai':
    case 'audio_to_tone':
    case 'concept_choice':
    case 'sentence_to_meaning':
    case 'dialogue_reply':
      return correctOptionText(question, vocabIndex, locale);
    case 'matching':
      return chromeV3(locale).allMatchedCorrectly;
    case 'assemble_thai':
    case 'assemble_audio':
      return requireSentence(unit, question, 'assemble 题 sentenceId 未命中句子池').thai;
    case 'assemble_word':
      return question.pieces.join('');
    case 'sentence_cloze': {
      const { thai, translations } = resolveSentenceClozeBlank(question, unit);
      return withMeaning(thai, i18nPick(translations, locale));
    }
    case 'word_boundary':
      return question.boundary.correctSplit.join(' / ');
    case 'writing_check':
      return question.character.letter;
    case 'speech_repeat':
      return textToRepeat(question, unit, vocabIndex, trainerArtifacts);
    case 'audio_to_number':
    case 'meaning_to_writing':
      return question.expected;
    case 'tone_decision': {
      const message = 'tone_decision targetSlug 未命中词汇池';
      const { thai } = requireWord(vocabIndex, question, question.targetSlug, message);
      return `${thai} → ${toneDecisionStrings(locale).toneLabels[question.decision.tone]}`;
    }
    default:
      throw new Error(
        `deriveExpectedAnswer: unsupported question type ${(question as CourseV3Question).type}`,
      );
  }
}

// The word to look at again

export interface FeedbackWord {
  thai: string;
  translation: string;
  ipa?: string;
  /** Of its recording. */
  audioPath?: string;
}

function feedbackWord(
  { thai, ipa, translations }: Partial<SpokenTextV3> & { thai: string },
  locale: LocaleV3,
  audioPath?: string,
): FeedbackWord {
  return { thai, ipa, translation: i18nPick(translations, locale), audioPath };
}

function feedbackSentence(
  question: CourseV3QuestionOf<'concept_choice' | 'sentence_to_meaning'>,
  unit: QuestionUnit,
  locale: LocaleV3,
): FeedbackWord {
  const sentence = requireSentence(unit, question, `feedback ${question.type} sentenceId 未命中句子池`);
  return feedbackWord(sentence, locale, courseAudioAssetPath.sentence(sentence.id));
}

export function deriveFeedbackWord(
  question: CourseV3Question,
  unit: QuestionUnit,
  vocabIndex: QuestionVocabIndex,
  locale: LocaleV3,
): FeedbackWord | null {
  const slug = feedbackSlugOf(question);
  if (slug) {
    const word = requireWord(vocabIndex, question, slug, 'feedback targetSlug 未命中词汇池');
    return feedbackWord(word, locale, courseAudioAssetPath.vocab(slug));
  }
  switch (question.type) {
    case 'concept_choice': {
      if (!question.phraseId) return question.sentenceId ? feedbackSentence(question, unit, locale) : null;
      const message = 'feedback concept_choice phraseId 未命中短语池';
      const phrase = requirePhrase(unit, question, question.phraseId, message);
      return feedbackWord(phrase, locale, courseAudioAssetPath.phrase(phrase.id));
    }
    case 'sentence_cloze': {
      const word = resolveSentenceClozeBlank(question, unit);
      const hasRecording = word.slug !== undefined && vocabIndex.has(word.slug);
      return feedbackWord(word, locale, hasRecording ? courseAudioAssetPath.vocab(word.slug!) : undefined);
    }
    case 'sentence_to_meaning':
      return feedbackSentence(question, unit, locale);
    default:
      return null;
  }
}

export function targetSlugOf(question: CourseV3Question): string | undefined {
  return 'targetSlug' in question ? question.targetSlug : undefined;
}

/** The word to look at again: what the question shows, or what it asks for. */
export function feedbackSlugOf(question: CourseV3Question): string | undefined {
  return targetSlugOf(question) ?? (question.type === 'concept_choice' ? question.answerSlug : undefined);
}

// The verdict

export interface FeedbackDisplay {
  isCorrect: boolean;
  userAnswer?: string;
  /** Right in the end, but not at once. */
  showFirstAttemptNote: boolean;
}

interface AnswerCourse {
  questionType: string;
  /** Absent until an answer has counted. */
  firstCorrect?: boolean;
  lastWrongAnswer?: string;
  speechResult?: Pick<SpeechResult, 'passed' | 'recognizedText'>;
}

export function deriveFeedbackDisplay({
  questionType,
  firstCorrect,
  lastWrongAnswer,
  speechResult,
}: AnswerCourse): FeedbackDisplay {
  const failedFirst = firstCorrect === false;
  const isSpeech = questionType === 'speech_repeat';
  let isCorrect = true;
  if (failedFirst && isSpeech) isCorrect = speechResult?.passed === true;
  else if (failedFirst) isCorrect = !SINGLE_ATTEMPT_TYPES.has(questionType);
  return {
    isCorrect,
    userAnswer: isSpeech ? speechResult?.recognizedText || undefined : lastWrongAnswer,
    showFirstAttemptNote: isCorrect && failedFirst,
  };
}

// The meanings of a study word

export interface SenseBack {
  items: FeedbackSense[];
  /** Counts the dictionary's meanings only, as `senseCount` does. */
  boundOrdinal: number;
  senseCount: number;
  isNewSense: boolean;
  /** The card trains the meaning that the learner wrote. */
  isUserDefinedCard: boolean;
}

export function deriveSenseBack(
  question: CourseV3Question,
  vocabIndex: QuestionVocabIndex,
  locale: LocaleV3,
  learnKind?: string,
): SenseBack | null {
  const word = vocabIndex.get(feedbackSlugOf(question) ?? '');
  const senses = word?.allTranslations;
  if (!word || !senses?.length) return null;
  const hasOwn = word.hasUserEntry === true;
  const ownCount = hasOwn ? 1 : 0;
  // The learner's own meaning stands first and moves the others by one.
  const boundIndex = hasOwn ? (word.senseOrdinal ?? 0) : (word.senseOrdinal ?? 1) - 1;
  return {
    items: senses.map((text, index) => ({
      text: i18nPick(text, locale),
      isUserDefined: hasOwn && index === 0,
      isBound: index === boundIndex,
    })),
    boundOrdinal: boundIndex - ownCount + 1,
    senseCount: (word.senseCount ?? senses.length) - ownCount,
    isNewSense: learnKind === 'sense',
    isUserDefinedCard: hasOwn && boundIndex === 0,
  };
}
