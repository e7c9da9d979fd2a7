import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/controls/TextField';
import { DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { submitFeedback } from '../feedback/submitFeedback';

/** Lets the user write to the makers. */
export function FeedbackRow() {
  const { t } = useTranslation('feedback');
  const [open, setOpen] = useState(false);
  return (
    <>
      <SettingsRow
        icon="edit"
        testID="profile-feedback"
        title={t('settingsEntry')}
        subtitle={t('settingsEntryDesc')}
        trailing="chevron"
        onPress={() => setOpen(true)}
      />
      <FeedbackDialog visible={open} onClose={() => setOpen(false)} />
    </>
  );
}

function FeedbackDialog({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslation(['feedback', 'common']);
  const { surface } = useAppTheme();
  const toast = useToast();
  const [text, setText] = useState('');
  const [sending, setSending] = useState(false);
  const description = text.trim();

  const send = async () => {
    setSending(true);
    try {
      await submitFeedback({ type: 'other', description }, { source: 'profile' });
      toast.show(t('feedback:form.success'));
      setText('');
      onClose();
    } catch {
      toast.show(t('feedback:form.error'), 'error');
    }
    setSending(false);
  };

  return (
    <DialogShell
      visible={visible}
      keyboardAware
      testID="feedback-dialog"
      onRequestClose={onClose}
      footer={
        <>
          <PrimaryButton
            tone="primary"
            testID="feedback-submit"
            disabled={description === ''}
            loading={sending}
            onPress={() => void send()}
          >
            {t('feedback:form.submit')}
          </PrimaryButton>
          <DialogSecondaryButton disabled={sending} onPress={onClose}>
            {t('common:cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <Text accessibilityRole="header" style={[displayTypography.titleCompact, { color: surface.text }]}>
        {t('feedback:title')}
      </Text>
      <View style={{ marginTop: 16 }}>
        <TextField
          label={t('feedback:title')}
          hidesLabel
          multiline
          minHeight={120}
          maxLength={1000}
          testID="feedback-text"
          placeholder={t('feedback:form.placeholder')}
          value={text}
          onChangeText={setText}
        />
      </View>
    </DialogShell>
  );
}
