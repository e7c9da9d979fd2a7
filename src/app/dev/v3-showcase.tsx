export { V3ShowcaseScreen as default } from '@/features/dev/V3ShowcaseScreen';
