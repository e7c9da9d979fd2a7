/** Phones start there, and have it at hand. */
export function opensHome(): boolean {
  return true;
}

/** Phones have the whole app at hand when they start, and ask for themselves. */
export function takeEarlySession(_input: RequestInfo | URL, _init?: RequestInit): Promise<Response> | null {
  return null;
}
