import type { CourseV3CardOf, DialogueTrainerTurn } from '@/features/courseContent/cardTypes';
import { textIn } from '@/features/courseContent/testUnit';

import {
  arrangeTranscript,
  buildTranscript,
  type DialogueLayout,
  type FinishMode,
} from './dialogueTranscript';

const spoken = (thai: string) => ({ thai, ipa: thai, translations: textIn(thai) });

/** Three turns. The other one has something to say to each reply, save perhaps to the last. */
function conversation(lastAck: boolean): CourseV3CardOf<'dialogue_trainer'> {
  const turn = (turnId: string, hasAck = true): DialogueTrainerTurn => ({
    turnId,
    npc: spoken(`${turnId} npc`),
    ...(hasAck && { ack: spoken(`${turnId} ack`) }),
    reply: { frame: [], slots: [], translationTemplate: textIn('') },
  });
  return {
    kind: 'dialogue_trainer',
    trainerId: 'talk',
    scenario: textIn('At the market'),
    intro: textIn('Answer'),
    npcSpeaker: { role: 'male', name: textIn('Somchai') },
    turns: [turn('1'), turn('2'), turn('3', lastAck)],
  };
}

interface Moment {
  answered: number;
  layout: DialogueLayout;
  finishMode?: FinishMode;
  lastAck?: boolean;
}

function linesAt({ answered, layout, finishMode = 'none', lastAck = true }: Moment) {
  const card = conversation(lastAck);
  const replies = card.turns.slice(0, answered).map(({ turnId }) => ({ thai: `${turnId} reply`, ipa: '' }));
  const { heroLine, flow, hidden } = arrangeTranscript(
    buildTranscript({ card, replies, locale: 'en', finishMode }),
    { isFinished: answered === 3, layout, finishMode, previousTurnId: card.turns[answered - 1]?.turnId },
  );
  const shown = flow.filter((line) => !hidden.includes(line));
  return {
    hero: heroLine?.key,
    shown: shown.length,
    hidden: hidden.length,
    playing: [heroLine, ...shown].flatMap((line) => (line?.autoPlay ? [line.key] : [])),
  };
}

test.each<[Moment, ReturnType<typeof linesAt>]>([
  [
    { answered: 2, layout: 'stack' },
    { hero: '3:npc', shown: 6, hidden: 0, playing: ['3:npc'] },
  ],
  [
    { answered: 2, layout: 'row' },
    { hero: '3:npc', shown: 3, hidden: 3, playing: ['3:npc'] },
  ],
  [
    { answered: 2, layout: 'split' },
    { hero: '3:npc', shown: 0, hidden: 6, playing: ['3:npc'] },
  ],
  [
    { answered: 3, layout: 'stack', finishMode: 'flow' },
    { hero: undefined, shown: 9, hidden: 0, playing: ['3:ack'] },
  ],
  [
    { answered: 3, layout: 'split', finishMode: 'hero' },
    { hero: '3:ack', shown: 9, hidden: 0, playing: ['3:ack'] },
  ],
  [
    { answered: 3, layout: 'split', finishMode: 'hero', lastAck: false },
    { hero: '3:reply', shown: 8, hidden: 0, playing: [] },
  ],
  // The window was turned after the last reply.
  [
    { answered: 3, layout: 'split', finishMode: 'gone' },
    { hero: '3:ack', shown: 9, hidden: 0, playing: [] },
  ],
])('%o: what stands where, and what plays by itself', (moment, lines) => {
  expect(linesAt(moment)).toEqual(lines);
});
