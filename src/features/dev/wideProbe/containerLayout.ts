import type { ContainerLayout } from './types';

const MD_WIDTH = 448;

/** Phones have no container queries, so the known width decides. */
export const containerLayout: ContainerLayout = (width) => {
  const isWide = width >= MD_WIDTH;
  return {
    container: {},
    row: { style: { flexDirection: isWide ? 'row' : 'column', gap: 8 } },
    footnote: { className: isWide ? 'text-lg' : 'text-xs' },
  };
};
