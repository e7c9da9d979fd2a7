import type { FindRedirectTarget } from './types';

/** Browsers hide where a redirect leads until they have followed it. */
export const findRedirectTarget: FindRedirectTarget = async (url, headers) => {
  const reply = await fetch(url, { headers, credentials: 'omit' });
  void reply.body?.cancel();
  return reply.ok && reply.redirected ? reply.url : null;
};
