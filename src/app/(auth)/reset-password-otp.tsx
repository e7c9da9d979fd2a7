export { ResetPasswordOtpScreen as default } from '@/auth/ResetPasswordOtpScreen';
