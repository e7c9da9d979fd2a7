/**
 * Photos for the journeys. A browser's camera shows one picture from start to end, so what photographs another one
 * stands in a file of its own, which begins with `test.use(cameraShowing('menu'))`.
 *
 * Both pictures are one JPEG frame as high as a phone's: `menu` five lines in Sarabun, 64 pixels high, and `cat` the
 * photograph `cat.jpg` (by Stefan van der Walt, CC0) where the viewfinder is.
 */
import path from 'node:path';

import type { Page } from '@playwright/test';

import config from '../playwright.config';

const PICTURES = path.join(__dirname, 'pictures');

const frames = { menu: 'menu.mjpeg', cat: 'cat.mjpeg' };

export const CAT_PHOTO = path.join(PICTURES, 'cat.jpg');
export const MENU_PHOTO = path.join(PICTURES, frames.menu);

export function cameraShowing(picture: keyof typeof frames) {
  const { launchOptions, permissions } = config.use!;
  const film = path.join(PICTURES, frames[picture]);
  return {
    permissions: [...permissions!, 'camera'],
    launchOptions: {
      ...launchOptions,
      args: [...launchOptions!.args!, `--use-file-for-fake-video-capture=${film}`],
    },
  };
}

/** From the home tab, where the camera begins with text. */
export async function openCamera(page: Page, mode: 'snap' | 'lens'): Promise<void> {
  await page.goto('/');
  await page.getByTestId('dashboard-camera-btn').click();
  await page.getByTestId(`cap-mode-${mode}`).click();
}
