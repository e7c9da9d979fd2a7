/**
 * Where a protected address leads, for whoever can't send the headers along. Null when it leads nowhere else.
 */
export type FindRedirectTarget = (url: string, headers: Record<string, string>) => Promise<string | null>;
