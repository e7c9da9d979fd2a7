import { keyValueStore } from './keyValueStore';
import { readSettings } from './settings/settings';

const OVERRIDE_KEY = '__base_url_override__';
const LOCAL_SERVER = 'http://localhost:3000';

let override: string | null = null;
let hydrationStarted = false;

export function getOverride(): string | null {
  return override;
}

export function getDefaultBaseUrl(): string {
  return readSettings().baseUrl ?? LOCAL_SERVER;
}

export function getBaseUrl(): string {
  return override ?? getDefaultBaseUrl();
}

export function getApiBase(): string {
  return override ?? readSettings().apiUrl ?? getBaseUrl();
}

export function getWebBase(): string {
  return override ?? readSettings().webUrl ?? getBaseUrl();
}

/** One address for everything, kept across restarts; null or an empty text goes back to the build's own. */
export async function setBaseUrlOverride(url: string | null): Promise<void> {
  if (url) await keyValueStore.setItem(OVERRIDE_KEY, url);
  else await keyValueStore.removeItem(OVERRIDE_KEY);
  override = url || null;
}

export async function hydrateBaseUrlOverride(): Promise<void> {
  if (hydrationStarted) return;
  hydrationStarted = true;
  try {
    override = (await keyValueStore.getItem(OVERRIDE_KEY)) || null;
  } catch (error) {
    console.error('[runtime-base-url] hydrate failed', error);
  }
}
