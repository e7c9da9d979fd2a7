export { PhoneOtpScreen as default } from '@/auth/cn/PhoneOtpScreen';
