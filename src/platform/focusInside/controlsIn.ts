/** What the Tab key reaches in `area`. */
export const controlsIn = (area: HTMLElement): HTMLElement[] =>
  [...area.querySelectorAll<HTMLElement>('button:not([disabled]), a, [tabindex="0"]')].filter(
    (control) => !control.closest('[aria-hidden="true"]'),
  );
