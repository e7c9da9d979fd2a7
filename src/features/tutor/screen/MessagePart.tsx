import type { ReactNode } from 'react';
import { View } from 'react-native';

import { CHAT_BUBBLE_PADDING, chatBubbleColors } from '@/ui/chat/chatBubble';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { normalizeAssistantThaiText } from '../messages/assistantText';
import { ConversationFilePart } from '../messages/ConversationFilePart';
import { ExampleCard } from '../toolCards/ExampleCard';
import { LearningHintCard } from '../toolCards/LearningHintCard';
import { PracticePromptCard } from '../toolCards/PracticePromptCard';
import { VocabularyCard } from '../toolCards/VocabularyCard';
import {
  exampleInput,
  exampleOutput,
  practicePromptInput,
  practicePromptOutput,
  toolState,
  vocabInput,
  vocabOutput,
} from '../toolParts';
import type { ConversationMessage, ConversationMessagePart, ConversationToolPart } from '../types';
import {
  activeVocabularySourceForPart,
  examplesForVocabularyPart,
  explainUsageHintsForMessage,
  hasPreviousUnmatchedExplainUsagePart,
  isUnmatchedExplainUsagePart,
  matchedVocabularyThaiForExample,
  usageHintsForVocabularyPart,
} from '../vocabularyParts';

/** Null for what isn't shown. */
export function renderMessagePart(
  message: ConversationMessage,
  part: ConversationMessagePart,
  index: number,
): ReactNode {
  const isUser = message.role === 'user';
  if (part.type === 'file') {
    if (!part.url) return null;
    return <ConversationFilePart part={{ ...part, size: message.metadata?.fileSize }} isUser={isUser} />;
  }
  if (part.type === 'text') {
    // The voice bubble stands for a spoken message.
    if (!part.text.trim() || message.metadata?.isVoice) return null;
    return <TextBubble text={isUser ? part.text : normalizeAssistantThaiText(part.text)} isUser={isUser} />;
  }
  return part.type.startsWith('tool-') ? renderTool(message, part as ConversationToolPart, index) : null;
}

function renderTool(message: ConversationMessage, part: ConversationToolPart, index: number): ReactNode {
  const state = toolState(part.state);
  switch (part.type) {
    case 'tool-lookupVocab':
      return (
        <VocabularyCard
          input={vocabInput(part.input)}
          output={vocabOutput(part.output)}
          state={state}
          activeVocabularySource={activeVocabularySourceForPart(message, index)}
          usageHints={usageHintsForVocabularyPart(message, part)}
          examples={examplesForVocabularyPart(message, part)}
        />
      );
    case 'tool-provideExample':
      if (matchedVocabularyThaiForExample(part, message) !== undefined) return null;
      return (
        <ExampleCard input={exampleInput(part.input)} output={exampleOutput(part.output)} state={state} />
      );
    case 'tool-explainUsage':
      if (!isUnmatchedExplainUsagePart(message, part)) return null;
      if (hasPreviousUnmatchedExplainUsagePart(message, index)) return null;
      return <LearningHintCard hints={explainUsageHintsForMessage(message)} />;
    case 'tool-practicePrompt':
      return (
        <PracticePromptCard
          part={{
            type: part.type,
            state,
            input: practicePromptInput(part.input),
            output: practicePromptOutput(part.output),
          }}
        />
      );
    default:
      return null;
  }
}

function TextBubble({ text, isUser }: { text: string; isUser: boolean }) {
  const { surface } = useAppTheme();
  const { background, border, text: color } = chatBubbleColors(surface)[isUser ? 'user' : 'assistant'];
  return (
    <View
      style={[
        CHAT_BUBBLE_PADDING,
        { alignSelf: isUser ? 'flex-end' : 'flex-start', maxWidth: isUser ? '88%' : '82%' },
        { borderColor: border, backgroundColor: background },
      ]}
    >
      <SelectableThaiText text={text} fontSize={14} color={color} />
    </View>
  );
}
