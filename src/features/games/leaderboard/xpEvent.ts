import { readSettings } from '@/platform/settings/settings';

/** Whether an XP event runs now. It has a board of its own. */
export function getEventStatus(): 'active' | 'none' {
  const { xpEventStart, xpEventEnd } = readSettings();
  if (!xpEventStart || !xpEventEnd) return 'none';
  const now = Date.now();
  return now >= Date.parse(xpEventStart) && now < Date.parse(xpEventEnd) ? 'active' : 'none';
}

/** Asks each time that the board is drawn: a component calls a plain function once. */
export const useEventStatus = getEventStatus;
