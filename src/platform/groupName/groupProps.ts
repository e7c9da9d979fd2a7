/** A name would hide from phones' screen readers what stands in the group. */
export const groupProps = (_name: string) => ({});

/** For what is one thing with a name, such as a tile. Phones need no more than that. */
export const AS_ONE_THING = {};
