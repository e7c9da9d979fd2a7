import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { goBackOr } from '@/shell/routing/goBackOr';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/controls/TextField';
import { ConfirmModal } from '@/ui/dialog/ConfirmModal';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SettingsRow, SettingsRowInlineButton } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { EmptyState, InlineErrorBanner, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useConversationStore } from '../stores/conversationStore';
import type { CustomScenario } from '../types';
import { useCustomThemeFavoritesStore } from './customThemeFavoritesStore';
import { openingOf } from './promptSeeds';
import { useCustomThemes } from './useCustomThemes';

/** Where learners keep topics of their own to begin a chat with. */
export function ConversationCustomThemesScreen() {
  const { t } = useTranslation(['conversation', 'common']);
  const {
    themes,
    isLoading,
    hasLoadFailed,
    failure,
    canRetry,
    isSaving,
    reload,
    handleCreate,
    handleDelete,
  } = useCustomThemes();
  const [toDelete, setToDelete] = useState<CustomScenario | null>(null);
  const [isDeleting, setDeleting] = useState(false);

  async function confirmDelete(theme: CustomScenario) {
    setDeleting(true);
    await handleDelete(theme.id);
    setDeleting(false);
    setToDelete(null);
  }

  /** The chat puts it into the composer. */
  function handleSelect(theme: CustomScenario) {
    useConversationStore.getState().prefillInput(openingOf(theme));
    goBackOr('/tutor');
  }

  return (
    <SettingsScreenShell title={t('promptSeed.manager.title')} testID="custom-themes">
      <NewTheme isSaving={isSaving} onCreate={handleCreate} />
      {failure !== null && (
        <InlineErrorBanner
          testID="custom-themes-error"
          message={failure}
          retryLabel={t('common:retry')}
          retryTestID="custom-themes-error-retry"
          onRetry={canRetry ? () => void reload() : undefined}
          style={{ marginHorizontal: 8 }}
        />
      )}
      <SheetSection
        testID="custom-themes-list"
        title={t('promptSeed.myCustom')}
        description={t('promptSeed.manager.pickHint')}
        trailing={themes?.length ? <StatusBadge filled label={String(themes.length)} /> : undefined}
      >
        {isLoading && (
          <View style={{ height: 160 }}>
            <LoadingState testID="custom-themes-loading" />
          </View>
        )}
        {themes?.length === 0 && !hasLoadFailed && (
          <EmptyState
            testID="custom-themes-empty"
            placement="sheet"
            icon="lightbulb"
            title={t('promptSeed.manager.empty')}
          />
        )}
        {themes?.map((theme) => (
          <SettingsRow
            key={theme.id}
            testID={`custom-theme-row-${theme.id}`}
            icon="forum"
            title={theme.name}
            subtitle={openingOf(theme)}
            onPress={() => handleSelect(theme)}
            actions={<ThemeActions id={theme.id} onDelete={() => setToDelete(theme)} />}
          />
        ))}
      </SheetSection>
      <ConfirmModal
        visible={toDelete !== null}
        icon="delete"
        title={t('promptSeed.manager.deleteTitle')}
        message={t('promptSeed.manager.deleteMessage')}
        confirmLabel={t('common:delete')}
        cancelLabel={t('common:cancel')}
        loading={isDeleting}
        onCancel={() => isDeleting || setToDelete(null)}
        onConfirm={() => toDelete && void confirmDelete(toDelete)}
      />
    </SettingsScreenShell>
  );
}

interface NewThemeProps {
  isSaving: boolean;
  onCreate: (name: string, opening: string) => Promise<boolean>;
}

function NewTheme({ isSaving, onCreate }: NewThemeProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const [name, setName] = useState('');
  const [opening, setOpening] = useState('');
  const canSave = name.trim() !== '' && opening.trim() !== '' && !isSaving;

  async function save() {
    if (!canSave || !(await onCreate(name.trim(), opening.trim()))) return;
    setName('');
    setOpening('');
  }

  return (
    <SheetSection
      testID="custom-theme-create-entry"
      title={t('promptSeed.createNew')}
      description={t('promptSeed.manager.description')}
      trailing={<VelmarionIcon name="edit" size={16} color={surface.mutedText} accessibilityLabel="" />}
    >
      <View style={{ gap: 16, paddingHorizontal: 16, paddingVertical: 8 }}>
        <TextField
          testID="custom-theme-name-input"
          label={t('promptSeed.manager.fields.name')}
          value={name}
          onChangeText={setName}
          editable={!isSaving}
        />
        <TextField
          testID="custom-theme-text-input"
          label={t('promptSeed.manager.fields.seedText')}
          value={opening}
          onChangeText={setOpening}
          editable={!isSaving}
          multiline
          numberOfLines={4}
          minHeight={110}
        />
        <PrimaryButton
          testID="custom-theme-create-button"
          tone="primary"
          disabled={!canSave}
          onPress={() => void save()}
        >
          {isSaving ? t('promptSeed.manager.saving') : t('promptSeed.manager.confirmCreate')}
        </PrimaryButton>
      </View>
    </SheetSection>
  );
}

function ThemeActions({ id, onDelete }: { id: string; onDelete: () => void }) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const isFavorite = useCustomThemeFavoritesStore(({ favoriteIds }) => favoriteIds.includes(id));
  const toggleFavorite = useCustomThemeFavoritesStore((state) => state.toggleFavorite);
  return (
    <>
      <SettingsRowInlineButton
        testID={`custom-theme-fav-${id}`}
        accessibilityLabel={t('promptSeed.manager.favorite')}
        onPress={() => toggleFavorite(id)}
        style={ACTION}
        {...chosenProps(isFavorite)}
      >
        <VelmarionIcon
          name={isFavorite ? 'star' : 'star_border'}
          solid={isFavorite}
          size={22}
          color={surface.text}
          accessibilityLabel=""
        />
      </SettingsRowInlineButton>
      <SettingsRowInlineButton
        testID={`custom-theme-delete-${id}`}
        accessibilityLabel={t('promptSeed.manager.delete')}
        onPress={onDelete}
        style={ACTION}
      >
        <VelmarionIcon name="delete" size={22} color={surface.dangerText} accessibilityLabel="" />
      </SettingsRowInlineButton>
    </>
  );
}

const ACTION = {
  width: 44,
  height: 44,
  borderRadius: 22,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
