export { BasicsScreen as default } from '@/features/basics/reference/BasicsScreen';
