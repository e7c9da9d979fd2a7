/** Browsers drop "selected" from a button. */
export const chosenProps = (isChosen: boolean | undefined) => ({ 'aria-pressed': isChosen });

export const currentProps = (isCurrent: boolean | undefined) => ({ 'aria-current': isCurrent || undefined });
