import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { useLatest } from '@/platform/latest';
import { photoLibrary } from '@/platform/photoLibrary/photoLibrary';
import { saveFailureText } from '@/services/apiErrors';
import { trackFeedbackDismissed } from '@/services/telemetry';
import type { FeedbackType } from '@/shell/feedback/feedbackReport';
import { submitFeedback } from '@/shell/feedback/submitFeedback';
import { useToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { FilterChips } from '@/ui/controls/FilterChips';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Spinner } from '@/ui/states/Spinner';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import { SettingsTextArea } from '../widgets/SettingsTextArea';
import { Screenshots } from './Screenshots';
import { uploadScreenshot } from './uploadScreenshot';

export const FEEDBACK_TYPES = [
  'bug',
  'feature',
  'word_report',
  'other',
] as const satisfies readonly FeedbackType[];
export const MAX_FEEDBACK_IMAGES = 3;
const MAX_DESCRIPTION_LENGTH = 2000;
const RING_ROOM = 4;

interface FeedbackSheetProps {
  visible: boolean;
  onClose: () => void;
}

/** Lets the learner write to the makers. */
export function FeedbackSheet({ visible, onClose }: FeedbackSheetProps) {
  const { t } = useTranslation('feedback');
  const handleDismiss = () => {
    dismissKeyboard();
    trackFeedbackDismissed({ source: 'settings', platform: 'mobile' });
    onClose();
  };
  return (
    <SheetShell
      visible={visible}
      keyboardAware
      title={t('title')}
      testID="feedback-sheet"
      onRequestClose={handleDismiss}
    >
      {/* Stands only while the sheet is open, so each opening begins with an empty form. */}
      <FeedbackForm onSent={onClose} />
    </SheetShell>
  );
}

function FeedbackForm({ onSent }: { onSent: () => void }) {
  const { t } = useTranslation('feedback');
  const [type, setType] = useState<FeedbackType>('bug');
  const [text, setText] = useState('');
  const screenshots = useScreenshots();
  const description = text.trim();
  const { submitting, handleSubmit } = useSubmit({ type, description, imageUrls: screenshots.urls, onSent });
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      // A scroll view cuts the focus rings that stand out of it.
      style={{ flexGrow: 0, flexShrink: 1, margin: -RING_ROOM }}
      contentContainerStyle={{ gap: 16, padding: RING_ROOM }}
    >
      <FilterChips
        items={FEEDBACK_TYPES.map((key) => ({
          key,
          label: t(`types.${key}`),
          testID: `feedback-type-${key}`,
        }))}
        selectedKey={type}
        onSelect={(key) => setType(key as FeedbackType)}
        scrollable={false}
      />
      <SettingsTextArea
        testID="feedback-text"
        accessibilityLabel={t('form.placeholder')}
        placeholder={t('form.placeholder')}
        maxLength={MAX_DESCRIPTION_LENGTH}
        minHeight={120}
        value={text}
        onChangeText={setText}
      />
      <ScreenshotButton {...screenshots} />
      {screenshots.urls.length > 0 && <Screenshots urls={screenshots.urls} onRemove={screenshots.remove} />}
      <ToastAnchorView>
        <PrimaryButton
          tone="primary"
          icon="send"
          testID="feedback-submit"
          disabled={description === ''}
          loading={submitting}
          onPress={handleSubmit}
        >
          {t('form.submit')}
        </PrimaryButton>
      </ToastAnchorView>
    </ScrollView>
  );
}

function ScreenshotButton({ urls, uploading, pickImage }: ReturnType<typeof useScreenshots>) {
  const { t } = useTranslation('feedback');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <SecondaryPressable
        testID="feedback-screenshot-button"
        disabled={uploading || urls.length >= MAX_FEEDBACK_IMAGES}
        onPress={() => void pickImage()}
      >
        {`${t('form.screenshot')} (${urls.length}/${MAX_FEEDBACK_IMAGES})`}
      </SecondaryPressable>
      {uploading && <Spinner size="small" color={surface.primaryAccent} />}
    </View>
  );
}

/** The addresses of those that the server has. */
function useScreenshots() {
  const { t } = useTranslation('feedback');
  const toast = useToast();
  const opening = useLatest();
  const [urls, setUrls] = useState<string[]>([]);
  const [uploading, setUploading] = useState(false);

  async function pickImage(): Promise<void> {
    const room = MAX_FEEDBACK_IMAGES - urls.length;
    const { signal } = opening;
    if (room <= 0 || uploading) return;
    const photos = await photoLibrary.pickPhotos(room);
    if (photos.length === 0 || signal.aborted) return;
    setUploading(true);
    try {
      for (const photo of photos) {
        const url = await uploadScreenshot(photo, signal);
        if (signal.aborted) return; // the sheet was closed
        setUrls((before) => [...before, url]);
      }
    } catch (error) {
      if (signal.aborted) return;
      console.warn('[Feedback] Image upload failed:', failureText(error));
      toast.show(saveFailureText(error, t('form.uploadError')), 'error');
    }
    setUploading(false);
  }

  return {
    urls,
    uploading,
    pickImage,
    remove: (index: number) => setUrls((before) => before.filter((_, other) => other !== index)),
  };
}

interface Submission {
  type: FeedbackType;
  description: string;
  imageUrls: string[];
  onSent: () => void;
}

function useSubmit({ type, description, imageUrls, onSent }: Submission) {
  const { t } = useTranslation('feedback');
  const toast = useToast();
  const opening = useLatest();
  const [submitting, setSubmitting] = useState(false);
  // A second tap can come before the first one has been drawn.
  const isSubmitting = useRef(false);

  async function send(): Promise<void> {
    const { signal } = opening;
    const hasImage = imageUrls.length > 0;
    isSubmitting.current = true;
    setSubmitting(true);
    try {
      const report = { type, description, ...(hasImage && { imageUrls }) };
      await submitFeedback(report, { source: 'settings', hasImage });
      toast.show(t('form.success'));
      // By now it may be another opening, with another report in it.
      if (!signal.aborted) onSent();
    } catch (error) {
      console.warn('[Feedback] Submit failed:', failureText(error));
      toast.show(saveFailureText(error, t('form.error')), 'error');
    }
    isSubmitting.current = false;
    setSubmitting(false);
  }

  return {
    submitting,
    handleSubmit: () => {
      if (description !== '' && !isSubmitting.current) void send();
    },
  };
}
