/** Tells screen readers that a button stands for something that can be chosen, and whether it is. */
export const chosenProps = (isChosen: boolean | undefined) => ({ 'aria-selected': isChosen });

/** The same for the one row or key, among many, that is current: the others say nothing of it. */
export const currentProps = chosenProps;
