import type { ReactNode } from 'react';
import { View } from 'react-native';

import { BareButton } from '../buttons/BareButton';
import { ON_ALPHA, requireTonal, useOptionalTonal } from '../surfaces/TonalSurface';
import { Text } from '../text/Text';
import { hexToRgba } from '../theme/strictColors';
import { useAppTheme } from '../theme/useAppTheme';

export interface SegmentedOption<Value extends string = string> {
  value: Value;
  label: string;
  disabled?: boolean;
  /** Drawn after the label. */
  trailing?: ReactNode;
  testID?: string;
}

type Variant = 'default' | 'glass' | 'tonal';

interface M3SegmentedControlProps<Value extends string> {
  value: Value;
  onChange: (value: Value) => void;
  options: readonly SegmentedOption<Value>[];
  /** What is chosen here, for screen readers. */
  label?: string;
  variant?: Variant;
  /** Equal shares of the width, or each as its content needs. */
  sizing?: 'fill' | 'content';
  /** For keyboards that move between segments; touch and pointer always choose at once. */
  activation?: 'auto' | 'manual';
  className?: string;
}

interface SegmentColors {
  track: string;
  selectedFill: string;
  selectedLabel: string;
  label: string;
}

function useSegmentColors(variant: Variant): SegmentColors {
  const { surface } = useAppTheme();
  const tonal = useOptionalTonal();
  if (variant === 'tonal') {
    const { on, container } = requireTonal(tonal);
    return {
      track: hexToRgba(on, ON_ALPHA.cell),
      selectedFill: on,
      selectedLabel: container,
      label: hexToRgba(on, ON_ALPHA.label),
    };
  }
  return {
    track: variant === 'glass' ? 'transparent' : surface.muted,
    selectedFill: surface.text,
    selectedLabel: surface.appBackground,
    label: surface.mutedText,
  };
}

export function M3SegmentedControl<Value extends string>({
  value,
  onChange,
  options,
  label,
  variant = 'default',
  sizing = 'fill',
  className = '',
}: M3SegmentedControlProps<Value>) {
  const colors = useSegmentColors(variant);
  const equalShares = sizing === 'fill' && options.every((option) => !option.trailing);
  return (
    <View
      accessibilityRole="tablist"
      accessibilityLabel={label}
      className={`flex-row ${className}`}
      style={{ borderRadius: 999, padding: 4, gap: 4, backgroundColor: colors.track }}
    >
      {options.map((option) => (
        <Segment
          key={option.value}
          option={option}
          selected={option.value === value}
          colors={colors}
          equalShares={equalShares}
          onPress={() => onChange(option.value)}
        />
      ))}
    </View>
  );
}

interface SegmentProps {
  option: SegmentedOption;
  selected: boolean;
  colors: SegmentColors;
  equalShares: boolean;
  onPress: () => void;
}

function Segment({ option, selected, colors, equalShares, onPress }: SegmentProps) {
  const { label, disabled = false, trailing, testID } = option;
  return (
    <BareButton
      testID={testID}
      accessibilityRole="tab"
      aria-selected={selected}
      disabled={disabled}
      hitSlop={{ top: 4, bottom: 4 }}
      onPress={onPress}
      style={{
        flexGrow: 1,
        flexShrink: 1,
        flexBasis: equalShares ? 0 : 'auto',
        minWidth: 0,
        height: 36,
        paddingHorizontal: 8,
        borderRadius: 999,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 6,
        backgroundColor: selected ? colors.selectedFill : 'transparent',
        opacity: disabled ? 0.5 : 1,
      }}
    >
      <Text
        isTruncated
        maxFontSizeMultiplier={1.2}
        style={{
          flexShrink: 1,
          fontSize: 14,
          fontWeight: selected ? '600' : '400',
          color: selected ? colors.selectedLabel : colors.label,
        }}
      >
        {label}
      </Text>
      {trailing && <View style={{ flexShrink: 0 }}>{trailing}</View>}
    </BareButton>
  );
}
