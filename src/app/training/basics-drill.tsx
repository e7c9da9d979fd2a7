export { BasicsDrillScreen as default } from '@/features/basics/drill/BasicsDrillScreen';
