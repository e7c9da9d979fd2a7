export { CourseTab as default } from '@/shell/tabs/CourseTab';
