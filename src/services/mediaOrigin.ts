import { getApiBase } from '@/platform/serverAddress';
import { readSettings } from '@/platform/settings/settings';

const ORIGIN = /^https?:\/\/[^/]+/;

/** Where the sounds and pictures lie that no reply names whole addresses for. Ends without a slash. */
export function resolvePublicMediaOrigin(): string {
  const address = readSettings().publicMediaOrigin ?? getApiBase();
  return ORIGIN.exec(address)?.[0] ?? address;
}
