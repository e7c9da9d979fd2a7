import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { FieldLabel, TextField } from '@/ui/controls/TextField';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type NewWordListOptions, useNewWordList } from './useNewWordList';

const MAX_NAME_LENGTH = 100;
const MAX_DESCRIPTION_LENGTH = 500;

interface CreateWordListModalProps extends NewWordListOptions {
  visible: boolean;
}

export function CreateWordListModal({ visible, ...options }: CreateWordListModalProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  const { form, edit, canCreate, isCreating, errorText, create, cancel } = useNewWordList(options);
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
            disabled={!canCreate}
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
        <TextField
          label={t('create.nameLabel')}
          required
          testID="create-word-list-name"
          placeholder={t('create.namePlaceholder')}
          autoFocus
          maxLength={MAX_NAME_LENGTH}
          editable={!isCreating}
          returnKeyType="done"
          value={form.name}
          onChangeText={(name) => edit({ name })}
          onSubmitEditing={() => void create()}
        />
        <TextField
          label={t('create.descLabel')}
          testID="create-word-list-description"
          placeholder={t('create.descPlaceholder')}
          multiline
          maxLength={MAX_DESCRIPTION_LENGTH}
          editable={!isCreating}
          value={form.description}
          onChangeText={(description) => edit({ description })}
        />
        <View style={{ gap: 8 }}>
          <FieldLabel>{t('create.visibilityLabel')}</FieldLabel>
          <M3SegmentedControl
            value={form.visibility}
            onChange={(visibility) => edit({ visibility })}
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
