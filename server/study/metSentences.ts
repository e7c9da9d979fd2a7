// The sentences that a learner has met in lessons.
import type {
  CourseUnitV3,
  CourseV3ProgressMap,
  CourseV3SubLesson,
  SpokenTextV3,
} from '../../src/features/courseContent/types';
import type { Line } from '../content/course/compose';
import { findUnit } from '../course/catalogue';
import { type Sentence, usableSentences } from '../course/sentenceSteps';
import { unitContent } from '../course/unitContent';

/** What the lesson shows or says, with its meaning: the sentences of its cards and questions, the examples of its words. */
function linesOf({ flow }: CourseV3SubLesson, unit: CourseUnitV3): Line[] {
  const examples = new Map(unit.vocabulary.map(({ slug, exampleSentence }) => [slug, exampleSentence]));
  const spoken = [...(unit.sentences ?? []), ...(unit.practicalPhrases ?? [])];
  const lines = flow.flatMap(({ card }): (SpokenTextV3 | undefined)[] => {
    switch (card.kind) {
      case 'vocab':
        return [examples.get(card.slug)];
      case 'vocab_builder':
        return card.items.map(({ slug }) => examples.get(slug));
      case 'phrase':
        return [card];
      case 'sentence':
        return spoken.filter(({ id }) => id === card.sentenceId);
      case 'question': {
        const { sentenceId, phraseId } = { sentenceId: '', phraseId: '', ...card.question };
        return spoken.filter(({ id }) => id === sentenceId || id === phraseId);
      }
      default:
        return [];
    }
  });
  return lines.flatMap((line) => (line ? [[line.thai, line.translations.en, line.translations.zh]] : []));
}

const byUnit = new Map<string, Map<number, Sentence[]>>();

/** By lesson. */
function sentencesIn(unitId: string): ReadonlyMap<number, Sentence[]> {
  const known = byUnit.get(unitId);
  if (known) return known;
  const unit = findUnit(unitId);
  const content = unit && unitContent(unit).content;
  const lessons = content?.subLessons.map(
    (lesson) => [lesson.order, usableSentences(linesOf(lesson, content))] as const,
  );
  const sentences = new Map(lessons);
  byUnit.set(unitId, sentences);
  return sentences;
}

export function metSentences(progress: CourseV3ProgressMap): Sentence[] {
  const met = Object.entries(progress).flatMap(([unitId, { subLessonProgress }]) =>
    [...sentencesIn(unitId)].flatMap(([order, sentences]) => (subLessonProgress[order] ? sentences : [])),
  );
  return [...new Map(met.map((sentence) => [sentence.line[0], sentence])).values()];
}
