export { AsrTestScreen as default } from '@/features/dev/speechTest/AsrTestScreen';
