import { type ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useListenSettingsStore } from '../listenSettingsStore';
import { listenPlayer } from '../player/listenPlayer';
import { useListenSessionStore } from '../player/listenSessionStore';

const SIDE_BUTTON = 44;
const PLAY_BUTTON = 64;

/** Without `onOpenPlaylist` the playlist stands beside the player. */
export function ListenControls({ onOpenPlaylist }: { onOpenPlaylist?: () => void }) {
  const { t } = useTranslation('listen');
  const status = useListenSessionStore((state) => state.status);
  const loop = useListenSettingsStore((state) => state.settings.loop);
  const blind = useListenSettingsStore((state) => state.blind);
  const { updateSettings, toggleBlind } = useListenSettingsStore.getState();
  const canMove = status === 'playing' || status === 'paused';
  return (
    <View testID="listen-controls" style={{ flexDirection: 'row', alignItems: 'center' }}>
      <Group>
        {onOpenPlaylist && (
          <IconButton
            testID="listen-playlist"
            icon="format_list_bulleted"
            label={t('player.controls.playlist')}
            onPress={onOpenPlaylist}
          />
        )}
        <IconButton
          testID="listen-loop"
          icon="repeat"
          label={t('player.controls.loop')}
          selected={loop}
          onPress={() => updateSettings({ loop: !loop })}
        />
        <IconButton
          testID="listen-prev"
          icon="skip_previous"
          label={t('player.controls.previous')}
          disabled={!canMove}
          onPress={() => void listenPlayer.previous()}
        />
      </Group>
      <PlayPauseButton isPlaying={status === 'playing'} disabled={!canMove} />
      <Group>
        <IconButton
          testID="listen-next"
          icon="skip_next"
          label={t('player.controls.next')}
          disabled={!canMove}
          onPress={() => void listenPlayer.next()}
        />
        <IconButton
          testID="listen-blind"
          icon={blind ? 'visibility_off' : 'visibility'}
          label={t('player.controls.blind')}
          selected={blind}
          onPress={toggleBlind}
        />
      </Group>
    </View>
  );
}

function Group({ children }: { children: ReactNode }) {
  return <View style={{ flex: 1, flexDirection: 'row', justifyContent: 'space-evenly' }}>{children}</View>;
}

function PlayPauseButton({ isPlaying, disabled }: { isPlaying: boolean; disabled: boolean }) {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const color = surface.primaryForeground;
  return (
    <BareButton
      testID="listen-play-pause"
      accessibilityLabel={t(isPlaying ? 'player.controls.pause' : 'player.controls.play')}
      disabled={disabled}
      onPress={() => {
        if (isPlaying) void listenPlayer.pause();
        else listenPlayer.resume();
      }}
      style={{
        width: PLAY_BUTTON,
        height: PLAY_BUTTON,
        borderRadius: PLAY_BUTTON / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.primary,
        opacity: disabled ? 0.5 : 1,
      }}
    >
      {isPlaying ? (
        <VelmarionIcon name="pause" solid size={30} color={color} accessibilityLabel="" />
      ) : (
        <SolidPlayIcon size={32} color={color} />
      )}
    </BareButton>
  );
}

interface IconButtonProps {
  icon: VelmarionIconName;
  label: string;
  onPress: () => void;
  /** Only for buttons that switch something on and off. */
  selected?: boolean;
  disabled?: boolean;
  testID: string;
}

function IconButton({ icon, label, onPress, selected, disabled = false, testID }: IconButtonProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      {...chosenProps(selected)}
      disabled={disabled}
      onPress={onPress}
      style={{
        width: SIDE_BUTTON,
        height: SIDE_BUTTON,
        borderRadius: SIDE_BUTTON / 2,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1.5,
        borderColor: selected ? surface.primary : 'transparent',
        backgroundColor: selected ? hexToRgba(surface.primary, 0.1) : 'transparent',
        opacity: disabled ? 0.4 : 1,
      }}
    >
      <VelmarionIcon
        name={icon}
        size={24}
        color={selected ? surface.primary : surface.text}
        accessibilityLabel=""
      />
    </BareButton>
  );
}
