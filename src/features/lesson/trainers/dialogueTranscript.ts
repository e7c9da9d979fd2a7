import { courseAudioAssetPath, courseV3DialogueAudioPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3CardOf, DialogueTrainerTurn } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import type { LocaleV3, SpokenTextV3 } from '@/features/courseContent/types';
import type { TrainerSentence } from '@/features/lessonKit/trainers/trainerSentences';

export interface TranscriptLine {
  key: string;
  turnId: string;
  side: 'npc' | 'user';
  thai: string;
  ipa: string;
  translation: string;
  audioPath: string;
  autoPlay: boolean;
}

/** Where the last line plays by itself: nowhere any more once the window has been turned. */
export type FinishMode = 'none' | 'hero' | 'flow' | 'gone';

interface Conversation {
  card: CourseV3CardOf<'dialogue_trainer'>;
  /** In the order of the turns. */
  replies: TrainerSentence[];
  locale: LocaleV3;
  finishMode: FinishMode;
}

/** Everything said so far. The current turn has only the other one's line. */
export function buildTranscript({ card, replies, locale, finishMode }: Conversation): TranscriptLine[] {
  const { turns, npcSpeaker } = card;
  const npcLine = (
    { turnId }: DialogueTrainerTurn,
    part: 'npc' | 'ack',
    { thai, ipa, translations }: SpokenTextV3,
    autoPlay: boolean,
  ): TranscriptLine => ({
    key: `${turnId}:${part}`,
    turnId,
    side: 'npc',
    thai,
    ipa,
    translation: i18nPick(translations, locale),
    audioPath: courseV3DialogueAudioPath(thai, npcSpeaker.role),
    autoPlay,
  });

  return turns.slice(0, replies.length + 1).flatMap((turn, index) => {
    const reply: TrainerSentence | undefined = replies[index];
    if (!reply) return [npcLine(turn, 'npc', turn.npc, true)];
    const { thai, ipa, translation = '' } = reply;
    const lines: TranscriptLine[] = [
      npcLine(turn, 'npc', turn.npc, false),
      {
        key: `${turn.turnId}:reply`,
        turnId: turn.turnId,
        side: 'user',
        thai,
        ipa,
        translation,
        audioPath: courseAudioAssetPath.trainer(thai),
        autoPlay: false,
      },
    ];
    const isLast = index === turns.length - 1;
    if (turn.ack) lines.push(npcLine(turn, 'ack', turn.ack, isLast && finishMode === 'flow'));
    return lines;
  });
}

export type DialogueLayout = 'split' | 'row' | 'stack';

interface ArrangedLines {
  heroLine?: TranscriptLine;
  flow: TranscriptLine[];
  /** Those of the flow that stand behind a toggle. */
  hidden: TranscriptLine[];
}

interface Arrangement {
  isFinished: boolean;
  layout: DialogueLayout;
  finishMode: FinishMode;
  /** The turn before the current one. */
  previousTurnId?: string;
}

export function arrangeTranscript(
  lines: TranscriptLine[],
  { isFinished, layout, finishMode, previousTurnId }: Arrangement,
): ArrangedLines {
  const last = lines.at(-1);
  if (isFinished) {
    const isAck = last?.key.endsWith(':ack') === true;
    const heroLine =
      layout === 'split' && last ? { ...last, autoPlay: isAck && finishMode === 'hero' } : undefined;
    const hidden = layout === 'row' ? lines.filter(({ turnId }) => turnId !== previousTurnId) : [];
    return { heroLine, flow: lines, hidden };
  }
  const flow = lines.slice(0, -1);
  const hiddenBy: Record<DialogueLayout, TranscriptLine[]> = {
    split: flow,
    row: flow.filter(({ turnId }) => turnId !== previousTurnId),
    stack: [],
  };
  return { heroLine: last, flow, hidden: hiddenBy[layout] };
}
