/** For a button that can't be pressed right now. */
export const useUnavailable = (isUnavailable: boolean) => ({ 'aria-disabled': isUnavailable });
