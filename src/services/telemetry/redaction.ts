export const REDACTED = '[REDACTED]';

const SENSITIVE_FIELD_WORDS = [
  'password',
  'passwd',
  'token',
  'secret',
  'apikey',
  'api_key',
  'authorization',
  'bearer',
  'cookie',
  'creditcard',
  'credit_card',
  'cvv',
  'ssn',
  'phone',
  'email',
  'device_token',
  'receipt',
];

function isSensitiveField(name: string): boolean {
  const lowerName = name.toLowerCase();
  return SENSITIVE_FIELD_WORDS.some((word) => lowerName.includes(word));
}

/** A copy in which no field whose name hints at a secret keeps its value, at any depth, in lists too. */
export function redactFields(record: Record<string, unknown>): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      isSensitiveField(name) ? REDACTED : redactInside(value),
    ]),
  );
}

function redactInside(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(redactInside);
  if (value instanceof Error) {
    // Its name and message are not among an error's own fields: copied field by field it would arrive empty.
    return { ...redactFields({ ...value }), name: value.name, message: redactMessage(value.message) };
  }
  if (typeof value === 'object' && value !== null) return redactFields(value as Record<string, unknown>);
  return value;
}

/** A word that announces a secret, what joins the two (the second group), and the secret. */
const SECRETS_IN_TEXT = [
  // Cookies are several on one line.
  /(cookie["'\\]*)([:=\s]+)[^\r\n]+/gi,
  // The secret ends at its closing quote or at the next blank; a scheme such as "Bearer" may stand before it.
  /((?:password|passwd|token|secret|apikey|api_key|authorization|bearer|credit_card|creditcard|cvv)["'\\]*)([:=\s]+)(?:"(?:[^"\\\r\n]|\\.)*"|'[^'\r\n]*'|(?:["'\\]*(?:bearer|basic|digest|token)\s+)?\S+)/gi,
];

/** Takes the secrets out of a message: "token=abc" becomes "token= [REDACTED]", "Bearer abc" becomes "[REDACTED]". */
export function redactMessage(message: string): string {
  return SECRETS_IN_TEXT.reduce(
    (text, secret) =>
      text.replace(secret, (_stretch, word: string, joint: string) => {
        const sign = joint.search(/[:=]/);
        return sign === -1 ? REDACTED : `${word}${joint.slice(0, sign + 1)} ${REDACTED}`;
      }),
    message,
  );
}
