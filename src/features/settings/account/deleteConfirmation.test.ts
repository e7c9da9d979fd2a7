import { PHONE_AUTH_PLACEHOLDER_EMAIL_SUFFIX } from '@/stores/accountDisplay';

import { deleteConfirmation } from './deleteConfirmation';

const MADE_UP = `13812345678${PHONE_AUTH_PLACEHOLDER_EMAIL_SUFFIX}`;
const PHONE = '+8613812345678';

test.each([
  ['Mia@example.com', PHONE, 'Mia@example.com', ' mia@EXAMPLE.com ', '+8613812345678'],
  [MADE_UP, PHONE, '138****5678', '138 1234-5678', '138****5678'],
  [MADE_UP, PHONE, '138****5678', PHONE, '1381234567'],
  // Stored in a form that nobody can type.
  [MADE_UP, '0086 13812345678', 'DELETE', ' delete ', '13812345678'],
  ['', null, 'DELETE', 'Delete', ''],
])('%s and %s: asks for %s', (email, phoneNumber, shown, right, wrong) => {
  const confirmation = deleteConfirmation(email, phoneNumber, 'DELETE');
  expect(confirmation.shown).toBe(shown);
  expect(confirmation.matches(right)).toBe(true);
  expect(confirmation.matches(wrong)).toBe(false);
});
