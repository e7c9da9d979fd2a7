import type { HiddenButtonsProps } from './types';

/** Phones offer a view's `accessibilityActions` to screen readers by themselves. */
export const HiddenButtons = <Name extends string>(_props: HiddenButtonsProps<Name>) => null;
