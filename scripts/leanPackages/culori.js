// The colours that CSS can name, and what the utility classes ask for.
import '../../node_modules/culori/src/bootstrap/css.js';

export { formatHex, formatHex8 } from '../../node_modules/culori/src/formatter.js';
export { interpolate } from '../../node_modules/culori/src/interpolate/interpolate.js';
export { default as parse } from '../../node_modules/culori/src/parse.js';
