import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { useAuthStore } from '@/stores/authStore';
import { useToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { updateDisplayName } from './api';
import { SettingsField } from './widgets/SettingsTextArea';

const MAX_NAME_LENGTH = 80;

/** Where people choose the name that the app shows of them. */
export function PersonalInfoScreen() {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { name, setName, saving, save } = useNameForm();
  const label = { fontSize: 12, color: surface.mutedText };
  return (
    <SettingsScreenShell title={t('profileSection')} testID="personal-info-screen">
      <SheetSection description={t('account.editProfileSubtitle')} testID="profile-form-section">
        <View style={{ gap: 8, paddingHorizontal: 16, paddingVertical: 8 }}>
          <Text style={[label, { fontWeight: '600' }]}>{t('account.displayName')}</Text>
          <SettingsField
            testID="profile-name-input"
            accessibilityLabel={t('account.displayName')}
            value={name}
            onChangeText={setName}
            placeholder={t('account.displayNamePlaceholder')}
            maxLength={MAX_NAME_LENGTH}
            autoCapitalize="words"
            autoComplete="name"
            editable={!saving}
            onSubmitEditing={save}
          />
          <Text style={label}>{t('account.displayNameHint')}</Text>
          <View style={{ marginTop: 8 }}>
            <PrimaryButton
              tone="primary"
              testID="profile-save-button"
              accessibilityLabel={t('actions.save')}
              loading={saving}
              onPress={save}
            >
              {t('actions.save')}
            </PrimaryButton>
          </View>
        </View>
      </SheetSection>
    </SettingsScreenShell>
  );
}

function useNameForm() {
  const { t } = useTranslation('settings');
  const toast = useToast();
  const accountName = useAuthStore((state) => state.user?.name ?? '');
  const [shownName, setShownName] = useState(accountName);
  const [name, setName] = useState(accountName);
  const [saving, setSaving] = useState(false);
  if (accountName !== shownName) {
    setShownName(accountName);
    // On a slow line the account may come after the first letters.
    if (shownName !== '' || name === '') setName(accountName);
  }

  async function send(newName: string): Promise<void> {
    setSaving(true);
    try {
      await updateDisplayName(newName);
      await useAuthStore.getState().fetchUser(true);
      toast.show(t('actions.saved'));
    } catch (error) {
      console.error('[PersonalInfo] update-user failed:', error);
      toast.show(t('actions.saveFailed'), 'error');
    }
    setSaving(false);
  }

  function save(): void {
    const newName = name.trim();
    if (saving) return;
    if (newName === '') toast.show(t('account.displayNameRequired'), 'error');
    else if (newName.length > MAX_NAME_LENGTH) {
      toast.show(t('account.displayNameTooLong', { max: String(MAX_NAME_LENGTH) }), 'error');
    } else void send(newName);
  }

  return { name, setName, saving, save };
}
