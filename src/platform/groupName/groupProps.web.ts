/** Screen readers say the name where the group begins. */
export const groupProps = (name: string) => ({ role: 'group', 'aria-label': name }) as const;

/** Browsers heed no name on what has no role. */
export const AS_ONE_THING = { role: 'img' } as const;
