import { View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';

interface GapHitProps {
  index: number;
  locked: boolean;
  label: string;
  selected: boolean;
  /** A cut inside a word. */
  showWrong: boolean;
  /** A cut, or where one is missing. */
  showActive: boolean;
  danger: string;
  accent: string;
  borderColor: string;
  wide: boolean;
  onPress: () => void;
}

/** The place between two clusters, where the learner may cut. */
export function GapHit(props: GapHitProps) {
  const { index, locked, selected, showWrong, showActive, wide } = props;
  const isBar = showWrong || showActive;
  return (
    <BareButton
      testID={`course-v3-boundary-${index}`}
      accessibilityLabel={props.label}
      {...chosenProps(selected)}
      disabled={locked}
      onPress={props.onPress}
      style={({ pressed }) => ({
        width: wide ? 44 : 18,
        height: 48,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 6,
        opacity: pressed && !locked ? 0.7 : 1,
      })}
    >
      <View
        style={{
          width: isBar ? 4 : 1,
          height: isBar ? 32 : 24,
          borderRadius: isBar ? 2 : 0,
          backgroundColor: showWrong ? props.danger : showActive ? props.accent : props.borderColor,
        }}
      />
    </BareButton>
  );
}
