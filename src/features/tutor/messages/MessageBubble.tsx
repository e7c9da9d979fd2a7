import { Fragment, memo, type ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { groupProps } from '@/platform/groupName/groupProps';

import { MessageEnrichment } from '../toolCards/MessageEnrichment';
import type { ConversationMessage, ConversationMessagePart, ConversationMetadata } from '../types';
import { VoiceMessageBubble } from './VoiceMessageBubble';

interface MessageBubbleProps extends Pick<ConversationMetadata, 'translations' | 'audioUrls'> {
  message: ConversationMessage;
  /** Null for what isn't shown. */
  renderPart: (message: ConversationMessage, part: ConversationMessagePart, index: number) => ReactNode;
  /** Its translations or its sound have come. */
  hasEnrichment: boolean;
  /** May read itself aloud. */
  autoPlay: boolean;
}

interface PlacedPart {
  part: ConversationMessagePart;
  index: number;
}

/** What somebody sent along stands above what they wrote to it. */
export function orderUserParts({ role, parts }: ConversationMessage): PlacedPart[] {
  const placed = parts.map((part, index) => ({ part, index }));
  if (role !== 'user') return placed;
  const isFile = ({ part }: PlacedPart) => part.type === 'file';
  return [...placed.filter(isFile), ...placed.filter((part) => !isFile(part))];
}

const isAudioFile = (part: ConversationMessagePart) =>
  part.type === 'file' && typeof part.mediaType === 'string' && part.mediaType.startsWith('audio/');

/** One message with all that belongs to it. While a reply streams, only its own is drawn anew. */
export const MessageBubble = memo(function MessageBubble({
  message,
  renderPart,
  hasEnrichment,
  translations,
  audioUrls,
  autoPlay,
}: MessageBubbleProps) {
  const { t } = useTranslation('conversation');
  const { id, role, parts, metadata } = message;
  const voiceUrl = metadata?.isVoice && !parts.some(isAudioFile) ? metadata.audioUrl : undefined;
  return (
    <View
      testID={`conversation-message-${id}`}
      {...groupProps(t(role === 'user' ? 'chat.fromLearner' : 'chat.fromTutor'))}
      style={{ width: '100%', maxWidth: 768, alignSelf: 'center', gap: 8, marginVertical: 6 }}
    >
      {voiceUrl && <VoiceMessageBubble url={voiceUrl} isUser={role === 'user'} />}
      {orderUserParts(message)
        // The stored message has no such marks, and perhaps another order: its parts stay what they are on the screen.
        .filter(({ part }) => part.type !== 'step-start')
        .map(({ part, index }, place) => (
          <Fragment key={place}>{renderPart(message, part, index)}</Fragment>
        ))}
      {hasEnrichment && (
        <MessageEnrichment
          translations={translations}
          audioUrls={audioUrls}
          autoPlayKey={autoPlay ? id : undefined}
        />
      )}
    </View>
  );
});
