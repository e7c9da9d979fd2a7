import { ScrollView, View } from 'react-native';

import { toHantDeep } from '@/locales/hant/loader';
import { useDisplayLocale } from '@/locales/localeStore';
import { KEYBOARD_DISMISS_MODE } from '@/platform/keyboard/dragDismissal';
import { TypingIndicator } from '@/ui/chat/TypingIndicator';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';

import { hasAssistantEnrichment } from '../agentMessages';
import { MessageBubble } from '../messages/MessageBubble';
import type { ConversationMessage } from '../types';
import { renderMessagePart } from './MessagePart';
import { useFollowedMessage } from './useFollowedMessage';

interface MessageListProps {
  messages: ConversationMessage[];
  isBusy: boolean;
  /** The one message that may read itself aloud. */
  autoplayMessageId: string | null;
  contentTopInset: number;
}

/** All messages at once: a card remembers whether it is open, and what it has read aloud. */
export function MessageList({ messages, isBusy, autoplayMessageId, contentTopInset }: MessageListProps) {
  const column = useColumnScrollStyles();
  const isHant = useDisplayLocale() === 'zh-Hant';
  const ownMessages = messages.filter(({ role }) => role === 'user').length;
  const { listProps, onLastMessageLayout } = useFollowedMessage(ownMessages);
  return (
    <ScrollView
      {...listProps}
      testID="conversation-message-list"
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={KEYBOARD_DISMISS_MODE}
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        column.contentContainerStyle,
        { gap: 4, paddingTop: contentTopInset, paddingBottom: 16, paddingHorizontal: 12 },
      ]}
    >
      {messages.map((given, index) => {
        const message = isHant ? inTraditionalScript(given) : given;
        const isLast = index === messages.length - 1;
        return (
          // By its place: what was sent gets another id once it is stored, and its picture would load anew.
          <View key={index} onLayout={isLast ? onLastMessageLayout : undefined}>
            <MessageBubble
              message={message}
              renderPart={renderMessagePart}
              hasEnrichment={hasAssistantEnrichment(message)}
              translations={message.metadata?.translations}
              audioUrls={message.metadata?.audioUrls}
              autoPlay={message.id === autoplayMessageId}
            />
            {isLast && isBusy && <TypingIndicator />}
          </View>
        );
      })}
    </ScrollView>
  );
}

/** By the message as it came, so that a shown one stays the same and isn't drawn again. */
const converted = new WeakMap<ConversationMessage, ConversationMessage>();

function inTraditionalScript(message: ConversationMessage): ConversationMessage {
  const known = converted.get(message);
  if (known) return known;
  const { parts, metadata } = message;
  const result = { ...message, parts: toHantDeep(parts), metadata: toHantDeep(metadata) };
  converted.set(message, result);
  return result;
}
