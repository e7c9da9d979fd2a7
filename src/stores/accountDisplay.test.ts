import { getAccountDisplayName, getAccountInitial, maskPhoneNumberForDisplay } from './accountDisplay';

const TEXTS = { user: 'User', appleUser: 'Apple user' };

test.each([
  [{ name: ' Mia ', email: 'mia@example.com' }, 'Mia', 'M'],
  [{ name: ' ', email: ' mia@example.com ' }, 'mia@example.com', 'M'],
  [{ email: ' 86138@PHONE.velmarion.invalid', phoneNumber: '+86 138-1234-5678' }, '138****5678', '1'],
  [{ email: 'x@wechat.velmarion.invalid' }, 'User', 'U'],
  [{ email: 'x@apple.velmarion.invalid' }, 'Apple user', 'A'],
  [{ name: '😀 Mia' }, '😀 Mia', '😀'],
])('%j is called %s', (user, name, initial) => {
  expect(getAccountDisplayName(user, TEXTS)).toBe(name);
  expect(getAccountInitial(user)).toBe(initial);
});

test.each([
  ['86123456789', '861****6789'], // a national number that only looks like it had a country code
  ['660812345678', '660****5678'],
  [' 12345 ', '12345'],
  ['', null],
])('phone number %s shows as %s', (number, shown) => {
  expect(maskPhoneNumberForDisplay(number)).toBe(shown);
});
