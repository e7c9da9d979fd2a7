import type { ViewStyle } from 'react-native';

/** The learner's things stand at the end of the column, Tiko's at its start. */
export function sideStyle(isUser: boolean): ViewStyle {
  return { alignSelf: isUser ? 'flex-end' : 'flex-start', maxWidth: '88%' };
}
