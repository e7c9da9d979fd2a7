import { isThaiCombiningMark } from '@/ui/thai/glyphRules';

import type { FeedbackWordInfo } from './answerFeedbackProps';

export const ANSWER_TEXT_SIZE = 24;
const PANEL_PADDING = 40;
const CELL_GAP = 8;
const CELL_PADDING = 32;
/** Narrower panels have no room for two cells side by side. */
const NARROW_PANEL = 390;

const isFullWidth = (char: string) => /[\u3000-\u303F\uFF00-\uFFEF]/.test(char);

function charEm(char: string): number {
  if (isThaiCombiningMark(char)) return 0;
  return isFullWidth(char) ? 1.2 : 0.6;
}

/** How wide the widest part is at which a line can't break, in em. */
export function longestUnbreakableEm(text: string): number {
  const parts = text.split(/\s+|(?=\uFF08)/);
  return Math.max(0, ...parts.map((part) => [...part].reduce((width, char) => width + charEm(char), 0)));
}

interface CellPlace {
  answers: (string | undefined)[];
  panelWidth: number;
  fontScale: number;
}

/** Whether the learner's answer and the right one stand one above the other. */
export function shouldStackCells({ answers, panelWidth, fontScale }: CellPlace): boolean {
  const budget = (panelWidth - PANEL_PADDING - CELL_GAP) / 2 - CELL_PADDING;
  const longest =
    Math.max(...answers.map((answer) => longestUnbreakableEm(answer ?? ''))) * ANSWER_TEXT_SIZE * fontScale;
  return panelWidth < NARROW_PANEL * fontScale || longest > budget;
}

/** For the learner's wrong answer. With a stroke through it, the sound u would be ʉ, which may be the right one. */
export const wrongAnswerLine = (answer: string): 'line-through' | 'none' =>
  /^[aeiouʉɛɔəˈ]+$/.test(answer) ? 'none' : 'line-through';

/** The meaning stands only below an answer that is the tested word itself. */
export function feedbackCorrectMeaning(
  correctAnswer: string | undefined,
  wordInfo: FeedbackWordInfo | undefined,
): string | undefined {
  return wordInfo && correctAnswer?.trim() === wordInfo.thai.trim() ? wordInfo.chinese : undefined;
}
