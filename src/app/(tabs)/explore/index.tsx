export { ExploreScreen as default } from '@/features/home/explore/ExploreScreen';
