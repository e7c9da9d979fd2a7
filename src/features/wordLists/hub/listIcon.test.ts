import { getIcon, hashString, paletteKeyForList } from './listIcon';

test.each([
  ['', 5381, 'auto_stories'],
  ['abc', 193485963, 'translate'],
  // Goes beyond 32 bits, and back.
  ['生词本的名字', 1478668229, 'local_library'],
])('%s', (key, hash, icon) => {
  expect(hashString(key)).toBe(hash);
  expect(getIcon(key)).toBe(icon);
});

test.each([
  [{ name: ' ', nameZh: ' 食物 ' }, '食物'],
  [{ name: '', nameEn: 'Food' }, 'Food'],
  [{ name: '' }, 'list-1'],
])('the icon of %j follows from %s', (names, key) => {
  expect(paletteKeyForList({ id: 'list-1', ...names })).toBe(key);
});
