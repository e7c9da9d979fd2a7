export { CapEntryScreen as default } from '@/features/capture/gallery/CapEntryScreen';
