import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { ApiError } from '@/services/apiClient';
import { showToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/controls/TextField';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { updateWordList, type WordListNames } from '../api';

const MAX_NAME_LENGTH = 100;

interface RenameWordListModalProps {
  visible: boolean;
  onClose: () => void;
  wordListId: string;
  currentName: string;
  onRenamed: (names: WordListNames) => void;
}

export function RenameWordListModal({ visible, ...dialog }: RenameWordListModalProps) {
  // Begins anew at every opening.
  return visible ? <RenameDialog key={dialog.currentName} {...dialog} /> : null;
}

function RenameDialog({
  onClose,
  wordListId,
  currentName,
  onRenamed,
}: Omit<RenameWordListModalProps, 'visible'>) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const inputLocale = useLocaleStore((state) => state.locale);
  const [text, setText] = useState(currentName);
  const [isSaving, setIsSaving] = useState(false);
  const [errorText, setErrorText] = useState<string | null>(null);
  const name = text.trim();
  const canSave = name !== '' && name !== currentName.trim();

  async function save(): Promise<void> {
    if (!canSave || isSaving) return;
    setIsSaving(true);
    setErrorText(null);
    try {
      const { data } = await updateWordList(wordListId, { name, inputLocale });
      onClose();
      onRenamed(data);
      showToast(t('rename.success'), 'success');
    } catch (error) {
      const reason = error instanceof ApiError ? error.problem?.error : null;
      setErrorText(typeof reason === 'string' ? reason : t('errors.renameFailed'));
    }
    setIsSaving(false);
  }

  const close = () => {
    if (!isSaving) onClose();
  };
  return (
    <DialogShell
      visible
      onRequestClose={close}
      keyboardAware
      testID="word-list-rename"
      footer={
        <>
          <PrimaryButton
            tone="primary"
            testID="word-list-rename-save"
            disabled={!canSave}
            loading={isSaving}
            onPress={() => void save()}
          >
            {t('buttons.save')}
          </PrimaryButton>
          <DialogSecondaryButton testID="word-list-rename-cancel" disabled={isSaving} onPress={close}>
            {t('buttons.cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <View style={{ gap: 16 }}>
        <DialogHeader icon="edit" title={t('rename.title')} description={t('rename.hint')} />
        {errorText !== null && (
          <Text
            testID="word-list-rename-error"
            accessibilityRole="alert"
            style={{ fontSize: 14, color: surface.dangerText }}
          >
            {errorText}
          </Text>
        )}
        <TextField
          label={t('create.nameLabel')}
          hidesLabel
          testID="word-list-rename-name"
          placeholder={t('create.namePlaceholder')}
          autoFocus
          maxLength={MAX_NAME_LENGTH}
          editable={!isSaving}
          returnKeyType="done"
          value={text}
          onChangeText={setText}
          onSubmitEditing={() => void save()}
        />
      </View>
    </DialogShell>
  );
}
