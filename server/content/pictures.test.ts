import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import { drawings } from '../../scripts/drawings';
import { pictureOf, pictureRoutes } from './pictures';
import { wordById } from './wordBank';

test('every drawing has its picture, which shows a word of the bank and is served at its path', async () => {
  const ids = readdirSync(join(__dirname, 'pictures')).map((file) => file.replace('.webp', ''));
  expect(ids.filter((id) => !wordById(id))).toEqual([]);
  // Else make them anew, as scripts/makePictures.ts says.
  expect(ids.sort()).toEqual(
    Object.keys(drawings)
      .map((id) => `w-${id}`)
      .sort(),
  );
  const reply = await pictureRoutes().request(pictureOf(ids[0])!);
  expect(reply.headers.get('Content-Type')).toBe('image/webp');
  expect(Buffer.from(await reply.arrayBuffer()).toString('latin1', 8, 12)).toBe('WEBP');
  expect(pictureOf('w-nothing')).toBeNull();
  expect((await pictureRoutes().request('/media/pictures/w-nothing.webp')).status).toBe(404);
});
