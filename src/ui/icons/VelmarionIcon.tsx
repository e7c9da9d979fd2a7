import { createElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { GLYPHS } from './glyphs';

export type VelmarionIconName = keyof typeof GLYPHS;

interface VelmarionIconProps {
  name: VelmarionIconName;
  size?: number;
  color?: string;
  /** Fills the glyph with its own colour. */
  solid?: boolean;
  /** Only a heavier stroke; the glyph stays an outline. */
  fill?: boolean;
  strokeWidth?: number;
  className?: string;
  style?: StyleProp<ViewStyle>;
  /** Empty where the icon only repeats the words beside it: screen readers then pass over it. */
  accessibilityLabel?: string;
  testID?: string;
}

export function normalizeIconName(name: string): string {
  return name.trim().replaceAll('-', '_').toLowerCase();
}

/** A name outside the vocabulary is a programming error, and fails at once. */
export function getVelmarionIcon(name: string): (typeof GLYPHS)[VelmarionIconName] {
  const known = normalizeIconName(name);
  if (!Object.hasOwn(GLYPHS, known)) throw new Error(`Unknown VelmarionIcon name: ${name}`);
  return GLYPHS[known as VelmarionIconName];
}

export function VelmarionIcon({
  name,
  size = 24,
  color,
  solid = false,
  fill = false,
  strokeWidth = fill || solid ? 2 : 1.6,
  className = '',
  style,
  accessibilityLabel = normalizeIconName(name),
  testID,
}: VelmarionIconProps) {
  return createElement(getVelmarionIcon(name), {
    size,
    color,
    strokeWidth,
    testID,
    className,
    style,
    accessibilityLabel,
    accessibilityRole: 'image',
    // Said outright, or the icon set hides every glyph from screen readers.
    'aria-hidden': accessibilityLabel === '',
    // The set's outlines are unfilled unless told otherwise, and even an undefined fill would tell them.
    ...(solid && { fill: color ?? 'currentColor' }),
  });
}
