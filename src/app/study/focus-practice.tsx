export { FocusPracticeScreen as default } from '@/features/study/landing/FocusPracticeScreen';
