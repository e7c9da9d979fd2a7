export { CapGalleryScreen as default } from '@/features/capture/gallery/CapGalleryScreen';
