import { View } from 'react-native';

import { VelmarionIcon, type VelmarionIconName } from '../icons/VelmarionIcon';
import { Text } from '../text/Text';
import { useAppTheme } from '../theme/useAppTheme';

interface NoticeLineProps {
  icon: VelmarionIconName;
  children: string;
  /** For lines that only explain what stands beside them. */
  small?: boolean;
  testID?: string;
}

/** A quiet line of text behind its icon. */
export function NoticeLine({ icon, children, small = false, testID }: NoticeLineProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{ flexDirection: 'row', alignItems: small ? 'flex-start' : 'center', gap: small ? 8 : 12 }}
    >
      <VelmarionIcon name={icon} size={small ? 16 : 24} color={surface.mutedText} accessibilityLabel="" />
      <Text
        style={{
          flex: 1,
          fontSize: small ? 12 : 15,
          lineHeight: small ? 17 : 21,
          color: surface.mutedText,
        }}
      >
        {children}
      </Text>
    </View>
  );
}
