/** What the tutor chat and the server exchange. */
import type { AppLocale } from '@/locales/localeStore';

/** How Tiko answers: as a friend, with help for difficult words, or as a teacher. */
export type ConversationStyle = 'free' | 'learning' | 'teaching';

export interface ConversationMessage {
  id: string;
  /** Any other role than "user" is drawn on Tiko's side. */
  role: string;
  parts: ConversationMessagePart[];
  metadata?: ConversationMetadata;
}

export interface ConversationMetadata {
  /** The Thai of a reply, sentence by sentence, in the learner's language. */
  translations?: ThaiTranslation[];
  /** By the Thai text. Only that there is one is read: the sound comes by its text. */
  audioUrls?: Record<string, string>;
  /** Spoken instead of typed. */
  isVoice?: boolean;
  /** Of the spoken message. */
  audioUrl?: string;
  /** Of the attached file, in bytes. */
  fileSize?: number;
}

export interface ThaiTranslation {
  thai: string;
  target: string;
}

export interface ConversationTextPart {
  type: 'text';
  text: string;
}

export interface ConversationFilePart {
  type: 'file';
  mediaType: string;
  /** "r2-key://" and the key of an uploaded file, or a data: or web address. */
  url: string;
  filename?: string;
}

/** One call of a tool. Its fields come from the model, so each has a reader in `toolParts.ts`. */
export interface ConversationToolPart {
  type: `tool-${string}`;
  state?: unknown;
  input?: unknown;
  output?: unknown;
}

export type ConversationMessagePart =
  | ConversationTextPart
  | ConversationFilePart
  | ConversationToolPart
  | { type: 'step-start' }
  | { type: 'reasoning' };

export type ConversationToolState =
  | 'input-streaming'
  | 'input-available'
  | 'output-available'
  | 'output-error';

export interface VocabInput {
  words?: string[];
  locale?: string;
}
export interface VocabItem {
  thai: string;
  ipa?: string;
  translation?: string;
  error?: string;
}
export interface VocabOutput {
  items: VocabItem[];
}

export interface ExampleInput {
  word?: string;
  locale?: string;
}
export interface ExampleOutput {
  thai?: string;
  translation?: string;
}

export interface HintInput {
  topic?: string;
  thai?: string;
  locale?: string;
}
export interface HintOutput {
  explanation?: string;
}

export interface PracticePromptInput {
  prompt?: string;
  pattern?: string;
  locale?: string;
}
export interface PracticePromptOutput {
  prompt?: string;
  pattern?: string;
}

export interface ActiveVocabularyOutput {
  words: { thai: string }[];
}

/** An explanation that belongs to no word of its message's vocabulary. */
export interface LearningHint {
  input: HintInput;
  output: HintOutput | null;
  state: ConversationToolState;
}
/** One that stands on the card of its word. */
export interface VocabularyUsageHint extends LearningHint {
  /** As the vocabulary spells it. */
  targetThai: string;
}
export interface VocabularyExample {
  targetThai: string;
  input: ExampleInput;
  output: ExampleOutput | null;
  state: ConversationToolState;
}

/** A file that the server keeps for a conversation. */
export interface ConversationFileRef {
  fileKey: string;
  mediaType: string;
  fileName: string;
  /** In bytes. */
  fileSize: number;
}

/** What one message brings along, beside what goes with all of them. */
export interface ConversationSendFields {
  /** What was typed, or a word that stands for what was sent. */
  userMessage: string;
  fileKey?: string;
  fileMediaType?: string;
  fileName?: string;
  fileSize?: number;
  /** A recording, in base64. */
  audioData?: string;
  audioFormat?: string;
}

/** The server keeps the conversation, so the messages before aren't sent. */
export interface ConversationChatRequest extends ConversationSendFields {
  /** Absent for the first message of a new conversation. */
  conversationId?: string;
  locale: AppLocale;
  mode: 'agent';
  style: ConversationStyle;
  memoryEnabled: boolean;
}

export interface ConversationListItem {
  id: string;
  title?: string;
}

/** A topic of the learner's own. */
export interface CustomScenario {
  id: string;
  name: string;
  /** May be empty: then the objective stands for it. */
  opening: string;
  objective: string;
}

export interface NewCustomScenario {
  name: string;
  role: 'custom';
  objective: string;
  focusVocabulary: string[];
  opening: string;
  locale: AppLocale;
}
