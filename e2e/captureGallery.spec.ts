/** What was photographed, seen again. */
import { readFileSync } from 'node:fs';

import { signInByPassword, signOut } from './accountScreens';
import { CAT_PHOTO } from './photos';
import { expect, holdBack, test } from './support';

const imageBase64 = readFileSync(CAT_PHOTO, 'base64');

interface Entry {
  id: string;
  globalWord: { thai: string };
}

test.beforeEach(async ({ api }) => {
  for (const [globalWordId, thai] of [
    ['w-maeo', 'แมว'],
    ['w-ma-dog', 'หมา'],
    ['w-nok', 'นก'],
  ]) {
    await api.post('/api/cap/collect', { globalWordId, thai, imageBase64, imageFormat: 'jpeg' });
  }
});

test('the gallery keeps its place while the window narrows and widens', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/cap/gallery');
  const pane = page.getByTestId('cap-gallery-pane-entry');
  await expect(pane).toContainText('นก');
  await page.getByRole('button', { name: /^หมา/ }).click();
  await expect(pane).toContainText('หมา');

  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByTestId('cap-entry-screen')).toContainText('หมา');
  await page.setViewportSize({ width: 1280, height: 800 });
  await expect(pane).toContainText('หมา');
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByTestId('cap-entry-header-back').click();
  await expect(page.getByTestId('cap-gallery-hero')).toContainText('3');
});

test('a deleted photo is gone, its word stays', async ({ page, api }) => {
  await page.goto('/cap/gallery');
  await page.getByTestId('cap-gallery-cell-first').click();
  await page.getByTestId('cap-entry-screen').hover();
  await page.mouse.wheel(0, 5000);
  const word = page.getByRole('region', { name: 'นก' });
  await expect(word.getByRole('link', { name: 'Open word book' })).toBeInViewport();
  await page.getByTestId('cap-entry-header-delete').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByTestId('cap-gallery-cell-first')).toContainText('หมา');
  await expect(page.getByTestId('cap-gallery-hero')).toContainText('2');
  expect(await api.get('/api/word-lists')).toMatchObject({ data: [{ wordCount: 3 }] });
});

test('whoever has left a photo that takes long to delete stays where they are', async ({ page }) => {
  await page.goto('/profile');
  await page.getByTestId('profile-hub-photos').click();
  await page.getByTestId('cap-gallery-cell-first').click();
  const letGo = await holdBack(page, '**/api/cap/entries*');
  await page.getByTestId('cap-entry-header-delete').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByTestId('cap-entry-header-back').click();
  await expect(page.getByTestId('cap-gallery-cell-first')).toContainText('นก');
  letGo();
  await expect(page.getByTestId('cap-gallery-hero')).toContainText('2'); // asked for after the deletion
  await expect(page).toHaveURL(/cap\/gallery$/);
});

test('whoever signs in next sees no photo of the last one', async ({ page, api, account }) => {
  const { entries } = await api.get<{ entries: Entry[] }>('/api/cap/entries');
  await page.goto('/profile');
  await page.getByTestId('profile-hub-photos').click();
  await expect(page.getByTestId('cap-gallery-cell-first')).toContainText('นก');
  await page.getByRole('button', { name: 'Back' }).click();
  await signOut(page);
  await signInByPassword(page, account);
  await expect(page.getByTestId('cap-dashboard-empty')).toBeVisible();
  await page.goto(`/cap/entry/${entries[0].id}`);
  await expect(page.getByTestId('cap-entry-error')).toBeVisible();
  await page.goto('/cap/gallery');
  await expect(page.getByTestId('cap-gallery-empty')).toBeVisible();
});
