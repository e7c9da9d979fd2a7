import { useState } from 'react';
import { ScrollView, TextInput, type TextInputProps, View } from 'react-native';

import { createWordList } from '@/features/wordLists/api';
import type { WordList } from '@/features/wordLists/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { SYSTEM_FONT } from '@/platform/fonts/systemFont';
import { ApiError, TimeoutError } from '@/services/apiClient';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** The server translates the name before it answers. */
const CREATE_TIMEOUT_MS = 60_000;
const MAX_NAME_LENGTH = 100;
const MAX_DESCRIPTION_LENGTH = 500;
/** Proxies give up with these while the server may still finish. */
const GATEWAY_TIMEOUTS = [504, 524];

interface CreateWordListModalProps {
  visible: boolean;
  onClose: () => void;
  onCreated: (list: WordList) => void;
}

type Visibility = 'public' | 'private';

const EMPTY_FORM = { name: '', description: '', visibility: 'public' as Visibility };

export function CreateWordListModal({ visible, onClose, onCreated }: CreateWordListModalProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const inputLocale = useLocaleStore((state) => state.locale);
  const [form, setForm] = useState(EMPTY_FORM);
  const [isCreating, setIsCreating] = useState(false);
  const [errorText, setErrorText] = useState<string | null>(null);
  const name = form.name.trim();

  function failureText(error: unknown): string {
    if (error instanceof TimeoutError) return t('errors.createTimeout');
    if (!(error instanceof ApiError)) return t('errors.networkRetry');
    if (GATEWAY_TIMEOUTS.includes(error.status)) return t('errors.createTimeout');
    const reason = error.problem?.error;
    return typeof reason === 'string' ? reason : t('errors.createFailed');
  }

  async function create(): Promise<void> {
    if (!name || isCreating) return;
    setIsCreating(true);
    setErrorText(null);
    const description = form.description.trim();
    try {
      const { data } = await createWordList(
        { name, ...(description && { description }), inputLocale, isPublic: form.visibility === 'public' },
        { timeoutMs: CREATE_TIMEOUT_MS },
      );
      setForm(EMPTY_FORM);
      onClose();
      onCreated(data);
    } catch (error) {
      setErrorText(failureText(error));
    }
    setIsCreating(false);
  }

  function cancel(): void {
    if (isCreating) return;
    setForm(EMPTY_FORM);
    setErrorText(null);
    onClose();
  }

  return (
    <DialogShell
      visible={visible}
      onRequestClose={cancel}
      keyboardAware
      testID="create-word-list-modal"
      footer={
        <>
          <PrimaryButton
            tone="primary"
            icon="add"
            testID="create-word-list-submit"
            disabled={!name}
            loading={isCreating}
            accessibilityLabel={isCreating ? t('status.creating') : t('buttons.createWordList')}
            onPress={() => void create()}
          >
            {t('buttons.createWordList')}
          </PrimaryButton>
          <DialogSecondaryButton testID="create-word-list-cancel" disabled={isCreating} onPress={cancel}>
            {t('buttons.cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <ScrollView
        testID="create-word-list-form"
        keyboardShouldPersistTaps="handled"
        style={{ flexGrow: 0, flexShrink: 1 }}
        contentContainerStyle={{ gap: 16 }}
      >
        <DialogHeader icon="library_add" title={t('create.title')} description={t('create.description')} />
        {errorText !== null && (
          <Text
            testID="create-word-list-error"
            accessibilityRole="alert"
            style={{ fontSize: 14, color: surface.dangerText }}
          >
            {errorText}
          </Text>
        )}
        <FormField
          label={t('create.nameLabel')}
          required
          testID="create-word-list-name"
          placeholder={t('create.namePlaceholder')}
          autoFocus
          maxLength={MAX_NAME_LENGTH}
          editable={!isCreating}
          returnKeyType="done"
          value={form.name}
          onChangeText={(text) => setForm({ ...form, name: text })}
          onSubmitEditing={() => void create()}
        />
        <FormField
          label={t('create.descLabel')}
          testID="create-word-list-description"
          placeholder={t('create.descPlaceholder')}
          multiline
          maxLength={MAX_DESCRIPTION_LENGTH}
          editable={!isCreating}
          value={form.description}
          onChangeText={(description) => setForm({ ...form, description })}
        />
        <View style={{ gap: 8 }}>
          <FieldLabel>{t('create.visibilityLabel')}</FieldLabel>
          <M3SegmentedControl
            value={form.visibility}
            onChange={(visibility) => setForm({ ...form, visibility })}
            options={[
              { value: 'public', label: t('create.visibilityPublic'), testID: 'create-word-list-public' },
              { value: 'private', label: t('create.visibilityPrivate'), testID: 'create-word-list-private' },
            ]}
          />
          {form.visibility === 'public' && (
            <Text style={{ fontSize: 12, lineHeight: 17, color: surface.mutedText }}>
              {t('create.publicHint')}
            </Text>
          )}
        </View>
      </ScrollView>
    </DialogShell>
  );
}

interface FormFieldProps extends Omit<TextInputProps, 'style'> {
  label: string;
  required?: boolean;
}

function FormField({ label, required = false, multiline, ...input }: FormFieldProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <FieldLabel>{required ? `${label} *` : label}</FieldLabel>
      <TextInput
        {...input}
        multiline={multiline}
        accessibilityLabel={label}
        placeholderTextColor={surface.mutedForeground}
        textAlignVertical={multiline ? 'top' : 'center'}
        style={{
          minHeight: multiline ? 88 : 48,
          paddingHorizontal: 12,
          paddingVertical: 10,
          borderRadius: 12,
          borderWidth: 1,
          borderColor: surface.border,
          backgroundColor: surface.secondary,
          fontFamily: SYSTEM_FONT,
          fontSize: 16,
          color: surface.text,
        }}
      />
    </View>
  );
}

function FieldLabel({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>{children}</Text>;
}
