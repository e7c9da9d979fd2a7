import type { FindRedirectTarget } from './types';

export const findRedirectTarget: FindRedirectTarget = async (url, headers) => {
  const reply = await fetch(url, { headers, redirect: 'manual', credentials: 'omit' });
  const location = reply.headers.get('location');
  if (location) return location;
  return reply.ok && reply.url && reply.url !== url ? reply.url : null;
};
