let sessionToken: string | null = null;

/** The current session token for code outside screens; the session provider keeps it up to date. */
export const tokenBridge = {
  get: (): string | null => sessionToken,
  set(token: string | null): void {
    sessionToken = token;
  },
};

/** Adds the token unless the caller brought an authorization of its own. */
export function withAuthHeaders(
  headers: Record<string, string>,
  token: string | null | undefined,
): Record<string, string> {
  if (!token || headers.Authorization || headers.authorization) return headers;
  return { ...headers, Authorization: `Bearer ${token}` };
}
