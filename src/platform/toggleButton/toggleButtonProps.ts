/** Tells screen readers that a button stays pressed, and whether it is. */
export const toggleButtonProps = (isOn: boolean) =>
  ({ accessibilityRole: 'togglebutton', 'aria-checked': isOn }) as const;
