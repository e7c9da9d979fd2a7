import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { partTestID } from '../layout/testIds';
import { useAppTheme } from '../theme/useAppTheme';
import { BareButton } from './BareButton';

interface CircleButtonProps extends Omit<ComponentProps<typeof BareButton>, 'style' | 'children'> {
  icon: VelmarionIconName;
  iconSize?: number;
  iconColor?: string;
}

/** For headers: an icon in a grey circle, which is smaller than what a finger may press. */
export function CircleButton({ icon, iconSize = 20, iconColor, testID, ...button }: CircleButtonProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      {...button}
      testID={testID}
      style={{ width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' }}
    >
      <View
        testID={partTestID(testID, '-circle')}
        style={{
          width: 36,
          height: 36,
          borderRadius: 18,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.muted,
        }}
      >
        <VelmarionIcon name={icon} size={iconSize} color={iconColor ?? surface.icon} accessibilityLabel="" />
      </View>
    </BareButton>
  );
}
