export { BasicsDrillScreen as default } from '@/features/training/basics/drill/BasicsDrillScreen';
