import { pickWordListDescription, pickWordListTitle } from './listTexts';

test.each([
  ['zh', { name: 'Food', nameZh: '食物', nameEn: 'Food' }, '食物'],
  ['en', { name: '食物', nameZh: '食物', nameEn: 'Food' }, 'Food'],
  ['en', { name: '', nameZh: ' 食物 ', nameEn: null }, '食物'],
  ['zh', { name: 'Food' }, 'Food'],
  ['en', { name: '  ' }, '…'],
] as const)('in %s the title of %j is %s', (locale, list, title) => {
  expect(pickWordListTitle(locale, list)).toBe(title);
});

test('a list may have nothing to say of itself', () => {
  expect(pickWordListDescription('en', { description: ' ', descriptionZh: null })).toBeNull();
});
