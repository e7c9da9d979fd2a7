import type { ServerContext } from '../context';
import { publicName } from './users';

test.each([
  [{ name: 'Maria', email: 'maria.schmidt@mail.example' }, 'Maria'],
  [{ name: 'maria.schmidt', email: 'maria.schmidt@mail.example' }, ''],
  [{ name: '0099', email: '8613800000099@phone.example', phoneNumber: '+8613800000099' }, ''],
])('others know %j as "%s"', async (user, shown) => {
  const internalAdapter = { findUserById: async () => user };
  const context = { auth: { $context: { internalAdapter } } } as unknown as ServerContext;
  expect(await publicName(context, 'anybody')).toBe(shown);
});
