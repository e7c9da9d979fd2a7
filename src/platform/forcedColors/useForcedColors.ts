/** Phones leave an app its colours. */
export const useForcedColors = () => false;
