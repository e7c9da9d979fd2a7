// The sounds that a unit's lessons play, by the relative path under which the app asks for each.
import { SYLLABLE_STRUCTURE_THAI } from '../../src/features/course/assets/flowAudio';
import {
  courseAudioAssetPath as paths,
  courseV3AudioText,
  courseV3LetterAssetText,
  courseV3LetterItemAsset,
  courseV3VocabExampleAudioPath,
  courseV3WritingSoundAssetPath,
} from '../../src/features/courseContent/assets/audioPaths';
import { courseV3LetterKey } from '../../src/features/courseContent/assets/thaiLetterKeys';
import type {
  CourseV3Card,
  CourseV3Question,
  TeachSample,
  CourseV3WritingCharacter,
} from '../../src/features/courseContent/cardTypes';
import type { CourseUnitV3, CourseV3VocabItem } from '../../src/features/courseContent/types';
import { resolveCardAudioSource } from '../../src/features/lessonCards/cards/teach/cardSamples';
import {
  buildTrainerSentenceSets,
  trainerTiles,
} from '../../src/features/lessonKit/trainers/trainerSentences';
import type { Speaker } from '../speech/voices';

/** What is said, by path. */
export type Clips = Map<string, string>;

const MENS_LINES = 'audio/dialogue/male-';

export const speakerOf = (path: string): Speaker => (path.startsWith(MENS_LINES) ? 'man' : 'woman');

interface Thai {
  thai: string;
}

class ClipCollector {
  readonly clips: Clips = new Map();

  inline = ({ thai }: Thai) => void this.clips.set(paths.inlinePhrase(thai), thai);

  word({ slug, thai, exampleSentence }: CourseV3VocabItem) {
    this.clips.set(paths.vocab(slug), thai);
    this.clips.set(courseV3VocabExampleAudioPath({ slug, exampleSentence }), exampleSentence.thai);
  }

  line(role: string, { thai }: Thai) {
    if (role === 'male') this.clips.set(paths.dialogueTurn(thai, 'male'), thai);
    else this.inline({ thai });
  }

  vowel(pattern: string, sound: Thai) {
    const spoken = courseV3AudioText.vowel(sound.thai);
    this.clips.set(paths.vowel(pattern, spoken), spoken);
  }

  writtenCharacter({ letter, sound }: CourseV3WritingCharacter) {
    const path = courseV3WritingSoundAssetPath(letter, sound.thai);
    if (path === paths.inlinePhrase(sound.thai)) this.inline(sound);
    else if (path) this.clips.set(path, courseV3AudioText.vowel(sound.thai));
  }

  sample(sample: TeachSample | undefined) {
    // One with a slug is a word of the vocabulary, whose sound is there already.
    if (sample?.audio) this.inline({ thai: sample.audio });
  }

  card(card: CourseV3Card): void {
    switch (card.kind) {
      case 'consonant': {
        const key = courseV3LetterKey(card.letter);
        const spoken = courseV3LetterAssetText(card.letter, card.sound.thai, card.sample.thai);
        if (key) this.clips.set(paths.letter(key, spoken), spoken);
        break;
      }
      case 'vowel':
      case 'vowel_position':
        this.vowel(card.vowel, card.sound);
        break;
      case 'ipa_board':
        for (const { thai, sound } of card.items) {
          this.inline(sound);
          if (card.mode === 'vowel') this.vowel(thai, sound);
        }
        break;
      case 'theory':
        if (card.builtin === 'syllableStructure') {
          for (const thai of SYLLABLE_STRUCTURE_THAI) this.inline({ thai });
        }
        break;
      case 'tone':
        this.clips.set(paths.tone(card.tone, card.sample.thai), card.sample.thai);
        break;
      case 'phrase':
        this.inline(card);
        break;
      case 'pattern':
        card.examples.forEach(this.inline);
        break;
      case 'contrast_drill':
        for (const { left, right } of card.contrasts) [left, right].forEach(this.inline);
        break;
      case 'teach':
        for (const { display, display2, diagram } of card.steps) {
          this.sample(display);
          this.sample(display2);
          for (const { sample } of diagram?.cards ?? []) {
            const source = sample && resolveCardAudioSource(sample);
            if (source?.kind === 'inline') this.inline({ thai: source.text });
          }
        }
        break;
      case 'dialogue':
        for (const turn of card.turns) {
          this.line(card.speakers.find(({ id }) => id === turn.speakerId)?.role ?? '', turn);
        }
        break;
      case 'pattern_trainer':
        trainerTiles(card.trainer).forEach(this.inline);
        break;
      case 'dialogue_trainer':
        for (const { npc, ack, reply } of card.turns) {
          this.line(card.npcSpeaker.role, npc);
          if (ack) this.line(card.npcSpeaker.role, ack);
          for (const { tiles } of reply.slots) tiles.forEach(this.inline);
        }
        break;
      case 'writing':
        for (const character of card.characters) this.writtenCharacter(character);
        break;
      case 'reading':
        for (const question of card.questions ?? []) {
          if (question.stimulus) this.inline(question.stimulus);
          this.question(question);
        }
        break;
      case 'question':
        this.question(card.question);
        break;
      default:
    }
  }

  question(question: CourseV3Question): void {
    switch (question.type) {
      case 'dialogue_reply':
        this.line(question.stimulus.speaker, question.stimulus);
        for (const { thai } of question.options) if (thai) this.inline({ thai });
        break;
      case 'matching':
        for (const item of question.items) {
          if ('slug' in item && item.slug !== undefined) continue;
          const letter = courseV3LetterItemAsset(item.thai);
          if (letter) this.clips.set(letter.relativePath, letter.sourceText);
          // The app loads letters by this path too, before the question is there.
          this.inline(item);
        }
        break;
      case 'word_boundary':
        this.inline({ thai: question.boundary.correctSplit.join('') });
        break;
      case 'writing_check':
        this.writtenCharacter(question.character);
        break;
      case 'speech_repeat':
        for (const part of question.trainerParagraph?.parts ?? []) if ('thai' in part) this.inline(part);
        break;
      default:
    }
  }
}

export function clipsOf(unit: CourseUnitV3): Clips {
  const collector = new ClipCollector();
  const { clips } = collector;
  for (const word of unit.vocabulary) collector.word(word);
  for (const { id, thai } of unit.sentences ?? []) {
    clips.set(paths.sentence(id), thai);
    collector.inline({ thai });
  }
  for (const { id, thai } of unit.practicalPhrases ?? []) clips.set(paths.phrase(id), thai);
  for (const { passage } of unit.readingPassages ?? []) collector.inline(passage);
  for (const { examples } of unit.grammarPoints ?? []) examples.forEach(collector.inline);

  const steps = unit.subLessons.flatMap(({ flow }) => flow);
  for (const { card } of steps) collector.card(card);
  for (const { all } of buildTrainerSentenceSets(steps).values()) {
    for (const { thai } of all) clips.set(paths.trainer(thai), thai);
  }
  return clips;
}
