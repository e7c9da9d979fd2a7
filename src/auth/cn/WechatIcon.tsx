/*
 * Draws the WeChat mark as outlines in a single color. The caller sets size, line width and color,
 * and the icon is hidden from screen readers, so a label has to come from the button around it.
 */
import { Path, Svg } from 'react-native-svg';

interface WechatIconProps {
  size: number;
  /**
   * Measured on the 24-unit grid, so it scales with size: 1.8 at size 20 gives a line of 1.5.
   */
  strokeWidth: number;
  color: string;
}

/** Two speech bubbles with eyes, in the manner of the app's other icons. */
export function WechatIcon({ size, strokeWidth, color }: WechatIconProps) {
  // The eyes are strokes of length 0.01, which show as dots only because of the round line caps.
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
    >
      <Path d="M8.5 16.2a9 9 0 0 1-1.9-.5L3.8 17l.6-2.7A6.2 6.2 0 0 1 2 9.5C2 6 5.3 3.2 9.3 3.2c3.5 0 6.4 2.1 7.1 4.9" />
      <Path d="M15.6 8.6c3.5 0 6.4 2.6 6.4 5.8 0 1.8-.9 3.3-2.3 4.400l.5 2.2-2.4-1.100a7.3 7.3 0 0 1-2.2.3c-3.5 0-6.4-2.6-6.4-5.800s2.9-5.8 6.4-5.800Z" />
      <Path d="M7 7.800h.01M11.5 7.800h.01M13.5 13h.01M17.7 13h.01" />
    </Svg>
  );
}
