/** The password of an account that waits for its e-mail code, so that nobody types it twice. In memory only. */
let pending: { email: string; password: string } | null = null;

export function setPendingRegistrationPassword(email: string, password: string): void {
  pending = { email, password };
}

/** Gives the password out once, and only for the very same address. */
export function consumePendingRegistrationPassword(email: string): string | null {
  if (pending?.email !== email) return null;
  const { password } = pending;
  pending = null;
  return password;
}

export function clearPendingRegistrationPassword(): void {
  pending = null;
}
