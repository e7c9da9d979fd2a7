export { ListenScreen as default } from '@/features/listening/screen/ListenScreen';
