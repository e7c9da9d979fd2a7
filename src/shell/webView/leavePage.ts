import { goBackOr } from '../routing/goBackOr';

/** Back to the screen below, or home from a page that was opened by its address. */
export const leavePage = () => goBackOr('/(tabs)/(home)');
