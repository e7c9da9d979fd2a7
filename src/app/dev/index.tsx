export { DevToolsScreen as default } from '@/features/dev/tools/DevToolsScreen';
