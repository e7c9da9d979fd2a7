/**
 * What to call a signed-in user. People who signed up by phone, through WeChat or through Apple without an address got
 * a made-up one, which is never shown.
 */
import { readSettings } from '@/platform/settings/settings';

import type { SessionUser } from './authStore';

const settings = readSettings();

export const PHONE_AUTH_PLACEHOLDER_EMAIL_DOMAIN =
  settings.phoneSignUpEmailDomain ?? 'phone.velmarion.invalid';
export const WECHAT_AUTH_PLACEHOLDER_EMAIL_DOMAIN =
  settings.wechatSignUpEmailDomain ?? 'wechat.velmarion.invalid';
export const APPLE_AUTH_PLACEHOLDER_EMAIL_DOMAIN =
  settings.appleSignUpEmailDomain ?? 'apple.velmarion.invalid';

export const PHONE_AUTH_PLACEHOLDER_EMAIL_SUFFIX = `@${PHONE_AUTH_PLACEHOLDER_EMAIL_DOMAIN}`;
export const WECHAT_AUTH_PLACEHOLDER_EMAIL_SUFFIX = `@${WECHAT_AUTH_PLACEHOLDER_EMAIL_DOMAIN}`;
export const APPLE_AUTH_PLACEHOLDER_EMAIL_SUFFIX = `@${APPLE_AUTH_PLACEHOLDER_EMAIL_DOMAIN}`;

type Text = string | null | undefined;
type NamedUser = Partial<Record<keyof Pick<SessionUser, 'name' | 'email' | 'phoneNumber'>, string | null>>;

const trimmed = (text: Text) => text?.trim() || null;
const endsWith = (email: Text, suffix: string) => trimmed(email)?.toLowerCase().endsWith(suffix) ?? false;

export const isPhoneAuthPlaceholderEmail = (email: Text) =>
  endsWith(email, PHONE_AUTH_PLACEHOLDER_EMAIL_SUFFIX);
export const isWechatAuthPlaceholderEmail = (email: Text) =>
  endsWith(email, WECHAT_AUTH_PLACEHOLDER_EMAIL_SUFFIX);
export const isAppleAuthPlaceholderEmail = (email: Text) =>
  endsWith(email, APPLE_AUTH_PLACEHOLDER_EMAIL_SUFFIX);
export const isAuthPlaceholderEmail = (email: Text) =>
  isPhoneAuthPlaceholderEmail(email) ||
  isWechatAuthPlaceholderEmail(email) ||
  isAppleAuthPlaceholderEmail(email);

export const getPublicAccountEmail = (email: Text) => (isAuthPlaceholderEmail(email) ? null : trimmed(email));

export function maskPhoneNumberForDisplay(phone: Text): string | null {
  const number = trimmed(phone);
  if (!number) return null;
  const digits = number.replace(/\D/g, '');
  const national = digits.length === 13 && digits.startsWith('86') ? digits.slice(2) : digits;
  return national.length >= 7 ? `${national.slice(0, 3)}****${national.slice(-4)}` : number;
}

export const getAccountIdentifierName = (user: NamedUser) =>
  trimmed(user.name) ?? getPublicAccountEmail(user.email) ?? maskPhoneNumberForDisplay(user.phoneNumber);

/** The fallbacks are translated texts. */
export function getAccountDisplayName(
  user: NamedUser,
  fallback: { user: string; appleUser: string },
): string {
  const nameless = isAppleAuthPlaceholderEmail(user.email) ? fallback.appleUser : fallback.user;
  return getAccountIdentifierName(user) ?? nameless;
}

/** For the avatar. */
export function getAccountInitial(user: NamedUser, fallback = 'U'): string {
  const name = getAccountIdentifierName(user) ?? (isAppleAuthPlaceholderEmail(user.email) ? 'A' : fallback);
  // By character, not by code unit: a name may begin with an emoji.
  return [...name][0]?.toUpperCase() || fallback;
}
