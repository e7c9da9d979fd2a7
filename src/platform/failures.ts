export function failureText(error: unknown, length?: number): string {
  const text = error instanceof Error ? error.message : String(error);
  return text.slice(0, length);
}

/** Tells a device's refusals apart, such as "PERMISSION_DENIED", from other failures. */
export function hasErrorCode(value: unknown, code: string): boolean {
  return typeof value === 'object' && value !== null && (value as { code?: unknown }).code === code;
}
