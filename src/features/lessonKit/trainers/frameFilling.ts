import type { TrainerFrame, TrainerSlot, TrainerTile } from '@/features/courseContent/cardTypes';
import { requireEntity } from '@/features/courseContent/contract';

import { buildTrainerSentence, isSlotReference, type TrainerSentence } from './trainerSentences';

/** By slot id. */
export type FramePicks = Readonly<Record<string, TrainerTile>>;

interface SlottedFrame {
  frame: TrainerFrame;
  slots: TrainerSlot[];
}

/** The first blank; null when the sentence is complete. */
export function openSlotOf(
  { frame, slots }: SlottedFrame,
  picks: FramePicks,
  fault: { message: string; details?: Record<string, unknown> },
): TrainerSlot | null {
  const open = frame.filter(isSlotReference).find(({ slotId }) => !Object.hasOwn(picks, slotId));
  if (!open) return null;
  const { slotId } = open;
  return requireEntity(
    slots.find((slot) => slot.slotId === slotId),
    fault.message,
    { ...fault.details, slotId },
  );
}

export function filledSentence(frame: TrainerFrame, picks: FramePicks): TrainerSentence {
  return buildTrainerSentence(frame.map((piece) => (isSlotReference(piece) ? picks[piece.slotId] : piece)));
}
