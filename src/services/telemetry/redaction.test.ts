import { redactFields, redactMessage } from './redaction';

test.each([
  ['login with token=abc failed', 'login with token= [REDACTED] failed'],
  ['sent bearer abc123 away', 'sent [REDACTED] away'],
  ['sent Bearer abc123== away', 'sent [REDACTED] away'], // the padding is no separator
  ['wrong password', 'wrong password'],
  ['Authorization: Bearer abc123', 'Authorization: [REDACTED]'],
  ['accessToken: Basic abc123', 'accessToken: [REDACTED]'],
  ['{"token":"abc def","id":7}', '{"token": [REDACTED],"id":7}'],
  [String.raw`body "{\"secret\":\"abc\"}" refused`, String.raw`body "{\"secret\": [REDACTED] refused`],
  ['cookie: a=1; b=2\nstatus 500', 'cookie: [REDACTED]\nstatus 500'],
])('%s', (message, redacted) => {
  expect(redactMessage(message)).toBe(redacted);
});

test('fields are redacted by name at any depth, and the caller keeps its record', () => {
  const failure = Object.assign(new Error('refused: token=abc'), { userEmail: 'a@b.example', status: 403 });
  const data = { user: { phoneNumber: '1', id: 7 }, items: [{ password: 'x' }, 'text', null], failure };
  const before = structuredClone({ user: data.user, items: data.items });

  expect(redactFields(data)).toEqual({
    user: { phoneNumber: '[REDACTED]', id: 7 },
    items: [{ password: '[REDACTED]' }, 'text', null],
    failure: {
      name: 'Error',
      message: 'refused: token= [REDACTED]',
      userEmail: '[REDACTED]',
      status: 403,
    },
  });
  expect({ user: data.user, items: data.items }).toEqual(before);
});
