export { VerifyEmailOtpScreen as default } from '@/auth/VerifyEmailOtpScreen';
