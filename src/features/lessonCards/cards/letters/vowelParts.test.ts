import { derivePartsFromPosition } from './vowelParts';

test.each([
  ['เ◌ะ', 'surround', { left: 'เ', right: 'ะ' }],
  ['เ-ีย', 'surround', { left: 'เ', right: 'ีย' }],
  ['◌ัว', 'surround', { left: 'ัว' }],
  ['ิ', 'above', { above: 'ิ' }],
] as const)('%s, written %s', (vowel, position, parts) => {
  expect(derivePartsFromPosition(vowel, position)).toEqual(parts);
});
