import { parseIpaSyllables } from './ipaSyllables';

const read = (ipa: string | null) => parseIpaSyllables(ipa).map(({ syl, tone }) => `${syl} ${tone}`);

test.each([
  ['sa-wàt-diː', ['sa mid', 'wàt low', 'diː mid']],
  ['kʰâw-nǐaw', ['kʰâw falling', 'nǐaw rising']],
  ['kʰâw-nǐaw'.normalize('NFD'), ['kʰâw falling'.normalize('NFD'), 'nǐaw rising'.normalize('NFD')]],
  ['a--b', ['a mid', ' mid', 'b mid']],
  ['kʰáo mâi', ['kʰáo mâi high']],
  ['  ', []],
  [null, []],
])('%s', (ipa, syllables) => {
  expect(read(ipa)).toEqual(syllables);
});
