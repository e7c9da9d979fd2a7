export { BasicsScreen as default } from '@/features/training/basics/reference/BasicsScreen';
