import { type TextStyle, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SocialLoginButtonProps {
  provider: 'google' | 'apple';
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

/** Browsers break Chinese after any letter, which would leave half a word on the second line. */
const WHOLE_WORDS = { wordBreak: 'keep-all' } as TextStyle;

export function SocialLoginButton({ provider, label, onPress, disabled = false }: SocialLoginButtonProps) {
  const { surface, isDark } = useAppTheme();
  const restingOpacity = disabled ? 0.5 : 1;
  return (
    <BareButton
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 12,
        minHeight: 52,
        paddingHorizontal: 12,
        borderRadius: 16,
        borderWidth: 1,
        borderColor: surface.border,
        backgroundColor: isDark ? surface.elevatedBackground : surface.muted,
        opacity: pressed ? 0.9 : restingOpacity,
      })}
    >
      <View style={{ flexShrink: 0 }}>
        {provider === 'google' ? <GoogleIcon /> : <AppleIcon color={surface.text} />}
      </View>
      <Text
        style={[
          { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: surface.text },
          WHOLE_WORDS,
        ]}
      >
        {label}
      </Text>
    </BareButton>
  );
}

export function AppleIcon({ color }: { color: string }) {
  return (
    <Svg width={20} height={20} viewBox="0 0 24 24" aria-hidden>
      <Path
        fill={color}
        d="M17.05 12.54c-.03-2.74 2.24-4.06 2.34-4.12-1.28-1.87-3.26-2.12-3.97-2.15-1.69-.17-3.3.99-4.15.99-.86 0-2.18-.97-3.58-.94-1.84.03-3.54 1.07-4.49 2.72-1.91 3.32-.49 8.24 1.37 10.93.91 1.32 2 2.8 3.42 2.75 1.37-.06 1.89-.89 3.55-.89 1.65 0 2.12.89 3.58.86 1.48-.03 2.41-1.34 3.31-2.67 1.05-1.53 1.48-3.01 1.5-3.09-.03-.01-2.87-1.1-2.88-4.39ZM14.32 4.47c.75-.92 1.27-2.19 1.13-3.47-1.09.05-2.42.73-3.2 1.65-.7.81-1.32 2.11-1.15 3.36 1.22.09 2.46-.62 3.22-1.54Z"
      />
    </Svg>
  );
}

function GoogleIcon() {
  return (
    <Svg width={20} height={20} viewBox="0 0 24 24" aria-hidden>
      <Path
        fill={PALETTE.HEX_4285F4}
        d="M22.56 12.25c0-.78-.07-1.53-.2-2.25H12v4.26h5.92a5.06 5.06 0 0 1-2.2 3.32v2.77h3.57c2.08-1.92 3.27-4.74 3.27-8.1Z"
      />
      <Path
        fill={PALETTE.HEX_34A853}
        d="M12 23c2.97 0 5.46-.98 7.28-2.66l-3.57-2.77c-.98.66-2.23 1.06-3.71 1.06-2.86 0-5.29-1.93-6.16-4.53H2.18v2.84A11 11 0 0 0 12 23Z"
      />
      <Path
        fill={PALETTE.HEX_FBBC05}
        d="M5.84 14.1a6.6 6.6 0 0 1 0-4.2V7.06H2.18a11 11 0 0 0 0 9.88l3.66-2.84Z"
      />
      <Path
        fill={PALETTE.HEX_EA4335}
        d="M12 5.38c1.62 0 3.06.56 4.21 1.64l3.15-3.15A10.96 10.96 0 0 0 2.18 7.06L5.84 9.9c.87-2.6 3.3-4.52 6.16-4.52Z"
      />
    </Svg>
  );
}
