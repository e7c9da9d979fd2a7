/** How much room the parts of a game's header take. */
import type { GameHudModel } from '../types';
import type { HeaderAssist } from './types';

export type GameCounter = NonNullable<GameHudModel['counter']>;

const COUNTER_PADDING = 40;
const PROGRESS_ROOM = 58;
const CHARACTER_WIDTH = 7.5;
const MIN_LABEL_ROOM = 32;

const labelWidth = (label: string) => Math.ceil(CHARACTER_WIDTH * label.length);

export function assistPillWidth({ remaining }: Pick<HeaderAssist, 'remaining'>, compact: boolean): number {
  if (!compact) return 104;
  return 48 + 8 * (remaining === null ? 0 : String(remaining).length);
}

export function counterMinWidth({ label, progress }: GameCounter): number {
  const content = progress ? PROGRESS_ROOM + labelWidth(label) : Math.max(MIN_LABEL_ROOM, labelWidth(label));
  return COUNTER_PADDING + content;
}

/** As much of the counter as the header has room for. */
export function fitCounter(counter: GameCounter, room: number) {
  const need = counterMinWidth(counter);
  const padded = room >= need;
  const showsBar = counter.progress !== undefined && room >= need - COUNTER_PADDING;
  const width = padded || showsBar ? room : Math.max(room, labelWidth(counter.label));
  return { padded, showsBar, width };
}
