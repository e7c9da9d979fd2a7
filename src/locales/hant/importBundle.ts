export const importBundle = () => import('./bundle');
