/** The nine digits by which people tell each other their account. */
const PUBLIC_ID = /^([1-9]\d{2})(\d{3})(\d{3})$/;

/** In groups of three; anything else comes back as it is. */
export function formatPublicId(id: string): string {
  return id.replace(PUBLIC_ID, '$1 $2 $3');
}

/** What somebody typed or pasted, with or without blanks; null when it is no such id. */
export function normalizePublicIdInput(text: string): string | null {
  const digits = text.replace(/\s/g, '');
  return PUBLIC_ID.test(digits) ? digits : null;
}
