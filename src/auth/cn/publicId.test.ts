import { formatPublicId, normalizePublicIdInput } from './publicId';

test.each([
  ['123456789', '123 456 789'],
  ['12345678', '12345678'],
  ['012345678', '012345678'],
  ['1234567890', '1234567890'],
])('the id %s is shown as "%s"', (id, shown) => {
  expect(formatPublicId(id)).toBe(shown);
});

test.each([
  [' 123 456\n789', '123456789'],
  ['1234567890', null],
  ['023456789', null],
])('%j is typed for %s', (typed, id) => {
  expect(normalizePublicIdInput(typed)).toBe(id);
});
