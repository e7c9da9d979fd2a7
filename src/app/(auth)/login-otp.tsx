export { LoginOtpScreen as default } from '@/auth/LoginOtpScreen';
