/** Reads what the tutor's tools were given and gave. It comes from a model, so anything may stand there. */
import type {
  ActiveVocabularyOutput,
  ConversationToolState,
  ExampleInput,
  ExampleOutput,
  HintInput,
  HintOutput,
  PracticePromptInput,
  PracticePromptOutput,
  VocabInput,
  VocabItem,
  VocabOutput,
} from './types';

type Fields = Record<string, unknown>;

const TOOL_STATES: readonly unknown[] = [
  'input-streaming',
  'input-available',
  'output-available',
  'output-error',
] satisfies ConversationToolState[];

export function toolState(value: unknown): ConversationToolState {
  return TOOL_STATES.includes(value) ? (value as ConversationToolState) : 'output-error';
}

export function isRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The named texts that are there; empty ones count as absent. */
function textsOf<Name extends string>(record: Fields, names: readonly Name[]): { [Key in Name]?: string } {
  const texts: { [Key in Name]?: string } = {};
  for (const name of names) {
    const value = record[name];
    if (typeof value === 'string' && value) texts[name] = value;
  }
  return texts;
}

const inputTexts = <Name extends string>(value: unknown, ...names: Name[]) =>
  textsOf(isRecord(value) ? value : {}, names);
const outputTexts = <Name extends string>(value: unknown, ...names: Name[]) =>
  isRecord(value) ? textsOf(value, names) : null;

export function vocabInput(value: unknown): VocabInput {
  const words = isRecord(value) && Array.isArray(value.words) ? value.words : null;
  return {
    ...inputTexts(value, 'locale'),
    ...(words && { words: words.filter((word): word is string => typeof word === 'string') }),
  };
}

export function vocabOutput(value: unknown): VocabOutput | null {
  if (!isRecord(value) || !Array.isArray(value.items)) return null;
  const items = value.items.filter(isRecord).map((item): VocabItem => ({
    thai: '',
    ...textsOf(item, ['thai', 'ipa', 'translation', 'error']),
  }));
  return { items: items.filter(({ thai }) => thai) };
}

export const exampleInput = (value: unknown): ExampleInput => inputTexts(value, 'word', 'locale');
export const exampleOutput = (value: unknown): ExampleOutput | null =>
  outputTexts(value, 'thai', 'translation');

export const hintInput = (value: unknown): HintInput => inputTexts(value, 'topic', 'thai', 'locale');
export const hintOutput = (value: unknown): HintOutput | null => outputTexts(value, 'explanation');

export const practicePromptInput = (value: unknown): PracticePromptInput =>
  inputTexts(value, 'prompt', 'pattern', 'locale');
export const practicePromptOutput = (value: unknown): PracticePromptOutput | null =>
  outputTexts(value, 'prompt', 'pattern');

export function activeVocabularyOutput(value: unknown): ActiveVocabularyOutput | null {
  if (!isRecord(value) || !Array.isArray(value.words)) return null;
  const words = value.words.filter(isRecord).map((word) => ({ thai: '', ...textsOf(word, ['thai']) }));
  return { words: words.filter(({ thai }) => thai) };
}
