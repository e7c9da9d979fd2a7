export { WideProbe as default } from '@/features/dev/wideProbe/WideProbe';
