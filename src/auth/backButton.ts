/** For the header of a stack. */
export const backButtonOptions = (label: string) => ({ headerBackTitle: label });
