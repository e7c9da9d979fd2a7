/** A page may close only a window that a script opened; any other one is left empty. */
export function exitApp(): void {
  window.close();
  if (!window.closed) window.location.replace('about:blank');
}
