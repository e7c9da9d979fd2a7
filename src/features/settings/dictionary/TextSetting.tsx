import type { ReactNode } from 'react';
import { View } from 'react-native';

import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SettingsTextArea } from '../widgets/SettingsTextArea';

const MAX_LENGTH = 500;

interface TextSettingProps {
  icon: VelmarionIconName;
  title: string;
  description: string;
  value: string;
  onChangeText: (text: string) => void;
  onEndEditing: () => void;
  placeholder: string;
  testID: string;
  /** Below the field. */
  children: ReactNode;
}

/** A setting that the learner writes. */
export function TextSetting({ icon, title, description, children, ...field }: TextSettingProps) {
  return (
    <View>
      <SettingsRow icon={icon} title={title} subtitle={description} />
      <View style={{ gap: 8, paddingHorizontal: 16, paddingBottom: 12 }}>
        <SettingsTextArea {...field} accessibilityLabel={title} maxLength={MAX_LENGTH} />
        {children}
      </View>
    </View>
  );
}

export function TextSettingHint({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ flexShrink: 1, fontSize: 12, lineHeight: 18, color: surface.mutedText }}>{children}</Text>
  );
}
