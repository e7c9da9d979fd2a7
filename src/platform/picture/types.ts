import type { StyleProp, ViewStyle } from 'react-native';

export interface PictureProps {
  /** A web address, a file of the device, or what the app made itself (`blob:`, `data:`). */
  uri: string;
  /** For a picture that only its owner may see. */
  headers?: Record<string, string>;
  /** `cover` crops what doesn't fit the frame, `stretch` pulls the picture into it. */
  fit?: 'cover' | 'stretch';
  /** Gives the frame its size. */
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** `high` for the picture that the learner waits for. */
  priority?: 'normal' | 'high';
  testID?: string;
  /** The picture's own size in pixels. */
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
}
