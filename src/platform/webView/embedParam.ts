/** Tells a web page, and the server that writes it, that the app surrounds it. */
export const APP_EMBED_PARAM = 'embed';
export const APP_EMBED_VALUE = 'app';

const PARAM = `${APP_EMBED_PARAM}=${APP_EMBED_VALUE}`;

export function withAppEmbedParam(url: string): string {
  const fragmentAt = url.indexOf('#');
  const address = fragmentAt < 0 ? url : url.slice(0, fragmentAt);
  const fragment = fragmentAt < 0 ? '' : url.slice(fragmentAt);
  return `${address}${address.includes('?') ? '&' : '?'}${PARAM}${fragment}`;
}

/** The address as it was before `withAppEmbedParam`. */
export function withoutAppEmbedParam(url: string): string {
  return url.replace(new RegExp(`[?&]${PARAM}(?=#|$)`), '');
}
