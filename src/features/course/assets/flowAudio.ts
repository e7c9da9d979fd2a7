/** Lists the sounds of the steps of a lesson, by relative path. */
import {
  courseAudioAssetPath as audio,
  courseV3AudioText,
  courseV3DialogueAudioPath,
  courseV3LetterAssetText,
  courseV3VocabExampleAudioPath,
} from '@/features/courseContent/assets/audioPaths';
import { courseV3LetterKey } from '@/features/courseContent/assets/thaiLetterKeys';
import type { CourseV3Card, CourseV3Question } from '@/features/courseContent/cardTypes';
import { requireEntity, contractViolation } from '@/features/courseContent/contract';
import type {
  CourseV3FlowStep,
  CourseV3ReadingPassage,
  CourseV3VocabItem,
} from '@/features/courseContent/types';
import {
  buildTrainerSentenceSets,
  isTrainerReference,
  trainerTiles,
  type TrainerSentenceSet,
} from '@/features/lessonKit/trainers/trainerSentences';

/** The syllables that explain how syllables are built. */
export const SYLLABLE_STRUCTURE_THAI = ['มา', 'กิน', 'น้ำ'];

interface Unit {
  trainerSets: ReadonlyMap<string, TrainerSentenceSet>;
  vocabIndex?: ReadonlyMap<string, CourseV3VocabItem>;
  readingPassages?: readonly CourseV3ReadingPassage[];
}

const inline = ({ thai }: { thai: string }) => audio.inlinePhrase(thai);
const trained = ({ thai }: { thai: string }) => audio.trainer(thai);

const spokenBy = (role: string | undefined, { thai }: { thai: string }) =>
  courseV3DialogueAudioPath(thai, role);

function cardSounds(card: CourseV3Card, unit: Unit): string[] {
  switch (card.kind) {
    case 'pattern_trainer': {
      const { trainerId } = card;
      const set = requireEntity(
        unit.trainerSets.get(trainerId),
        'pattern_trainer 未在 trainerSets 中（收集器必须先跑拓扑预扫）',
        { trainerId },
      );
      return [...set.all.map(trained), ...trainerTiles(card.trainer).map(inline)];
    }
    case 'vocab': {
      const word = unit.vocabIndex?.get(card.slug);
      const example = word ? courseV3VocabExampleAudioPath(word) : audio.vocabExample(card.slug);
      return [audio.vocab(card.slug), example];
    }
    case 'consonant': {
      const key = courseV3LetterKey(card.letter);
      const spoken = courseV3LetterAssetText(card.letter, card.sound.thai, card.sample.thai);
      return key ? [audio.letter(key, spoken)] : [];
    }
    case 'vowel':
    case 'vowel_position':
      return [audio.vowel(card.vowel, courseV3AudioText.vowel(card.sound.thai))];
    case 'tone':
      return [audio.tone(card.tone, card.sample.thai)];
    case 'ipa_board':
      return card.items.map(({ sound }) => inline(sound));
    case 'contrast_drill':
      return card.contrasts.flatMap(({ left, right }) => [inline(left), inline(right)]);
    case 'theory':
      return card.builtin === 'syllableStructure' ? SYLLABLE_STRUCTURE_THAI.map(audio.inlinePhrase) : [];
    case 'sentence':
      return [audio.sentence(card.sentenceId)];
    case 'phrase':
      return [inline(card)];
    case 'pattern':
      return card.examples.map(inline);
    case 'reading': {
      const found = unit.readingPassages?.find(({ id }) => id === card.passageId);
      const questions = card.questions ?? [];
      return [
        ...(found ? [inline(found.passage)] : []),
        ...questions.flatMap((question) => questionSounds(question, unit)),
      ];
    }
    case 'dialogue':
      return card.turns.map((turn) =>
        spokenBy(card.speakers.find(({ id, role }) => id === turn.speakerId && role === 'male')?.role, turn),
      );
    case 'dialogue_trainer':
      return card.turns.flatMap(({ turnId, npc, ack, reply }) => {
        const set = requireEntity(
          unit.trainerSets.get(turnId),
          'dialogue_trainer 回合未在 trainerSets 中（收集器必须先跑拓扑预扫）',
          { trainerId: card.trainerId, turnId },
        );
        const { role } = card.npcSpeaker;
        return [
          spokenBy(role, npc),
          ...(ack ? [spokenBy(role, ack)] : []),
          ...set.all.map(trained),
          ...reply.slots.flatMap(({ tiles }) => tiles.map(inline)),
        ];
      });
    case 'question':
      return questionSounds(card.question, unit);
    default:
      return [];
  }
}

function questionSounds(question: CourseV3Question, { trainerSets }: Unit): string[] {
  switch (question.type) {
    case 'speech_repeat': {
      const { id: questionId, trainerParagraph, targetSlug, phraseId, sentenceId } = question;
      if (trainerParagraph) {
        return trainerParagraph.parts.flatMap((part) => {
          if (!isTrainerReference(part)) return [inline(part)];
          const { trainerId } = part;
          const set = requireEntity(
            trainerSets.get(trainerId),
            'trainerParagraph 引用了 flow 中不存在的 trainer',
            { questionId, trainerId },
          );
          return set.finals.map(trained);
        });
      }
      if (targetSlug) return [audio.vocab(targetSlug)];
      if (phraseId) return [audio.phrase(phraseId)];
      return sentenceId ? [audio.sentence(sentenceId)] : [];
    }
    case 'matching':
      return question.items.map((item) => (item.slug === undefined ? inline(item) : audio.vocab(item.slug)));
    case 'thai_to_meaning':
    case 'meaning_to_thai':
    case 'audio_to_thai':
    case 'audio_to_tone':
    case 'assemble_word':
    case 'audio_to_number':
      return [audio.vocab(question.targetSlug)];
    case 'concept_choice': {
      const { id: questionId, targetSlug, phraseId } = question;
      if (targetSlug && phraseId) {
        contractViolation('concept_choice 音频引用必须且只能选择 targetSlug 或 phraseId', {
          questionId,
          targetSlug,
          phraseId,
        });
      }
      if (phraseId) return [audio.phrase(phraseId)];
      return targetSlug ? [audio.vocab(targetSlug)] : [];
    }
    case 'sentence_to_meaning':
    case 'sentence_cloze':
    case 'assemble_thai':
    case 'assemble_audio':
      return [audio.sentence(question.sentenceId)];
    case 'dialogue_reply': {
      const right = question.options.flatMap(({ thai, isCorrect }) => (isCorrect && thai ? [thai] : []));
      const { stimulus } = question;
      return [spokenBy(stimulus.speaker, stimulus), ...right.map(audio.inlinePhrase)];
    }
    default:
      return [];
  }
}

/**
 * In the order of the steps, some sounds several times. A step may use a trainer from before `start`, so the whole flow
 * has to be given.
 */
export function collectFlowAudioAssetPaths(
  flow: readonly CourseV3FlowStep[],
  start: number,
  count: number,
  trainerSets: ReadonlyMap<string, TrainerSentenceSet> = buildTrainerSentenceSets(flow),
  vocabIndex?: ReadonlyMap<string, CourseV3VocabItem>,
  readingPassages?: readonly CourseV3ReadingPassage[],
): string[] {
  const unit = { trainerSets, vocabIndex, readingPassages };
  return flow.slice(start, start + count).flatMap(({ card }) => cardSounds(card, unit));
}
