import type { ReactNode } from 'react';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { PointerRowPressable } from '@/ui/rows/SettingsRow';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface ChoiceRowProps {
  selected: boolean;
  onPress: () => void;
  testID: string;
  children: ReactNode;
}

/** One of several choices, with a check mark if it holds. */
export function ChoiceRow({ selected, onPress, testID, children }: ChoiceRowProps) {
  const { surface } = useAppTheme();
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      {...chosenProps(selected)}
      // The page may just have opened under the finger.
      onPress={(event) => !isSecondTap(event) && onPress()}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 8,
      }}
    >
      {children}
      {selected && (
        <VelmarionIcon name="check" size={20} color={surface.primaryAccent} accessibilityLabel="" />
      )}
    </PointerRowPressable>
  );
}
