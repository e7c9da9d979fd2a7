import { appSurface } from './surfaceTokens';

/**
 * For the head of the served web page: the chosen theme holds from the first frame, before the app has loaded and
 * read its stored state. Pure text, so that the server can import it. Keep its reading of the stored theme in step
 * with themeStore.ts.
 */
export const themeBootScript = `(function () {
  var mode;
  try { mode = JSON.parse(localStorage.getItem('theme-store')).state.mode; } catch (error) {}
  var dark = mode === 'dark' || (mode !== 'light' && matchMedia('(prefers-color-scheme: dark)').matches);
  var page = document.documentElement;
  var theme = dark ? 'dark' : 'light';
  page.dataset.theme = theme;
  page.classList.add(theme);
  page.style.colorScheme = theme;
  page.style.backgroundColor = dark ? '${appSurface.dark.appBackground}' : '${appSurface.light.appBackground}';
})();`;
