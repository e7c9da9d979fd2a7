/** Which parts of a message belong together: examples and explanations of a word stand on the card of that word. */
import {
  activeVocabularyOutput,
  exampleInput,
  exampleOutput,
  hintInput,
  hintOutput,
  toolState,
  vocabOutput,
} from './toolParts';
import type {
  ActiveVocabularyOutput,
  ConversationMessage,
  ConversationMessagePart,
  ConversationToolPart,
  LearningHint,
  VocabItem,
  VocabularyExample,
  VocabularyUsageHint,
} from './types';

type WithParts = Pick<ConversationMessage, 'parts'>;

const QUOTES_AND_SPACE = /["'`“”\s]/g;

/** Two Thai texts mean the same when their keys are equal and not empty. */
export function normalizedThaiKey(text: string): string {
  return text.replace(QUOTES_AND_SPACE, '');
}

/** As the item spells it. */
export function matchingVocabularyThai(
  text: string | undefined,
  items: readonly VocabItem[],
): string | undefined {
  const key = normalizedThaiKey(text ?? '');
  return key ? items.find(({ thai }) => normalizedThaiKey(thai) === key)?.thai : undefined;
}

function toolParts({ parts }: WithParts, type: ConversationToolPart['type']): ConversationToolPart[] {
  return parts.filter((part): part is ConversationToolPart => part.type === type);
}

const itemsOf = (lookup: ConversationToolPart): VocabItem[] => vocabOutput(lookup.output)?.items ?? [];

export function vocabularyItemsForMessage(message: WithParts): VocabItem[] {
  return toolParts(message, 'tool-lookupVocab').flatMap(itemsOf);
}

/** What the learner is studying, as the nearest call before this part found it. */
export function activeVocabularySourceForPart(
  { parts }: WithParts,
  partIndex: number,
): ActiveVocabularyOutput | null {
  const source = parts.slice(0, partIndex).findLast(({ type }) => type === 'tool-getActiveVocabulary');
  return source ? activeVocabularyOutput((source as ConversationToolPart).output) : null;
}

const readHint = ({ input, output, state }: ConversationToolPart): LearningHint => ({
  input: hintInput(input),
  output: hintOutput(output),
  state: toolState(state),
});

export function usageHintsForVocabularyPart(
  message: WithParts,
  lookup: ConversationToolPart,
): VocabularyUsageHint[] {
  const items = itemsOf(lookup);
  return toolParts(message, 'tool-explainUsage').flatMap((part) => {
    const hint = readHint(part);
    const targetThai = matchingVocabularyThai(hint.input.thai, items);
    return targetThai === undefined ? [] : [{ targetThai, ...hint }];
  });
}

export function examplesForVocabularyPart(
  message: WithParts,
  lookup: ConversationToolPart,
): VocabularyExample[] {
  const items = itemsOf(lookup);
  return toolParts(message, 'tool-provideExample').flatMap(({ state, ...part }) => {
    const input = exampleInput(part.input);
    const targetThai = matchingVocabularyThai(input.word, items);
    if (targetThai === undefined) return [];
    return [{ targetThai, input, output: exampleOutput(part.output), state: toolState(state) }];
  });
}

export function matchedVocabularyThaiForExample(
  { input }: ConversationToolPart,
  message: WithParts,
): string | undefined {
  return matchingVocabularyThai(exampleInput(input).word, vocabularyItemsForMessage(message));
}

export function matchedVocabularyThaiForHint(
  { input }: ConversationToolPart,
  message: WithParts,
): string | undefined {
  return matchingVocabularyThai(hintInput(input).thai, vocabularyItemsForMessage(message));
}

export function isUnmatchedExplainUsagePart(
  message: WithParts,
  part: ConversationMessagePart,
): part is ConversationToolPart {
  return (
    part.type === 'tool-explainUsage' &&
    matchedVocabularyThaiForHint(part as ConversationToolPart, message) === undefined
  );
}

/** The first one shows them all. */
export function hasPreviousUnmatchedExplainUsagePart(message: WithParts, partIndex: number): boolean {
  return message.parts.slice(0, partIndex).some((part) => isUnmatchedExplainUsagePart(message, part));
}

export function explainUsageHintsForMessage(message: WithParts): LearningHint[] {
  return message.parts.filter((part) => isUnmatchedExplainUsagePart(message, part)).map(readHint);
}
