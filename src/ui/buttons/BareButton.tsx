import type { ReactNode, Ref } from 'react';
import { Pressable, type PressableProps, type View } from 'react-native';

import { useHoverLayer } from '../surfaces/useHoverLayer';
import { noteTap } from './doubleTap';

interface BareButtonProps extends Omit<PressableProps, 'children'> {
  ref?: Ref<View>;
  children?: ReactNode;
}

/** For whatever can be pressed and has a look of its own: behaves under touch, pointer and keyboard like all buttons. */
export function BareButton({ style, children, onPress, ...pressable }: BareButtonProps) {
  const hover = useHoverLayer({ disabled: pressable.disabled === true });
  return (
    <Pressable
      accessibilityRole="button"
      {...hover.props}
      {...pressable}
      onPress={
        onPress &&
        ((event) => {
          noteTap(event);
          onPress(event);
        })
      }
      style={typeof style === 'function' ? (state) => [style(state), hover.style] : [style, hover.style]}
    >
      {hover.layer}
      {children}
    </Pressable>
  );
}
