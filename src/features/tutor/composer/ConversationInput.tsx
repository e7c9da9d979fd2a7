import { type RefObject, useEffect, useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { PASS_THROUGH } from '@/platform/passThrough';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { AttachmentRows, type AttachmentRowsProps } from './AttachmentRows';
import { ComposerButton } from './ComposerButton';
import { ComposerField } from './ComposerField';

const MARGIN = 12;
/** Until the field is laid out and a keyboard on its way down has gone. */
const FOCUS_DELAY_MS = 400;
const REFOCUS_MS = 80;

interface ConversationInputProps extends AttachmentRowsProps {
  /** A reply is awaited or streams in. */
  disabled: boolean;
  /** With the trimmed text, which is empty when only an attachment goes out. */
  onSend: (text: string) => void;
  onPickImage: () => void;
  isRecording: boolean;
  /** The recorder is starting or stopping. */
  isVoiceBusy: boolean;
  onToggleRecord: () => void;
  placeholder?: string;
  /** Puts a text into the field whenever the key changes. */
  prefillText?: string;
  prefillKey?: number;
  keyboardOpen: boolean;
  /** The field takes the focus whenever it changes to a value above 0. */
  focusComposerKey?: number;
  attachButtonRef: RefObject<View | null>;
}

/** Where the learner writes, attaches and records. */
export function ConversationInput(props: ConversationInputProps) {
  const { disabled, onSend, onPickImage, isRecording, isVoiceBusy, onToggleRecord } = props;
  const { placeholder, prefillText = '', prefillKey, keyboardOpen, focusComposerKey = 0 } = props;
  const { pendingImageUri, pendingFileName, isUploadingImage, isUploadingFile } = props;
  const { t } = useTranslation('conversation');
  const { bottom } = useSafeAreaInsets();
  const { tier } = useWindowSize();
  const [text, setText] = useState(prefillText);
  const [appliedKey, setAppliedKey] = useState(prefillKey);
  const field = useRef<TextInput>(null);

  if (prefillKey !== appliedKey) {
    setAppliedKey(prefillKey);
    setText(prefillText);
  }
  useEffect(() => (prefillText ? focusSoon(field) : undefined), [prefillKey, prefillText]);
  useEffect(() => (focusComposerKey > 0 ? focusSoon(field) : undefined), [focusComposerKey]);

  const isUploading = isUploadingImage || isUploadingFile;
  const hasAttachment = Boolean(pendingImageUri || pendingFileName);
  const canSend = (text.trim() !== '' || hasAttachment) && !disabled && !isUploading && !isRecording;

  function send() {
    onSend(text.trim());
    setText('');
    // Most wide windows have a real keyboard, at which one types on.
    if (tier !== 'compact') field.current?.focus();
  }

  return (
    <ToastAnchorView
      style={[
        PASS_THROUGH,
        {
          width: '100%',
          maxWidth: 768 + 2 * 16,
          alignSelf: 'center',
          gap: 8,
          paddingHorizontal: 16,
          paddingTop: MARGIN,
          paddingBottom: keyboardOpen ? MARGIN : Math.max(MARGIN, bottom),
        },
      ]}
    >
      <AttachmentRows {...props} />
      <View style={[PASS_THROUGH, { flexDirection: 'row', alignItems: 'flex-end', gap: 8 }]}>
        <ComposerButton
          ref={props.attachButtonRef}
          testID="conversation-pick-image-button"
          icon="add"
          label={t('chat.attachImage')}
          disabled={disabled || isUploading}
          isRinged={hasAttachment || isUploading}
          onPress={onPickImage}
          {...chosenProps(hasAttachment || isUploading)}
        />
        <ComposerField
          // A fresh field: the old one may hold on to what was typed.
          key={prefillKey}
          ref={field}
          text={text}
          onChangeText={setText}
          label={placeholder ?? t('chat.placeholder')}
          editable={!disabled}
          onSend={canSend ? send : undefined}
        />
        <ComposerButton
          testID="conversation-voice-button"
          icon={isRecording ? 'stop' : isVoiceBusy ? 'hourglass_empty' : 'mic'}
          label={isRecording ? t('chat.stopRecording') : t('chat.startRecording')}
          disabled={disabled || isVoiceBusy}
          isAlert={isRecording}
          onPress={onToggleRecord}
          {...chosenProps(isRecording)}
        />
      </View>
    </ToastAnchorView>
  );
}

/** A field that has the focus already would leave the keyboard down. */
function focusSoon(field: RefObject<TextInput | null>): () => void {
  const timer = setTimeout(() => {
    field.current?.blur();
    setTimeout(() => field.current?.focus(), REFOCUS_MS);
  }, FOCUS_DELAY_MS);
  return () => clearTimeout(timer);
}
