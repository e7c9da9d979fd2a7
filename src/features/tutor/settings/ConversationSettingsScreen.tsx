import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { whenRestored } from '@/platform/persistedStorage';
import { getPostHog } from '@/services/telemetry';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { BareButton } from '@/ui/buttons/BareButton';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useConversationSettingsStore } from '../stores/conversationSettingsStore';
import type { ConversationStyle } from '../types';

export const CONVERSATION_STYLE_OPTIONS = [
  { id: 'free', icon: 'chat' },
  { id: 'learning', icon: 'menu_book' },
  { id: 'teaching', icon: 'school' },
] as const satisfies { id: ConversationStyle; icon: VelmarionIconName }[];

export const PLAYBACK_RATE_OPTIONS = [
  { rate: 0.65, textKey: 'settings.playbackRate.slow' },
  { rate: 0.8, textKey: 'settings.playbackRate.learning' },
  { rate: 1, textKey: 'settings.playbackRate.standard' },
] as const;

/** How Tiko answers, and how the chat sounds. Each change applies at once. */
export function ConversationSettingsScreen() {
  const { t } = useTranslation('conversation');
  return (
    <SettingsScreenShell title={t('settings.title')} testID="conversation-settings">
      <SheetSection title={t('settings.style.label')} description={t('settings.style.description')}>
        <StyleCards />
      </SheetSection>
      <Toggles />
      <SheetSection
        testID="conversation-settings-playback"
        title={t('settings.playbackRate.label')}
        description={t('settings.playbackRate.description')}
      >
        <PlaybackRate />
      </SheetSection>
    </SettingsScreenShell>
  );
}

function StyleCards() {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const style = useConversationSettingsStore((state) => state.style);
  const setStyle = useConversationSettingsStore((state) => state.setStyle);
  return (
    <View
      style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 8, paddingVertical: 8 }}
    >
      {CONVERSATION_STYLE_OPTIONS.map(({ id, icon }) => {
        const isSelected = id === style;
        return (
          <BareButton
            key={id}
            testID={`conversation-style-${id}`}
            onPress={() => setStyle(id)}
            style={{
              flexGrow: 1,
              // Two to a row, with the gap between them.
              flexBasis: '45%',
              gap: 6,
              padding: 14,
              borderRadius: 16,
              borderWidth: 2,
              borderColor: isSelected ? surface.text : 'transparent',
              backgroundColor: surface.muted,
            }}
            {...chosenProps(isSelected)}
          >
            <View style={{ flexDirection: 'row', justifyContent: 'space-between', height: 24 }}>
              <VelmarionIcon name={icon} size={22} color={surface.text} accessibilityLabel="" />
              {isSelected && (
                <VelmarionIcon name="check" size={18} color={surface.text} accessibilityLabel="" />
              )}
            </View>
            <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>
              {t(`settings.style.${id}.title`)}
            </Text>
            <Text style={{ fontSize: 12, lineHeight: 17, color: surface.mutedText }}>
              {t(`settings.style.${id}.description`)}
            </Text>
          </BareButton>
        );
      })}
    </View>
  );
}

function Toggles() {
  const { t } = useTranslation('conversation');
  const { autoPlay, velmarionMemoryEnabled, setAutoPlay } = useConversationSettingsStore();
  const isFirstVisit = useFirstVisit();
  return (
    <SheetSection testID="conversation-settings-toggles">
      <SettingsRow
        icon="volume_up"
        title={t('settings.autoPlay.label')}
        subtitle={t('settings.autoPlay.description')}
        trailing="switch"
        switchProps={{ testID: 'conversation-autoplay-switch', value: autoPlay, onValueChange: setAutoPlay }}
      />
      <SettingsRow
        icon="psychology"
        title={t('settings.velmarionMemory.label')}
        subtitle={t('settings.velmarionMemory.description')}
        badge={isFirstVisit && <StatusBadge filled label={t('settings.velmarionMemory.newBadge')} />}
        trailing="switch"
        switchProps={{
          testID: 'conversation-memory-switch',
          value: velmarionMemoryEnabled,
          onValueChange: handleMemoryToggle,
        }}
      />
    </SheetSection>
  );
}

/** The memory is marked as new until the learner has seen it once. */
function useFirstVisit(): boolean {
  const [isFirstVisit, setFirstVisit] = useState(false);
  useEffect(() => {
    void whenRestored(useConversationSettingsStore).then(() => {
      const { hasSeenVelmarionMemoryBadge, setHasSeenVelmarionMemoryBadge } =
        useConversationSettingsStore.getState();
      setFirstVisit(!hasSeenVelmarionMemoryBadge);
      setHasSeenVelmarionMemoryBadge(true);
    });
  }, []);
  return isFirstVisit;
}

export function handleMemoryToggle(enabled: boolean): void {
  useConversationSettingsStore.getState().setVelmarionMemoryEnabled(enabled);
  try {
    getPostHog()?.capture('velmarion_memory_toggled', { enabled, source: 'settings_screen' });
  } catch {
    // The switch works without it.
  }
}

function PlaybackRate() {
  const { t } = useTranslation('conversation');
  const playbackRate = useConversationSettingsStore((state) => state.playbackRate);
  const setPlaybackRate = useConversationSettingsStore((state) => state.setPlaybackRate);
  return (
    <View style={{ paddingHorizontal: 16, paddingVertical: 8 }}>
      <M3SegmentedControl
        label={t('settings.playbackRate.label')}
        value={String(playbackRate)}
        onChange={(rate) => setPlaybackRate(Number(rate))}
        options={PLAYBACK_RATE_OPTIONS.map(({ rate, textKey }) => ({
          value: String(rate),
          label: t(textKey),
          testID: `conversation-playback-${rate}`,
        }))}
      />
    </View>
  );
}
