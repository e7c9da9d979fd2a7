import { randomUuid } from './randomUuid';

jest.mock('./randomBytes', () => ({ secureRandomBytes: () => null }));

test('a UUID is made without a secure source too', () => {
  const ids = Array.from({ length: 20 }, randomUuid);
  expect(new Set(ids).size).toBe(20);
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});
