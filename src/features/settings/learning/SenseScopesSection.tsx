import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { studyLogger } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';
import { updateUserPreferences, type UserPreferencesReply } from '@/stores/userPreferences';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { SenseScopes } from '../types';
import { isSenseScopeLocked, SENSE_SCOPES, type SenseScope, toggleSenseScope } from './senseScopes';
import { SenseScopesRulesSheet } from './SenseScopesRulesSheet';

const ICONS: Record<SenseScope, VelmarionIconName> = {
  uwe: 'edit_note',
  default: 'bookmark',
  common: 'library_books',
  rare: 'history',
};

interface SenseScopesSectionProps {
  /** Null until they are known. */
  serverScopes: SenseScopes | null;
  loadFailed: boolean;
  onSaved: (reply: UserPreferencesReply) => void;
  /** A reply that came during the save holds what was refused, so they have to be asked for again. */
  onRefused: () => void;
  /** On their way to the server. */
  pending: SenseScopes | null;
  onPendingChange: (scopes: SenseScopes | null) => void;
}

/** Which meanings of a word are practised. */
export function SenseScopesSection({ loadFailed, ...saving }: SenseScopesSectionProps) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const { pending, serverScopes } = saving;
  const shown = pending ?? serverScopes;
  const handleToggle = useToggle(saving);
  return (
    <View testID="settings-sense-scopes">
      <SheetSection
        testID="settings-sense-scopes-card"
        title={t('senseScopes.title')}
        description={t('senseScopes.description')}
        trailing={<RulesButton />}
      >
        {shown &&
          SENSE_SCOPES.map((scope) => (
            <SettingsRow
              key={scope}
              icon={ICONS[scope]}
              title={t(`senseScopes.${scope}.label`)}
              subtitle={t(`senseScopes.${scope}.description`)}
              subtitleLines={4}
              trailing="switch"
              switchProps={{
                testID: `settings-sense-scope-${scope}`,
                value: shown.includes(scope),
                disabled: pending !== null || isSenseScopeLocked(shown, scope),
                onValueChange: () => void handleToggle(scope),
              }}
            />
          ))}
      </SheetSection>
      {!shown && loadFailed && <Note color={surface.dangerText}>{t('senseScopes.loadFailed')}</Note>}
      {shown && <LockNote scopes={shown} />}
    </View>
  );
}

function useToggle({
  serverScopes,
  pending,
  onPendingChange,
  onSaved,
  onRefused,
}: Omit<SenseScopesSectionProps, 'loadFailed'>) {
  const { t } = useTranslation('settings');
  const toast = useToast();
  return async (scope: SenseScope): Promise<void> => {
    if (!serverScopes || pending) return;
    const studySenseScopes = toggleSenseScope(serverScopes, scope);
    onPendingChange(studySenseScopes);
    try {
      onSaved(await updateUserPreferences({ studySenseScopes }));
    } catch (error) {
      studyLogger.warn('Sense scopes save failed', {
        error: error instanceof Error ? error.message : 'Unknown',
      });
      toast.show(t('senseScopes.saveFailed'), 'error');
      onRefused();
    }
    onPendingChange(null);
  };
}

/** Why a switch that is on can't be turned off. */
function LockNote({ scopes }: { scopes: SenseScopes }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const locked = scopes.find((scope) => isSenseScopeLocked(scopes, scope));
  if (!locked) return null;
  const text = scopes.length > 1 ? t('senseScopes.lockedDefault') : t('senseScopes.lockedLast');
  return <Note color={surface.mutedText}>{text}</Note>;
}

function Note({ color, children }: { color: string; children: string }) {
  return (
    <Text style={{ paddingHorizontal: 16, paddingTop: 8, fontSize: 12, lineHeight: 18, color }}>
      {children}
    </Text>
  );
}

function RulesButton() {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const [open, setOpen] = useState(false);
  return (
    <>
      <BareButton
        testID="settings-sense-scopes-rules-button"
        accessibilityLabel={t('senseScopes.rules.open')}
        hitSlop={8}
        onPress={() => setOpen(true)}
        style={{ width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' }}
      >
        <VelmarionIcon name="help" size={18} color={surface.mutedText} accessibilityLabel="" />
      </BareButton>
      <SenseScopesRulesSheet visible={open} onClose={() => setOpen(false)} />
    </>
  );
}
