import { type ComponentType, type ReactNode, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { saveFailureText } from '@/services/apiErrors';
import { useToast } from '@/stores/toastStore';
import { IconButton } from '@/ui/buttons/IconButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/controls/TextField';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ReportSubject } from './feedbackReport';
import { submitFeedback } from './submitFeedback';

const MIN_LENGTH = 3;
const MAX_LENGTH = 1000;

export interface ReportSubmission extends ReportSubject {
  /** For analytics. */
  trackSource: string;
}

/** All in the user's language. */
export interface ReportFormTexts {
  title: string;
  description: string;
  placeholder: string;
  inputLabel: string;
  /** While the text is too short. */
  hint: string;
  cancel: string;
  submit: string;
  submitting: string;
  thankYou: string;
  submitFailed: string;
}

/** The reported word. */
export interface ReportedWord {
  thai?: string;
  ipa?: string;
  translation?: string;
}

interface ReportShellProps {
  visible: boolean;
  onRequestClose: () => void;
  keyboardAware?: boolean;
  testID?: string;
  children: ReactNode;
}

interface ReportFormDialogProps {
  visible: boolean;
  onClose: () => void;
  /** What the form stands in, such as DialogShell or ReportOverlayShell. */
  shell: ComponentType<ReportShellProps>;
  texts: ReportFormTexts;
  context?: ReportedWord;
  submission: ReportSubmission;
  testID?: string;
}

/** Lets the user say in their own words what is wrong with a word or question. */
export function ReportFormDialog({
  visible,
  onClose,
  shell: Shell,
  texts,
  context,
  submission,
  testID = 'report-form-dialog',
}: ReportFormDialogProps) {
  const toast = useToast();
  const [text, setText] = useState('');
  const [isSubmitting, setSubmitting] = useState(false);
  // Two quick taps come before the button is drawn as busy.
  const isSending = useRef(false);
  const description = text.trim();
  const isLongEnough = description.length >= MIN_LENGTH;

  const close = () => {
    if (isSending.current) return;
    setText('');
    onClose();
  };

  const submit = async () => {
    if (!isLongEnough || isSending.current) return;
    isSending.current = true;
    setSubmitting(true);
    const { trackSource, ...subject } = submission;
    try {
      await submitFeedback({ type: 'word_report', description, ...subject }, { source: trackSource });
      toast.show(texts.thankYou, 'success');
      setText('');
      onClose();
    } catch (error) {
      console.warn('[ReportFormDialog] Submit failed:', (error as Error).message);
      toast.show(saveFailureText(error, texts.submitFailed), 'error');
    }
    isSending.current = false;
    setSubmitting(false);
  };

  return (
    <Shell visible={visible} onRequestClose={close} keyboardAware testID={testID}>
      <ScrollView keyboardShouldPersistTaps="handled" style={{ flexGrow: 0, flexShrink: 1 }}>
        <Header texts={texts} onClose={close} />
        {(context?.thai || context?.translation) && <WordStrip word={context} />}
        <View style={{ marginTop: 16 }}>
          <TextField
            label={texts.inputLabel}
            hidesLabel
            multiline
            minHeight={110}
            maxLength={MAX_LENGTH}
            placeholder={texts.placeholder}
            value={text}
            onChangeText={setText}
          />
        </View>
        <LengthLine hint={isLongEnough ? '' : texts.hint} length={text.length} />
      </ScrollView>
      <View style={{ marginTop: 16 }}>
        <PrimaryButton
          tone="primary"
          testID={`${testID}-submit`}
          disabled={!isLongEnough}
          loading={isSubmitting}
          accessibilityLabel={isSubmitting ? texts.submitting : undefined}
          onPress={() => void submit()}
        >
          {texts.submit}
        </PrimaryButton>
      </View>
    </Shell>
  );
}

function Header({ texts, onClose }: { texts: ReportFormTexts; onClose: () => void }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 8 }}>
      <View style={{ flex: 1, gap: 6 }}>
        <Text accessibilityRole="header" style={[displayTypography.titleCompact, { color: surface.text }]}>
          {texts.title}
        </Text>
        <Text style={{ fontSize: 13, lineHeight: 18, color: surface.mutedText }}>{texts.description}</Text>
      </View>
      <View style={{ marginTop: -8, marginRight: -8 }}>
        <IconButton icon="close" accessibilityLabel={texts.cancel} onPress={onClose} />
      </View>
    </View>
  );
}

function WordStrip({ word: { thai, ipa, translation } }: { word: ReportedWord }) {
  const { surface } = useAppTheme();
  const muted = { fontSize: 13, color: surface.mutedText };
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        marginTop: 16,
        paddingHorizontal: 12,
        paddingVertical: 8,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      {!!thai && (
        <ThaiRNText style={{ fontSize: 16, fontWeight: '700', color: surface.text }}>{thai}</ThaiRNText>
      )}
      {!!ipa && <Text style={[muted, { fontFamily: 'monospace' }]}>[{ipa}]</Text>}
      {!!translation && (
        <Text numberOfLines={1} style={[muted, { flexShrink: 1 }]}>
          · {translation}
        </Text>
      )}
    </View>
  );
}

function LengthLine({ hint, length }: { hint: string; length: number }) {
  const { surface } = useAppTheme();
  const small = { fontSize: 12, lineHeight: 18, color: surface.mutedText };
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginTop: 6 }}>
      <Text style={[small, { flexShrink: 1 }]}>{hint}</Text>
      <Text style={[small, { fontVariant: ['tabular-nums'] }]}>{`${length}/${MAX_LENGTH}`}</Text>
    </View>
  );
}
