import { router } from 'expo-router';
import { type ColorValue, Pressable } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import { isSecondTap } from '../buttons/doubleTap';
import { VelmarionIcon } from '../icons/VelmarionIcon';

interface HeaderLeftProps {
  tintColor?: ColorValue;
}

interface HeaderButtonProps {
  icon: 'arrow_back' | 'close';
  color: ColorValue;
  onPress: () => void;
  testID?: string;
}

/** A finger needs more than the icon; browsers know no `hitSlop`. */
const TOUCH_ROOM = { margin: -8, padding: 8, borderRadius: 20 };

function HeaderButton({ icon, color, onPress, testID }: HeaderButtonProps) {
  const { t } = useTranslation('common');
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={icon === 'close' ? t('close') : t('back')}
      style={TOUCH_ROOM}
      // By the second tap the page before stands here, with a button of its own.
      onPress={(event) => !isSecondTap(event) && onPress()}
    >
      <VelmarionIcon name={icon} size={24} color={color as string} accessibilityLabel="" />
    </Pressable>
  );
}

interface BackButtonOptions {
  onPress?: () => void;
  color?: string;
  testID?: string;
}

/** Options for a stack's header. */
export function nativeBackButton({ onPress = () => router.back(), color, testID }: BackButtonOptions = {}) {
  return {
    headerLeft: ({ tintColor }: HeaderLeftProps) => (
      <HeaderButton
        icon="arrow_back"
        color={color ?? tintColor ?? '#374151'}
        onPress={onPress}
        testID={testID}
      />
    ),
  };
}

/** Options for a stack's header. */
export function nativeCloseButton(onPress: () => void, testID?: string) {
  return {
    headerLeft: ({ tintColor }: HeaderLeftProps) => (
      <HeaderButton icon="close" color={tintColor ?? '#9ca3af'} onPress={onPress} testID={testID} />
    ),
  };
}
