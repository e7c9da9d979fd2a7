import { appSurface } from '../src/ui/theme/surfaceTokens';
import { expect, holdBack, type Page, test } from './support';

async function expectTheme(page: Page, theme: 'light' | 'dark') {
  const background = appSurface[theme].appBackground;
  await expect(page.getByTestId('v3-showcase')).toHaveCSS('background-color', toRgb(background));
}

function toRgb(hex: string): string {
  const [red, green, blue] = hex.match(/[0-9a-f]{2}/gi)!.map((byte) => parseInt(byte, 16));
  return `rgb(${red}, ${green}, ${blue})`;
}

test('light, dark and automatic change the page at once', async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/dev/v3-showcase');
  await expectTheme(page, 'light');
  await page.getByTestId('v3-showcase-theme-dark').click();
  await expectTheme(page, 'dark');
  await page.getByTestId('v3-showcase-theme-light').click();
  await expectTheme(page, 'light');
  await page.getByTestId('v3-showcase-theme-system').click();
  await page.emulateMedia({ colorScheme: 'dark' });
  await expectTheme(page, 'dark');
});

test('a page begins in the chosen theme, before the app has loaded', async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/settings/general');
  await page.getByTestId('settings-theme-dark').click();
  await expect(page.getByTestId('settings-theme-dark')).toHaveAttribute('aria-selected', 'true');

  const letAppLoad = await holdBack(page, '**/*.js');
  await page.goto('/dev/v3-showcase', { waitUntil: 'commit' });
  await expect(page.locator('html')).toHaveCSS('background-color', toRgb(appSurface.dark.appBackground));
  letAppLoad();
  await expectTheme(page, 'dark');
});
