import type { ContainerLayout } from './types';

export const containerLayout: ContainerLayout = () => ({
  container: { className: '@container' },
  row: { className: 'flex-col gap-2 @md:flex-row' },
  footnote: { className: 'text-xs @md:text-lg' },
});
