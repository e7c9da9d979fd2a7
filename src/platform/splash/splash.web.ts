import { PAGE_SPLASH_ID } from './pageSplash';

/** The served page brings its splash along. */
export function keepSplash(): void {}

export async function hideSplash(): Promise<void> {
  document.getElementById(PAGE_SPLASH_ID)?.remove();
}
