import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import type { SurfaceTokens } from '@/ui/theme/useAppTheme';

interface AuthPasswordVisibilityToggleProps {
  showPassword: boolean;
  onToggle: () => void;
  labelShow: string;
  labelHide: string;
  surface: SurfaceTokens;
}

export function AuthPasswordVisibilityToggle({
  showPassword,
  onToggle,
  labelShow,
  labelHide,
  surface,
}: AuthPasswordVisibilityToggleProps) {
  return (
    <BareButton
      accessibilityLabel={showPassword ? labelHide : labelShow}
      onPress={onToggle}
      style={({ pressed }) => ({
        minWidth: 48,
        minHeight: 48,
        marginRight: -4,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: pressed ? 0.7 : 1,
      })}
    >
      <VelmarionIcon
        name={showPassword ? 'visibility_off' : 'visibility'}
        size={22}
        color={surface.mutedText}
        accessibilityLabel=""
      />
    </BareButton>
  );
}
