export { ExploreTab as default } from '@/shell/tabs/ExploreTab';
