/** Browsers know no role of its own for it, and press only a "button" by the space bar. */
export const toggleButtonProps = (isOn: boolean) =>
  ({ accessibilityRole: 'button', 'aria-pressed': isOn }) as const;
