import { MIN_PASSWORD_LENGTH } from '../forms/newPassword';

export interface RegistrationForm {
  name: string;
  email: string;
  password: string;
  confirmation: string;
}

/** Something, an at sign, and something with a dot inside. */
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** The text key of the first thing that is wrong. */
export function validateForm({ name, email, password, confirmation }: RegistrationForm) {
  if (!name.trim()) return 'registerForm.nameRequired';
  if (!email.trim()) return 'registerForm.emailRequired';
  if (!EMAIL.test(email.trim())) return 'registerForm.registerFailed';
  if (password.length < MIN_PASSWORD_LENGTH) return 'registerForm.passwordMinLength';
  return password === confirmation ? null : 'registerForm.passwordMismatch';
}
