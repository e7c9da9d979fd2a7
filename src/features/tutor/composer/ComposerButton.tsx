import type { Ref } from 'react';
import type { PressableProps, View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { GlassSurface } from '@/ui/header/GlassSurface';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIZE = 48;

interface ComposerButtonProps extends Omit<PressableProps, 'children' | 'style'> {
  ref?: Ref<View>;
  icon: VelmarionIconName;
  label: string;
  /** Something hangs on it. */
  isRinged?: boolean;
  /** It ends what is running. */
  isAlert?: boolean;
}

/** The round buttons beside the composer's field. */
export function ComposerButton({ icon, label, isRinged, isAlert, ...button }: ComposerButtonProps) {
  const { surface } = useAppTheme();
  return (
    <GlassSurface rounded={SIZE / 2}>
      <BareButton
        accessibilityLabel={label}
        hitSlop={4}
        {...button}
        style={{
          width: SIZE,
          height: SIZE,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: SIZE / 2,
          borderWidth: 2,
          borderColor: isRinged ? surface.primary : 'transparent',
          backgroundColor: isAlert ? surface.destructive : undefined,
          opacity: button.disabled ? 0.5 : 1,
          ...FOCUS_RING_INSIDE,
        }}
      >
        <VelmarionIcon
          name={icon}
          size={22}
          solid={isAlert}
          color={isAlert ? surface.destructiveForeground : surface.icon}
          accessibilityLabel=""
        />
      </BareButton>
    </GlassSurface>
  );
}
