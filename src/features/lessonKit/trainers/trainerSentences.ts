/** The sentences that learners can build from tiles, and what remains of those that they have built. */
import type {
  CourseV3Card,
  CourseV3CardOf,
  CourseV3Trainer,
  SlotReference,
  ThaiReading,
  TrainerArtifact,
  TrainerFrame,
  TrainerParagraph,
  TrainerReference,
  TrainerSlot,
  TrainerTile,
} from '@/features/courseContent/cardTypes';
import { contractViolation, requireEntity } from '@/features/courseContent/contract';
import type { CourseUnitV3, CourseV3FlowStep, I18nTextV3, LocaleV3 } from '@/features/courseContent/types';

export interface TrainerSentence extends ThaiReading {
  translation?: string;
}

export interface TrainerSentenceSet {
  /** Every sentence that the trainer can show. */
  all: TrainerSentence[];
  /** Those that it can end with. */
  finals: TrainerSentence[];
}

/** By trainer id. */
export type TrainerArtifacts = ReadonlyMap<string, TrainerArtifact>;

type PatternTrainerCard = CourseV3CardOf<'pattern_trainer'>;

export const isSlotReference = (piece: ThaiReading | SlotReference): piece is SlotReference =>
  'slotId' in piece;

export const isTrainerReference = (
  source: TrainerTile | TrainerReference | ThaiReading,
): source is TrainerReference => 'trainerId' in source;

// Building sentences

export function buildTrainerSentence(pieces: readonly ThaiReading[]): TrainerSentence {
  return {
    thai: pieces
      .map(({ thai }) => thai)
      .join('')
      .trim(),
    ipa: pieces
      // A stored sentence may lack its reading.
      .map(({ ipa }) => (typeof ipa === 'string' ? ipa.trim() : ''))
      .filter(Boolean)
      .join(' '),
  };
}

export function appendSnowballTile(
  sentence: ThaiReading,
  position: string,
  tile: ThaiReading,
): TrainerSentence {
  return buildTrainerSentence(position === 'prefix' ? [tile, sentence] : [sentence, tile]);
}

export function trainerTiles(trainer: CourseV3Trainer): TrainerTile[] {
  const groups = trainer.mode === 'substitute' ? trainer.slots : trainer.steps;
  return groups.flatMap(({ tiles }) => tiles);
}

// All sentences that can come up

export function enumerateFrameSentences(
  frame: TrainerFrame,
  slots: readonly TrainerSlot[],
  context: Record<string, unknown>,
): TrainerSentence[] {
  const slotById = new Map(slots.map((slot) => [slot.slotId, slot]));
  const choicesAt = (piece: TrainerFrame[number]): TrainerTile[] => {
    if (!isSlotReference(piece)) return [piece];
    const { slotId } = piece;
    return requireEntity(slotById.get(slotId), 'trainer frame 引用了不存在的 slot', { ...context, slotId })
      .tiles;
  };
  return frame
    .map(choicesAt)
    .reduce<TrainerTile[][]>(
      (sentences, choices) => sentences.flatMap((sentence) => choices.map((tile) => [...sentence, tile])),
      [[]],
    )
    .map(buildTrainerSentence);
}

/** `baseFinals`: what the trainer can end with whose sentence this one goes on with. */
export function enumerateTrainerSentences(
  { trainerId, trainer }: Pick<PatternTrainerCard, 'trainerId' | 'trainer'>,
  baseFinals?: TrainerSentence[],
): TrainerSentenceSet {
  if (trainer.mode === 'substitute') {
    const sentences = enumerateFrameSentences(trainer.frame, trainer.slots, { trainerId });
    return { all: sentences, finals: sentences };
  }
  const { base, steps } = trainer;
  let finals = isTrainerReference(base)
    ? requireEntity(baseFinals, 'snowball base 为 trainerId 引用时必须提供 baseFinals', {
        trainerId,
        baseTrainerId: base.trainerId,
      })
    : [buildTrainerSentence([base])];
  const all: TrainerSentence[] = [];
  for (const { position, tiles } of steps) {
    finals = finals.flatMap((sentence) => tiles.map((tile) => appendSnowballTile(sentence, position, tile)));
    all.push(...finals);
  }
  return { all, finals };
}

/** By trainer id, and for dialogues by turn id. */
export function buildTrainerSentenceSets(
  steps: readonly Pick<CourseV3FlowStep, 'card'>[],
): Map<string, TrainerSentenceSet> {
  const sets = new Map<string, TrainerSentenceSet>();
  for (const { card } of steps) {
    if (card.kind === 'dialogue_trainer') addDialogueSets(sets, card);
    if (card.kind === 'pattern_trainer') addPatternSet(sets, card);
  }
  return sets;
}

function addDialogueSets(
  sets: Map<string, TrainerSentenceSet>,
  { trainerId, turns }: CourseV3CardOf<'dialogue_trainer'>,
): void {
  for (const { turnId, reply } of turns) {
    if (sets.has(turnId)) {
      contractViolation('dialogue_trainer turnId 与既有 trainer 键重复', { trainerId, turnId });
    }
    const sentences = enumerateFrameSentences(reply.frame, reply.slots, { trainerId, turnId });
    sets.set(turnId, { all: sentences, finals: sentences });
  }
}

function addPatternSet(sets: Map<string, TrainerSentenceSet>, card: PatternTrainerCard): void {
  const { trainerId } = card;
  if (sets.has(trainerId)) {
    contractViolation('pattern_trainer trainerId 在 unit 内重复', { trainerId });
  }
  const baseTrainerId = snowballBaseId(card);
  const base =
    baseTrainerId === null
      ? undefined
      : requireEntity(sets.get(baseTrainerId), 'snowball base 引用了 flow 中更晚或不存在的 trainer', {
          trainerId,
          baseTrainerId,
        });
  sets.set(trainerId, enumerateTrainerSentences(card, base?.finals));
}

function snowballBaseId({ trainer }: PatternTrainerCard): string | null {
  if (trainer.mode !== 'snowball' || !isTrainerReference(trainer.base)) return null;
  return trainer.base.trainerId;
}

// Translations of built replies

export const TRAINER_TRANSLATION_PLACEHOLDER = /\{([^{}]+)\}/g;

export function buildTrainerTranslation(
  template: I18nTextV3,
  picks: Readonly<Record<string, TrainerTile>>,
  locale: LocaleV3,
): string {
  const text = template[locale];
  return text.replace(TRAINER_TRANSLATION_PLACEHOLDER, (_whole, slotId: string) =>
    requireEntity(picks[slotId], 'dialogue_trainer 译文模板引用了未选择的 slot', {
      slotId,
      template: text,
    }).translations[locale].trim(),
  );
}

// Sentences that the learner has built

/** What the card needs of sentences built before. */
function consumedTrainerIds(card: CourseV3Card): string[] | null {
  if (card.kind === 'pattern_trainer') {
    const baseId = snowballBaseId(card);
    return baseId === null ? null : [baseId];
  }
  if (card.kind !== 'question' || card.question.type !== 'speech_repeat') return null;
  const parts = card.question.trainerParagraph?.parts;
  return parts ? parts.filter(isTrainerReference).map(({ trainerId }) => trainerId) : null;
}

export function consumesTrainerArtifacts(card: CourseV3Card): boolean {
  return consumedTrainerIds(card) !== null;
}

export function missingTrainerArtifactRefs(card: CourseV3Card, artifacts: TrainerArtifacts): string[] {
  return (consumedTrainerIds(card) ?? []).filter((trainerId) => !artifacts.has(trainerId));
}

/** The sub-lesson in which the learner builds that sentence. */
export function trainerProducerSubLessonOrder(
  unit: Pick<CourseUnitV3, 'subLessons'>,
  trainerId: string,
): number {
  const produces = ({ card }: CourseV3FlowStep) =>
    (card.kind === 'pattern_trainer' && card.trainerId === trainerId) ||
    (card.kind === 'dialogue_trainer' && card.turns.some(({ turnId }) => turnId === trainerId));
  return requireEntity(
    unit.subLessons.find(({ flow }) => flow.some(produces)),
    'trainer 产出卡不存在于 unit flow',
    { trainerId },
  ).order;
}

interface ResolvedParagraph extends ThaiReading {
  parts: (ThaiReading & { source: 'inline' | 'trainer' })[];
}

export function resolveTrainerParagraph(
  parts: TrainerParagraph['parts'],
  artifacts: TrainerArtifacts,
): ResolvedParagraph {
  const resolved = parts.map((part): ResolvedParagraph['parts'][number] => {
    if (!isTrainerReference(part)) return { thai: part.thai, ipa: part.ipa, source: 'inline' };
    const { trainerId } = part;
    const { thai, ipa } = requireEntity(
      artifacts.get(trainerId),
      'trainerParagraph 引用的 trainer 产物不存在（产出卡未先于消费卡？）',
      { trainerId },
    );
    return { thai, ipa, source: 'trainer' };
  });
  return {
    thai: resolved.map(({ thai }) => thai).join(' '),
    ipa: resolved
      .map(({ ipa }) => ipa)
      .filter(Boolean)
      .join(' '),
    parts: resolved,
  };
}

// On the device

export function trainerArtifactsStorageKey(level: string, order: number): string {
  return `course-v3:trainer-artifacts:${level}:${order}`;
}

function isStoredArtifact(value: unknown): value is TrainerArtifact {
  const { trainerId, thai } = (value ?? {}) as Partial<TrainerArtifact>;
  return !!trainerId && typeof thai === 'string';
}

/** null when the text is no list of built sentences. */
export function parseTrainerArtifacts(text: string): TrainerArtifact[] | null {
  let stored: unknown;
  try {
    stored = JSON.parse(text);
  } catch {
    return null;
  }
  if (!Array.isArray(stored) || !stored.every(isStoredArtifact)) return null;
  return stored.map((artifact) => (typeof artifact.ipa === 'string' ? artifact : { ...artifact, ipa: '' }));
}
