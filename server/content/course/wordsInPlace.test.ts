import { wordsInPlace } from './wordsInPlace';

test.each([
  ['ผมตัดผม', 'I cut my hair.', 'ผม', ['I; me (said by men)', 'hair']],
  ['เด็กที่ร้านชอบขนมที่หวาน', '', 'ที่', ['at; in', 'that; which; who']],
  ['ไก่กินข้าวกับเพื่อน', 'Gai eats with a friend.', 'ไก่', ['Gai']],
  ['ไม่เก่งเลย ผมเลยไม่ไป', '', 'เลย', ['at all', 'so (spoken)']],
  ['ขนมอร่อยจริงๆ', '', 'จริง', ['really']],
  ['ผม', '', 'ผม', ['I; me (said by men)']],
])('%s', (thai, english, asked, meanings) => {
  const found = wordsInPlace(thai, english).filter(({ word }) => word.thai === asked);
  expect(found.map(({ meaning: [en] }) => en)).toEqual(meanings);
});
