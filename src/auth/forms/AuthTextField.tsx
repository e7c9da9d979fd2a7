import { useState, type ReactNode, type Ref } from 'react';
import { TextInput, View, type TextInputProps, type TextStyle, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { AuthPasswordVisibilityToggle } from './AuthPasswordVisibilityToggle';
import {
  authAndroidInputStyle,
  authFieldInputClassName,
  authFieldSurfaceStyle,
  authPasswordContainerStyle,
  authPasswordInputClassName,
  authPasswordInputStyle,
} from './fieldStyles';

/** The same in every language. */
const SAMPLE_EMAIL = 'name@example.com';

interface AuthTextFieldProps extends Omit<TextInputProps, 'style'> {
  label: string;
  /** Stands beside the label, at the end of its line. */
  labelAside?: ReactNode;
  /** Lower, for low windows. */
  dense?: boolean;
  ref?: Ref<TextInput>;
}

export function AuthTextField({ label, labelAside, dense, editable = true, ...input }: AuthTextFieldProps) {
  const { surface } = useAppTheme();
  return (
    <LabelledField label={label} aside={labelAside}>
      <TextInput
        accessibilityLabel={label}
        placeholderTextColor={surface.mutedForeground}
        {...input}
        editable={editable}
        className={authFieldInputClassName(dense)}
        style={[authAndroidInputStyle, authFieldSurfaceStyle(surface, !editable)]}
      />
    </LabelledField>
  );
}

export function AuthEmailField(props: AuthTextFieldProps) {
  return (
    <AuthTextField
      placeholder={SAMPLE_EMAIL}
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      textContentType="emailAddress"
      {...props}
    />
  );
}

/** A browser rings the focused field, here the row around it instead. Phones draw neither, as neither has a width. */
const BROWSER_OUTLINE = { outlineStyle: 'auto', overflow: 'hidden' } as unknown as ViewStyle;
const NO_OUTLINE = { outlineStyle: 'none' } as unknown as TextStyle;

/** Hidden until its toggle shows it. */
export function AuthPasswordField({
  label,
  labelAside,
  dense,
  editable = true,
  ...input
}: AuthTextFieldProps) {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const [shown, setShown] = useState(false);
  const [focused, setFocused] = useState(false);
  return (
    <LabelledField label={label} aside={labelAside}>
      <View
        style={[
          { flexDirection: 'row' },
          authPasswordContainerStyle(surface, !editable),
          focused && BROWSER_OUTLINE,
        ]}
      >
        <TextInput
          accessibilityLabel={label}
          placeholderTextColor={surface.mutedForeground}
          autoCapitalize="none"
          autoCorrect={false}
          spellCheck={false}
          {...input}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          editable={editable}
          secureTextEntry={!shown}
          className={authPasswordInputClassName(dense)}
          style={[authAndroidInputStyle, authPasswordInputStyle(surface), NO_OUTLINE]}
        />
        <AuthPasswordVisibilityToggle
          showPassword={shown}
          onToggle={() => setShown(!shown)}
          labelShow={t('showPassword')}
          labelHide={t('hidePassword')}
          surface={surface}
        />
      </View>
    </LabelledField>
  );
}

interface LabelledFieldProps {
  label: string;
  aside?: ReactNode;
  children: ReactNode;
}

function LabelledField({ label, aside, children }: LabelledFieldProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12 }}>
        <Text style={{ flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '500', color: surface.text }}>
          {label}
        </Text>
        {aside}
      </View>
      {children}
    </View>
  );
}
