/** Phones let nobody ask: an app that is closed is gone. */
export function askBeforeClosing(): () => void {
  return () => {};
}
