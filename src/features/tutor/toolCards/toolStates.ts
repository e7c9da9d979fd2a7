import type { ConversationToolState, LearningHint, VocabularyExample } from '../types';

export type ToolCardFace = 'pending' | 'failed' | 'done';

export function isPending(state: ConversationToolState): boolean {
  return state === 'input-streaming' || state === 'input-available';
}

/** A tool that has finished without what its card shows has failed. */
export function toolCardFace(state: ConversationToolState, hasResult: boolean): ToolCardFace {
  if (isPending(state)) return 'pending';
  return state === 'output-error' || !hasResult ? 'failed' : 'done';
}

export const hintFace = ({ state, output }: Pick<LearningHint, 'state' | 'output'>) =>
  toolCardFace(state, Boolean(output?.explanation));

export const exampleFace = ({ state, output }: Pick<VocabularyExample, 'state' | 'output'>) =>
  toolCardFace(state, Boolean(output?.thai));
