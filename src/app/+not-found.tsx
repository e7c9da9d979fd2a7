export { NotFoundRedirect as default } from '@/shell/start/NotFoundRedirect';
