import { View } from 'react-native';

import type { TouchAreaProps } from './types';
import { HANDLES_FINGERS, useFingers } from './useFingers';

export function TouchArea({ onPinch, onPinchStart, onTap, style, ...view }: TouchAreaProps) {
  const area = useFingers({ onPinch, onPinchStart, onTap });
  return <View {...view} ref={area} style={[HANDLES_FINGERS, style]} />;
}
