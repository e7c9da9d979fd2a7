import { settingsFromEnvironment } from '../../appSettings';

/** Every account has an address. People who sign up without one get one that receives nothing. */
const settings = settingsFromEnvironment();
const DOMAINS = {
  phone: settings.phoneSignUpEmailDomain ?? 'phone.velmarion.invalid',
  wechat: settings.wechatSignUpEmailDomain ?? 'wechat.velmarion.invalid',
  apple: settings.appleSignUpEmailDomain ?? 'apple.velmarion.invalid',
};

export function placeholderEmail(signUp: keyof typeof DOMAINS, id: string): string {
  return `${id}@${DOMAINS[signUp]}`.toLowerCase();
}

export function isPlaceholderEmail(email: string): boolean {
  return Object.values(DOMAINS).some((domain) => email.toLowerCase().endsWith(`@${domain}`.toLowerCase()));
}
