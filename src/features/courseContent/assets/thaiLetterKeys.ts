/** Names of Thai characters in Latin letters: the course's sounds of letters and vowels are filed under them. */

// In the order of the characters' codes, from U+0E01 and from U+0E40.
const FIRST_KEYS = `
  ko-kai kho-khai kho-khuat kho-khwai kho-khon kho-rakhang ngo-ngu cho-chan cho-ching cho-chang so-so
  cho-choe yo-ying do-chada to-patak tho-than tho-nangmontho tho-phuthao no-nen do-dek to-tao
  tho-thung tho-thahan tho-thong no-nu bo-baimai po-pla pho-phung fo-fa pho-phan fo-fan pho-samphao
  mo-ma yo-yak ro-rua ru lo-ling lu wo-waen so-sala so-rusi so-sua ho-hip lo-chula o-ang ho-nokhuk
  paiyannoi sara-a mai-han-akat sara-aa sara-am sara-i sara-ii sara-ue sara-uee sara-u sara-uu phinthu`;
const LATER_KEYS = `
  sara-e sara-ae sara-o sara-ai-maimuan sara-ai-maimalai lakkhangyao maiyamok maitaikhu mai-ek mai-tho
  mai-tri mai-chattawa thanthakhat nikhahit yamakkan fongman digit-zero digit-one digit-two
  digit-three digit-four digit-five digit-six digit-seven digit-eight digit-nine angkhankhu khomut`;

function keysFrom(firstCode: number, keys: string): [string, string][] {
  return keys
    .trim()
    .split(/\s+/)
    .map((key, index) => [String.fromCharCode(firstCode + index), key]);
}

export const THAI_UNICODE_KEYS: ReadonlyMap<string, string> = new Map([
  ...keysFrom(0x0e01, FIRST_KEYS),
  ...keysFrom(0x0e40, LATER_KEYS),
]);

export function thaiCharKey(text: string): string | undefined {
  return THAI_UNICODE_KEYS.get(text);
}

/** Leaves out what stands for the consonant in a pattern, and whatever isn't Thai. */
export function vowelPatternKey(pattern: string): string {
  return Array.from(pattern, (character) => THAI_UNICODE_KEYS.get(character))
    .filter((key) => key !== undefined)
    .join('_');
}

/** Of a letter, a vowel pattern or a cluster. */
export function courseV3LetterKey(text: string): string | undefined {
  return vowelPatternKey(text) || undefined;
}
