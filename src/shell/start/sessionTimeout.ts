/** How long the first answer about the session may take before the user is offered to try again. */
export const SESSION_RESOLVE_TIMEOUT_MS = 10_000;
