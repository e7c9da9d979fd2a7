/** Every account has an address. People who sign up without one get one that receives nothing. */
const domain = process.env.PLACEHOLDER_EMAIL_DOMAIN ?? 'velmarion.invalid';

export function placeholderEmail(signUp: 'phone' | 'wechat' | 'apple', id: string): string {
  return `${id}@${signUp}.${domain}`.toLowerCase();
}
