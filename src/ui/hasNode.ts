import type { ReactNode } from 'react';

/** Callers write `condition && <Button/>`, which leaves false or "" where there is no button. */
export const hasNode = (node: ReactNode) =>
  node !== null && node !== undefined && typeof node !== 'boolean' && node !== '';
