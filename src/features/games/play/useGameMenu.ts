import { useTranslation } from '@/locales/i18n';
import { changeHapticPreference } from '@/stores/haptics';
import { useToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import type { GameMenuItem } from '../chrome/types';
import type { DisplayToggle, GameDefinition } from '../types';

export const DISPLAY_TOGGLE_ICONS: Readonly<Record<DisplayToggle, VelmarionIconName>> = {
  colorHint: 'palette',
  translation: 'translate',
  ipa: 'record_voice_over',
  classHint: 'category',
};

interface GameMenuOptions {
  definition: GameDefinition;
  display: Partial<Record<DisplayToggle, boolean>>;
  onToggleDisplay: (key: DisplayToggle) => void;
  onRestart: () => void;
}

/** The header's menu: what is heard, felt and shown, and a new start. */
export function useGameMenu({
  definition,
  display,
  onToggleDisplay,
  onRestart,
}: GameMenuOptions): GameMenuItem[] {
  const { t } = useTranslation(['games', 'settings']);
  const toast = useToast();
  const isSoundOn = useUiStore((state) => state.autoPlay);
  const isHapticOn = useUiStore((state) => state.haptic);

  const switchHaptic = async () => {
    const isSaved = await changeHapticPreference(!useUiStore.getState().haptic, 'game');
    if (!isSaved) toast.show(t('settings:actions.saveFailed'), 'error');
  };
  const restart: GameMenuItem = {
    key: 'restart',
    label: t('native.shell.menu.restart'),
    icon: 'replay',
    onPress: onRestart,
  };
  return [
    {
      key: 'sound',
      label: t('native.shell.menu.sound'),
      icon: isSoundOn ? 'volume_up' : 'volume_off',
      toggle: { on: isSoundOn },
      onPress: () => useUiStore.getState().toggleAutoPlay(),
    },
    {
      key: 'haptic',
      label: t('native.shell.menu.haptic'),
      icon: 'vibration',
      toggle: { on: isHapticOn },
      onPress: () => void switchHaptic(),
    },
    ...definition.displayToggles.map(({ key }) => ({
      key,
      label: t(`native.shell.display.${key}`),
      icon: DISPLAY_TOGGLE_ICONS[key],
      toggle: { on: display[key] === true },
      onPress: () => onToggleDisplay(key),
    })),
    // Where the header's own button restarts, one is enough.
    ...(definition.headerAssist === 'restart' ? [] : [restart]),
  ];
}
