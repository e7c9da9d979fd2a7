import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { useAppTheme } from '../theme/useAppTheme';
import { RoundButton, type RoundButtonProps } from './RoundButton';

interface IconButtonProps extends Omit<RoundButtonProps, 'children' | 'color' | 'size'> {
  icon: VelmarionIconName;
}

/** For an action beside the main ones, such as closing a notice. */
export function IconButton({ icon, ...button }: IconButtonProps) {
  const { surface } = useAppTheme();
  return (
    <RoundButton {...button}>
      <VelmarionIcon name={icon} size={20} color={surface.mutedText} accessibilityLabel="" />
    </RoundButton>
  );
}
