/** What the chat session offers to the screen that draws it. */
import type { AttachmentChoice, PendingImage } from '../attachments/types';
import type { PromptSeedGroup } from '../scenarios/promptSeeds';
import type { ReadingAloud } from '../toolCards/readingAloud';
import type { ConversationFileRef, ConversationMessage, CustomScenario } from '../types';

export interface ConversationChatProps {
  /** Above the first message, and above the empty state. */
  contentTopInset?: number;
  initialConversationId?: string;
  /** A first message to send at once. Each key is sent once. */
  initialPrompt?: string;
  initialPromptKey?: string;
  /** A text for the composer. Each key is put in once. */
  initialDraftPrompt?: string;
  initialDraftPromptKey?: string;
}

export interface ConversationSession {
  messages: ConversationMessage[];
  /** A message waits for its reply or receives it, or a conversation is being opened: then nothing can be sent. */
  isBusy: boolean;
  /** A stored conversation is on its way. `messages` is empty until then. */
  isOpening: boolean;
  /** The one message that may read itself aloud. */
  autoplayMessageId: string | null;
  /** For `ReadingAloudContext`. */
  readingAloud: ReadingAloud;

  /** Puts a text into the composer whenever the key changes. */
  prefill: { text: string; key: number };
  /** The composer takes the focus whenever it changes. */
  focusComposerKey: number;
  send: (text: string) => void;

  isRecording: boolean;
  isVoiceBusy: boolean;
  toggleRecording: () => void;

  /** Never both a picture and a document. */
  pendingImage: PendingImage | null;
  pendingFile: ConversationFileRef | null;
  isUploadingImage: boolean;
  isUploadingFile: boolean;
  /** Picks and uploads; to be called once the menu has closed. */
  attach: (choice: AttachmentChoice) => void;
  /** A photo from the app's own grid. */
  attachLibraryPhoto: (uri: string) => void;
  removeImage: () => void;
  removeFile: () => void;

  /** The learner's favourite topics. */
  customSeeds: CustomScenario[];
  /** Built-in topics name their group. */
  chooseSeed: (text: string, group?: PromptSeedGroup) => void;
}
