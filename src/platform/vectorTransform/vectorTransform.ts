/** Whether animated vector groups take a six-number matrix in place of an SVG transform text. */
export const NATIVE_MATRIX = true;
