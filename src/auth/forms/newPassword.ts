export const MIN_PASSWORD_LENGTH = 8;

/** Lets password managers offer to make one. */
export const NEW_PASSWORD_HINTS = {
  autoComplete: 'new-password',
  textContentType: 'newPassword',
  passwordRules: `minlength: ${MIN_PASSWORD_LENGTH};`,
} as const;
