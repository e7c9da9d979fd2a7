export { RecorderTestScreen as default } from '@/features/dev/recorderTest/RecorderTestScreen';
