export { CapScanScreen as default } from '@/features/capture/gallery/CapScanScreen';
