import { meaningSizeBesidePicture } from './matchingItem';

test.each([
  ["to brush one's teeth", 20],
  ['筆（鋼筆、圓珠筆）', 20],
  ['toothpaste', 16],
  ['refrigerator', 13],
])('beside a picture %s stands in size %i', (meaning, size) => {
  expect(meaningSizeBesidePicture(meaning, 20)).toBe(size);
});
