/** For tests: goes through a unit's lessons as the app does. Whatever stops the app's own functions stops this too. */
import { collectFlowAudioAssetPaths } from '../../src/features/course/assets/flowAudio';
import {
  courseAudioAssetPath,
  courseV3WritingSoundAssetPath,
} from '../../src/features/courseContent/assets/audioPaths';
import type {
  CourseV3AnswerEvidence,
  CourseV3Card,
  CourseV3Question,
  CourseV3WritingCharacter,
} from '../../src/features/courseContent/cardTypes';
import { requireEntity, i18nPick } from '../../src/features/courseContent/contract';
import type { CourseUnitV3, LocaleV3 } from '../../src/features/courseContent/types';
import { resolveSpeechTarget } from '../../src/features/exercises/speaking/speechTarget';
import { measurePathLength, parseStrokeSvgNative } from '../../src/features/exercises/writing/strokeSvg';
import { resolveSlotWords } from '../../src/features/lessonCards/cards/sentences/patternSlots';
import { resolveCardAudioPath } from '../../src/features/lessonCards/cards/teach/cardSamples';
import {
  deriveExpectedAnswer,
  deriveFeedbackWord,
} from '../../src/features/lessonCards/questions/answerFacts';
import { deriveMaterial } from '../../src/features/lessonCards/questions/assemble/assembleMaterial';
import { choiceMaterial } from '../../src/features/lessonCards/questions/choice/choiceMaterial';
import { optionDisplayText } from '../../src/features/lessonCards/questions/choice/optionText';
import {
  hydrateMatchingItem,
  matchingAudioPath,
} from '../../src/features/lessonCards/questions/matching/matchingItem';
import { expectedToneV3 } from '../../src/features/lessonCards/questions/tone/toneRule';
import { buildVocabIndexV3 } from '../../src/features/lessonKit/cards/unitIndex';
import {
  buildReadingQuizFromCard,
  evaluateSubLessonAnswerEvidence,
  getCorrectAnswerEvidence,
  questionEntries,
} from '../../src/features/lessonKit/session/scoring';
import {
  buildTrainerSentenceSets,
  missingTrainerArtifactRefs,
} from '../../src/features/lessonKit/trainers/trainerSentences';

type SubLesson = CourseUnitV3['subLessons'][number];

/** The first answers of somebody who knows everything. */
export function rightAnswers(unit: CourseUnitV3, { flow }: SubLesson): CourseV3AnswerEvidence[] {
  return questionEntries(flow).flatMap(({ question }) => {
    const answer = getCorrectAnswerEvidence(question, unit);
    return answer === null ? [] : [{ questionId: question.id, answer }];
  });
}

/** The sounds that its lessons ask for, by path, and what a learner would stumble over. */
export function walkUnit(unit: CourseUnitV3, locale: LocaleV3): { sounds: Set<string>; faults: string[] } {
  const sounds = new Set<string>();
  const faults: string[] = [];
  const vocabIndex = buildVocabIndexV3(unit);
  const steps = unit.subLessons.flatMap(({ flow }) => flow);
  const trainerSets = buildTrainerSentenceSets(steps);
  const trainerArtifacts = new Map(
    [...trainerSets].map(([trainerId, { finals }]) => [trainerId, { trainerId, ...finals[0] }]),
  );
  const context = { unit, vocabIndex, trainerArtifacts, locale };

  function drawCharacter({ letter, sound, strokeSvg }: CourseV3WritingCharacter) {
    const paths = parseStrokeSvgNative(strokeSvg)?.paths ?? [];
    if (paths.length === 0 || paths.some((path) => measurePathLength(path) === null)) {
      faults.push(`${letter} can't be drawn`);
    }
    sounds.add(courseV3WritingSoundAssetPath(letter, sound.thai));
  }

  function show(card: CourseV3Card) {
    if (card.kind === 'writing') card.characters.forEach(drawCharacter);
    if (card.kind === 'vocab') requireEntity(vocabIndex.get(card.slug), 'unknown word', card);
    if (card.kind === 'vocab_builder') {
      for (const item of card.items) requireEntity(vocabIndex.get(item.slug), 'unknown word', item);
    }
    if (card.kind === 'grammar') {
      const point = unit.grammarPoints?.find(({ id }) => id === card.grammarPointId);
      const { rules, examples } = requireEntity(point, 'unknown grammar point', card);
      if (i18nPick(rules, locale).length < 8) faults.push(`${rules.en} is too short to be shown`);
      for (const { thai } of examples) sounds.add(courseAudioAssetPath.inlinePhrase(thai));
    }
    if (card.kind === 'sentence') {
      requireEntity(
        unit.sentences?.find(({ id }) => id === card.sentenceId),
        'unknown sentence',
        card,
      );
    }
    if (card.kind === 'pattern') {
      for (const slot of card.slots) {
        if (resolveSlotWords(slot, vocabIndex, locale).length < slot.options.length)
          faults.push('unknown word');
      }
    }
    if (card.kind === 'teach') {
      for (const { display, display2, diagram } of card.steps) {
        for (const sample of [display, display2]) {
          if (sample?.slug) sounds.add(courseAudioAssetPath.vocab(sample.slug));
          else if (sample?.audio) sounds.add(courseAudioAssetPath.inlinePhrase(sample.audio));
        }
        for (const { sample } of diagram?.cards ?? []) {
          const path = sample && resolveCardAudioPath(sample, courseAudioAssetPath);
          if (path) sounds.add(path);
        }
      }
    }
    buildReadingQuizFromCard(card, 0, unit.readingPassages);
    const missing = missingTrainerArtifactRefs(card, trainerArtifacts);
    if (missing.length > 0) faults.push(`nothing makes ${missing.join(' ')}`);
  }

  function ask(question: CourseV3Question) {
    const { id, type } = question;
    if (!deriveExpectedAnswer(question, unit, vocabIndex, locale, trainerArtifacts)) {
      faults.push(`${id} has no answer`);
    }
    const { audioPath } = deriveFeedbackWord(question, unit, vocabIndex, locale) ?? {};
    if (audioPath) sounds.add(audioPath);
    if ('options' in question) {
      const texts = question.options.map((option) => optionDisplayText(option, type, vocabIndex, locale));
      if (new Set(texts).size < texts.length || texts.includes('')) {
        faults.push(`${id} offers ${texts.join(' / ')}`);
      }
      if (question.type !== 'dialogue_reply') choiceMaterial(question, unit, vocabIndex);
    }
    switch (question.type) {
      case 'matching': {
        const items = question.items.map((item, index) =>
          hydrateMatchingItem(item, index, vocabIndex, locale),
        );
        for (const item of items) sounds.add(matchingAudioPath(item));
        if (new Set(items.map(({ meaning }) => meaning)).size < items.length)
          faults.push(`${id}: same meaning`);
        break;
      }
      case 'assemble_thai':
      case 'assemble_audio':
      case 'assemble_word': {
        const { correctPieces } = deriveMaterial(question, unit, vocabIndex);
        const extra = question.distractors?.filter((piece) => correctPieces.includes(piece)) ?? [];
        if (correctPieces.length < 2 || extra.length > 0) faults.push(`${id} can't be put together`);
        break;
      }
      case 'speech_repeat':
        for (const path of resolveSpeechTarget(question, context).audioPaths) sounds.add(path);
        break;
      case 'writing_check':
        drawCharacter(question.character);
        break;
      case 'tone_decision':
        if (expectedToneV3(question.decision) !== question.decision.tone) faults.push(`${id}: wrong tone`);
        break;
      default:
    }
  }

  for (const { thai, words } of unit.sentences ?? []) {
    if (words.map((word) => word.thai).join('') !== thai.replaceAll(' ', '')) {
      faults.push(`the words of ${thai} don't make it`);
    }
  }
  for (const subLesson of unit.subLessons) {
    const { flow } = subLesson;
    for (const path of collectFlowAudioAssetPaths(
      flow,
      0,
      flow.length,
      trainerSets,
      vocabIndex,
      unit.readingPassages,
    )) {
      sounds.add(path);
    }
    for (const { card } of flow) show(card);
    for (const { question } of questionEntries(flow)) ask(question);
    const { score } = evaluateSubLessonAnswerEvidence(subLesson, rightAnswers(unit, subLesson), unit);
    if (score !== 100) faults.push(`all right answers of lesson ${subLesson.order} make ${score}%`);
  }
  return { sounds, faults };
}
