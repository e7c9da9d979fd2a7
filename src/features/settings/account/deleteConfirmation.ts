import { normalizeChinaPhoneNumber } from '@/auth/accountService';
import { isAuthPlaceholderEmail, maskPhoneNumberForDisplay } from '@/stores/accountDisplay';

/** What somebody types to have their account deleted. */
export interface DeleteConfirmation {
  kind: 'email' | 'phone' | 'phrase';
  /** What the dialog shows of it. */
  shown: string;
  matches: (typed: string) => boolean;
}

const comparable = (text: string) => text.trim().toLowerCase();

export function deleteConfirmation(
  email: string,
  phoneNumber: string | null | undefined,
  phrase: string,
): DeleteConfirmation {
  if (email && !isAuthPlaceholderEmail(email)) {
    return { kind: 'email', shown: email, matches: (typed) => comparable(typed) === comparable(email) };
  }
  // A number in any other form would match nothing that can be typed.
  if (phoneNumber && normalizeChinaPhoneNumber(phoneNumber) === phoneNumber) {
    return {
      kind: 'phone',
      shown: maskPhoneNumberForDisplay(phoneNumber) ?? '',
      matches: (typed) => normalizeChinaPhoneNumber(typed) === phoneNumber,
    };
  }
  return { kind: 'phrase', shown: phrase, matches: (typed) => comparable(typed) === comparable(phrase) };
}
