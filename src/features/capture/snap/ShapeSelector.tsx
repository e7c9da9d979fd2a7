import { View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { CAMERA_COLORS } from '@/ui/theme/palette';

import type { StampAspect } from '../types';
import { STAMP_ASPECTS } from './stampGeometry';

const ICONS = { portrait: 'crop_portrait', square: 'crop_square', landscape: 'crop_landscape' } as const;

const PADDING = 4;
const BUTTON_SIZE = 36;
export const SHAPE_SELECTOR_HEIGHT = BUTTON_SIZE + 2 * PADDING;

interface ShapeSelectorProps {
  value: StampAspect;
  onChange: (aspect: StampAspect) => void;
  /** One shape below the other. */
  isColumn?: boolean;
  testIDPrefix: string;
}

export function ShapeSelector({ value, onChange, isColumn = false, testIDPrefix }: ShapeSelectorProps) {
  return (
    <View
      testID={`${testIDPrefix}-selector`}
      style={{
        flexDirection: isColumn ? 'column' : 'row',
        gap: 8,
        padding: PADDING,
        borderRadius: 999,
        backgroundColor: CAMERA_COLORS.glassBg,
      }}
    >
      {STAMP_ASPECTS.map((aspect) => (
        <BareButton
          key={aspect}
          testID={`${testIDPrefix}-${aspect}`}
          accessibilityLabel={`Stamp shape: ${aspect}`}
          {...chosenProps(aspect === value)}
          hitSlop={4}
          onPress={() => onChange(aspect)}
          style={{
            width: BUTTON_SIZE,
            height: BUTTON_SIZE,
            borderRadius: BUTTON_SIZE / 2,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: aspect === value ? CAMERA_COLORS.white : 'transparent',
          }}
        >
          <VelmarionIcon
            name={ICONS[aspect]}
            size={20}
            color={aspect === value ? CAMERA_COLORS.black : CAMERA_COLORS.white}
            accessibilityLabel=""
          />
        </BareButton>
      ))}
    </View>
  );
}
