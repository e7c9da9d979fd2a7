import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { openUrl } from '@/platform/openUrl/openUrl';
import { Picture } from '@/platform/picture/Picture';
import { resolveApiUrl } from '@/services/aiFetch';
import { tokenBridge, withAuthHeaders } from '@/services/apiClient';
import { BareButton } from '@/ui/buttons/BareButton';
import { CHAT_BUBBLE_PADDING, chatBubbleColors } from '@/ui/chat/chatBubble';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { isR2KeyReference, openAuthedFile, resolveFilePartOpenUrl } from '../attachments/fileReferences';
import type { ConversationFilePart as FilePart } from '../types';
import { formatBytes } from './formatBytes';
import { sideStyle } from './sides';
import { VoiceMessageBubble } from './VoiceMessageBubble';

const PICTURE_WIDTH = 240;

interface ConversationFilePartProps {
  part: FilePart & {
    /** In bytes. */
    size?: number;
  };
  isUser: boolean;
}

export const getMobileApiBase = () => resolveApiUrl('').replace(/\/+$/, '');

export function ConversationFilePart({ part, isUser }: ConversationFilePartProps) {
  const { url, mediaType } = part;
  if (mediaType?.startsWith('audio/')) {
    return <VoiceMessageBubble url={url} mediaType={mediaType} isUser={isUser} />;
  }
  const address = resolveFilePartOpenUrl(url, getMobileApiBase());
  if (!address) return <UnavailableFileCard isUser={isUser} />;
  const FileView = mediaType?.startsWith('image/') ? ImageFilePart : DocumentFilePart;
  return <FileView key={address} part={part} isUser={isUser} address={address} />;
}

interface FileViewProps extends ConversationFilePartProps {
  address: string;
}

export function ImageFilePart({ part, isUser, address }: FileViewProps) {
  const [ratio, setRatio] = useState(1);
  /** Once the message is sent again or stored, its picture may be there. */
  const [failedPart, setFailedPart] = useState<typeof part | null>(null);
  const { surface } = useAppTheme();
  const token = isR2KeyReference(part.url) ? tokenBridge.get() : null;
  if (failedPart === part) return <UnavailableFileCard isUser={isUser} />;
  return (
    <Picture
      uri={address}
      headers={token ? withAuthHeaders({}, token) : undefined}
      accessibilityLabel={part.filename || part.mediaType}
      testID="conversation-picture"
      onLoad={({ width, height }) => {
        if (width > 0 && height > 0) setRatio(width / height);
      }}
      onError={() => setFailedPart(part)}
      style={[
        sideStyle(isUser),
        { width: PICTURE_WIDTH, aspectRatio: ratio, borderRadius: 16, backgroundColor: surface.muted },
      ]}
    />
  );
}

export function DocumentFilePart({ part, isUser, address }: FileViewProps) {
  const { surface } = useAppTheme();
  const { url, filename, mediaType, size } = part;
  const { background, border, text } = chatBubbleColors(surface)[isUser ? 'user' : 'assistant'];
  const name = filename || mediaType || 'file';
  const sizeText = formatBytes(size);
  return (
    <BareButton
      testID="conversation-document"
      accessibilityLabel={name}
      // Whoever can't open it is told so by the device.
      onPress={() => void (isR2KeyReference(url) ? openAuthedFile : openUrl)(address).catch(() => {})}
      style={[
        CHAT_BUBBLE_PADDING,
        sideStyle(isUser),
        { flexDirection: 'row', alignItems: 'center', gap: 10 },
        { borderColor: border, backgroundColor: background },
      ]}
    >
      <VelmarionIcon
        name={mediaType === 'application/pdf' ? 'picture_as_pdf' : 'description'}
        size={24}
        color={text}
        accessibilityLabel=""
      />
      <View style={{ flexShrink: 1 }}>
        <Text numberOfLines={1} style={{ fontSize: 14, fontWeight: '600', color: text }}>
          {name}
        </Text>
        {sizeText && <Text style={{ fontSize: 12, color: text }}>{sizeText}</Text>}
      </View>
    </BareButton>
  );
}

export function UnavailableFileCard({ isUser }: { isUser: boolean }) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  return (
    <View
      testID="conversation-file-unavailable"
      style={[
        CHAT_BUBBLE_PADDING,
        sideStyle(isUser),
        { flexDirection: 'row', alignItems: 'center', gap: 8, opacity: 0.7 },
        { borderColor: surface.border, backgroundColor: surface.cardBackground },
      ]}
    >
      <VelmarionIcon name="error_outline" size={20} color={surface.mutedText} accessibilityLabel="" />
      <Text style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>
        {t('chat.fileUnavailable')}
      </Text>
    </View>
  );
}
