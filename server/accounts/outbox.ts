/** The last code sent to each address or number. Real servers send them; this one prints them. */
const lastCodes = new Map<string, string>();

export function sendCode(to: string, code: string): void {
  lastCodes.set(to.toLowerCase(), code);
  console.log(`Code for ${to}: ${code}`);
}

export function lastCodeFor(to: string): string | null {
  return lastCodes.get(to.toLowerCase()) ?? null;
}
