import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import type { LevelColors } from '../frame/levelColors';
import { useWebEnterKey } from './webKeys';

interface SubmitPressableProps {
  onPress: () => void;
  disabled?: boolean;
  levelTheme?: LevelColors;
  label: string;
  icon?: VelmarionIconName;
  testID?: string;
}

/** Has the answer checked. Enter does the same. */
export function SubmitPressable({
  onPress,
  disabled = false,
  levelTheme,
  label,
  icon,
  testID = 'course-v3-check',
}: SubmitPressableProps) {
  useWebEnterKey(onPress, !disabled);
  return (
    <PrimaryButton
      tone="primary"
      levelTheme={levelTheme}
      icon={icon}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
    >
      {label}
    </PrimaryButton>
  );
}
