import { useRef, useState } from 'react';
import { View } from 'react-native';

import { LibraryPickerModal } from '@/features/capture/modal/LibraryPickerModal';
import { useTranslation } from '@/locales/i18n';
import { useKeyboardBottomInset } from '@/ui/layout/keyboardInsets';
import { useSilenceWhenLeft } from '@/ui/layout/useSilenceWhenLeft';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ConversationInput } from '../composer/ConversationInput';
import type { ConversationChatProps } from '../session/types';
import { useConversationSession } from '../session/useConversationSession';
import { ConversationLoadingBody } from '../shell/ConversationLoadingBody';
import { ReadingAloudContext } from '../toolCards/readingAloud';
import { HeroEmptyState } from './HeroEmptyState';
import { MessageList } from './MessageList';
import { useAttachMenu } from './useAttachMenu';

/** The chat with Tiko. */
export function ConversationChat(props: ConversationChatProps) {
  const { contentTopInset = 0 } = props;
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const session = useConversationSession(props);
  const { insets: keyboard } = useKeyboardBottomInset();
  const attachButton = useRef<View>(null);
  const [isLibraryOpen, setLibraryOpen] = useState(false);
  const attachMenu = useAttachMenu({
    anchor: attachButton,
    onChoose: (choice) => (choice === 'library' ? setLibraryOpen(true) : session.attach(choice)),
  });
  const { messages, isBusy, isRecording, pendingImage, pendingFile } = session;
  const isEmpty = messages.length === 0;
  const isKeyboardOpen = keyboard.bottom > 0 || keyboard.right > 0;
  useSilenceWhenLeft();

  return (
    <ReadingAloudContext value={session.readingAloud}>
      <View
        style={{
          flex: 1,
          paddingRight: keyboard.right,
          paddingBottom: keyboard.bottom,
          backgroundColor: surface.appBackground,
        }}
      >
        {session.isOpening ? (
          <ConversationLoadingBody />
        ) : isEmpty ? (
          <HeroEmptyState
            contentTopInset={contentTopInset}
            customSeeds={session.customSeeds}
            onSelectSeed={session.chooseSeed}
          />
        ) : (
          <MessageList
            messages={messages}
            isBusy={isBusy}
            autoplayMessageId={session.autoplayMessageId}
            contentTopInset={contentTopInset}
          />
        )}
        <ConversationInput
          disabled={isBusy}
          keyboardOpen={isKeyboardOpen}
          focusComposerKey={session.focusComposerKey}
          onSend={session.send}
          onPickImage={attachMenu.open}
          onClearImage={session.removeImage}
          pendingImageUri={pendingImage?.previewUri}
          isUploadingImage={session.isUploadingImage}
          pendingFileName={pendingFile?.fileName}
          pendingFileMediaType={pendingFile?.mediaType}
          isUploadingFile={session.isUploadingFile}
          onClearFile={session.removeFile}
          isRecording={isRecording}
          isVoiceBusy={session.isVoiceBusy}
          onToggleRecord={session.toggleRecording}
          attachButtonRef={attachButton}
          placeholder={isEmpty && !session.isOpening ? t('promptSeed.placeholderCompact') : undefined}
          prefillText={session.prefill.text}
          prefillKey={session.prefill.key}
        />
        {attachMenu.menu}
        <LibraryPickerModal
          visible={isLibraryOpen}
          onClose={() => setLibraryOpen(false)}
          onSelect={(uri) => {
            setLibraryOpen(false);
            session.attachLibraryPhoto(uri);
          }}
        />
      </View>
    </ReadingAloudContext>
  );
}
