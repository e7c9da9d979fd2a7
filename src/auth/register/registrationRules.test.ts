import { validateForm } from './registrationRules';

const GOOD = { name: 'Ann', email: ' ann@mail.example ', password: '        ', confirmation: '        ' };

test.each([
  [{}, null],
  [{ email: 'a@b.c.' }, null],
  [{ name: '  ', email: '' }, 'registerForm.nameRequired'],
  [{ email: ' ' }, 'registerForm.emailRequired'],
  [{ email: 'ann@mail' }, 'registerForm.registerFailed'],
  [{ email: 'ann@mail.' }, 'registerForm.registerFailed'],
  [{ email: 'ann@.example' }, 'registerForm.registerFailed'],
  [{ email: 'an n@mail.example' }, 'registerForm.registerFailed'],
  [{ email: 'ann@b@mail.example' }, 'registerForm.registerFailed'],
  [{ password: '1234567', confirmation: '1234567' }, 'registerForm.passwordMinLength'],
  [{ confirmation: '12345678' }, 'registerForm.passwordMismatch'],
])('%j', (change, problem) => {
  expect(validateForm({ ...GOOD, ...change })).toBe(problem);
});
