/** Photographed objects: named, corrected and collected. */
import { readFileSync } from 'node:fs';

import { cameraShowing, CAT_PHOTO, MENU_PHOTO, openCamera } from './photos';
import { expect, type Page, test } from './support';

test.use(cameraShowing('cat'));

const card = (page: Page) => page.getByTestId('cap-camera-result-sheet');
const photograph = (page: Page) => page.getByTestId('cap-camera-shutter').click();

/** Looking at a photo takes the server a second, and several on a busy machine. */
const NAMED = { timeout: 30_000 };

/** For journeys that begin where the object has its name. */
async function nameEveryPhoto(page: Page) {
  const cat = { globalWordId: 'w-maeo', thai: 'แมว', ipa: 'mɛɛo', needsEnrich: true };
  await page.route('**/api/cap/snap', (route) => route.fulfill({ json: { success: true, wordCard: cat } }));
}

async function choosePhoto(page: Page, opener: string, photo: string) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId(opener).click();
  const buffer = readFileSync(photo);
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
}

test('a cat is named after consent, corrected by hand, collected, and stands first on the home tab', async ({
  page,
  api,
}) => {
  const picture = readFileSync(CAT_PHOTO, 'base64');
  const dog = { globalWordId: 'w-ma-dog', thai: 'หมา', imageBase64: picture, imageFormat: 'jpeg' };
  await api.post('/api/cap/collect', dog);
  await openCamera(page, 'snap');
  await photograph(page);
  await page.getByTestId('ai-consent-accept').click();
  await expect(card(page)).toContainText('แมว', NAMED);
  await expect(card(page)).toContainText('ตัว'); // its classifier comes later

  await card(page).getByRole('button', { name: 'Correct it' }).click();
  await page.getByRole('textbox', { name: 'Thai' }).fill('เสือ');
  await page.getByRole('button', { name: /^เสือ/ }).first().click();
  await expect(card(page)).toContainText('tiger');
  await card(page).getByRole('button', { name: 'Add to Word Book' }).click();
  await expect(page.getByText('Saved to word book')).toBeVisible();
  await expect(card(page).getByRole('button', { name: 'Snap Next' })).toBeVisible();
  await page.getByTestId('cap-camera-result-close').click();

  const { entries } = await api.get<{ entries: { id: string; globalWord: object }[] }>('/api/cap/entries');
  expect(entries).toMatchObject([{ globalWord: { thai: 'เสือ' } }, { globalWord: { thai: 'หมา' } }]);
  const stamps = page.locator('[data-testid^=cap-dashboard-stamp-]');
  await expect(stamps.first()).toHaveAttribute('data-testid', `cap-dashboard-stamp-${entries[0].id}`);
  await stamps.first().click({ force: true }); // the button lies below it
  await expect(page.getByTestId('cap-gallery-cell-first')).toContainText('เสือ');
});

for (const [width, height] of [
  [390, 844],
  [1280, 800],
]) {
  test(`stamps of all shapes are whole at ${width} × ${height}`, async ({ page }) => {
    await nameEveryPhoto(page);
    await page.setViewportSize({ width, height });
    await openCamera(page, 'snap');
    for (const shape of ['portrait', 'square', 'landscape']) {
      await page.getByTestId(`cap-camera-shape-${shape}`).click();
      await photograph(page);
      await expect(card(page)).toContainText('Cats like fish'); // once it is complete
      const stamp = page.getByTestId('cap-camera-result-stamp');
      await expect(stamp).toBeInViewport({ ratio: 1 });
      // The sheet springs a little too high before it rests.
      await expect(async () => {
        const [{ y, height: stampHeight }, sheet] = await Promise.all(
          [stamp, card(page)].map(async (part) => (await part.boundingBox())!),
        );
        expect(y + stampHeight).toBeLessThanOrEqual(sheet.y);
      }).toPass();
      await page.getByTestId('cap-word-card-retake-btn').click();
    }
  });
}

test('a word that the server did not keep can be collected again', async ({ page }) => {
  await nameEveryPhoto(page);
  await page.route('**/api/cap/collect', (route) => route.fulfill({ json: { success: false } }), {
    times: 1,
  });
  await openCamera(page, 'snap');
  await photograph(page);
  const collect = card(page).getByRole('button', { name: 'Add to Word Book' });
  await collect.click();
  await expect(page.getByText('Save Failed · Please try again later')).toBeVisible();
  await collect.click();
  await expect(card(page).getByRole('button', { name: 'Snap Next' })).toBeVisible();
});

test('a photo from the library is cut to a stamp and named', async ({ page, api }) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await openCamera(page, 'snap');
  await choosePhoto(page, 'cap-camera-gallery', CAT_PHOTO);
  await page.getByTestId('cap-library-shape-landscape').click();
  await page.getByTestId('cap-library-crop-confirm').click();
  await expect(card(page)).toContainText('แมว', NAMED);
});

test('where there is no Thai text, another photo can be read', async ({ page }) => {
  await openCamera(page, 'lens');
  await photograph(page);
  await expect(page.getByTestId('lens-empty')).toContainText('Try a photo with clearer Thai text');
  await page.getByTestId('lens-pick-another').click();
  await choosePhoto(page, 'cap-camera-gallery', MENU_PHOTO);
  await expect(page.getByRole('button', { name: 'ผัดไทย 60 บาท' })).toBeVisible();
});

test('without a camera a photo from the library is read', async ({ page }) => {
  await page.addInitScript(() => {
    navigator.permissions.query = async () => ({ state: 'denied' }) as PermissionStatus;
    navigator.mediaDevices.getUserMedia = async () => {
      throw new DOMException('Permission denied', 'NotAllowedError');
    };
  });
  await page.goto('/');
  await page.getByTestId('dashboard-camera-btn').click();
  await page.getByTestId('cap-camera-open-settings').click();
  await expect(page.getByText('Allow camera access in your browser')).toBeVisible();
  await choosePhoto(page, 'cap-camera-permission-library', MENU_PHOTO);
  await expect(page.getByRole('button', { name: 'ผัดไทย 60 บาท' })).toBeVisible();
});

test('the app’s own picker shows the photos that it may see', async ({ page }) => {
  await page.addInitScript(() => {
    let settings = {};
    Object.defineProperty(globalThis, '__VELMARION_SETTINGS__', {
      get: () => settings,
      set(served) {
        settings = { ...served, capUseCustomGallery: true };
      },
    });
    globalThis.__VELMARION_PHOTO_ACCESS__ = { scope: 'none', canAskAgain: true };
  });
  await openCamera(page, 'lens');
  await page.getByTestId('cap-camera-gallery').click();
  await expect(page.getByTestId('library-picker-overlay')).toContainText('Photo access required');
  await page.evaluate(() => delete globalThis.__VELMARION_PHOTO_ACCESS__);
  await choosePhoto(page, 'library-picker-retry', CAT_PHOTO);
  const photos = page.locator('[data-testid^=library-picker-cell-]');
  await expect(photos).toHaveCount(1);

  await page.getByTestId('library-picker-manage').click();
  await choosePhoto(page, 'library-picker-manage-add-more', MENU_PHOTO);
  await expect(photos).toHaveCount(2);
  await photos.first().click();
  await expect(page.getByRole('button', { name: 'ผัดไทย 60 บาท' })).toBeVisible();
});
