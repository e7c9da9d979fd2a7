export { HomeTab as default } from '@/shell/tabs/HomeTab';
