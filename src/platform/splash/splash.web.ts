/** A browser shows the page's own background until the app draws. */
export function keepSplash(): void {}

export async function hideSplash(): Promise<void> {}
