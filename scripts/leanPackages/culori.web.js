// On the web only props like `tintColorClassName` have their colour read in code. Taking none for a colour leaves it
// as the stylesheet has it, which is what these props need as long as the theme writes plain rgb().
export const parse = () => undefined;
