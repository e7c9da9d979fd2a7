/** Browsers read SVG's own transform texts. */
export const NATIVE_MATRIX = false;
