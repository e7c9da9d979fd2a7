export { ThaiDebugScreen as default } from '@/features/dev/thaiDebug/ThaiDebugScreen';
