import { ConverterFactory } from 'opencc-js/core';
import STCharacters from 'opencc-js/dict/STCharacters';
import STPhrases from 'opencc-js/dict/STPhrases';
import TSCharacters from 'opencc-js/dict/TSCharacters';
import TSPhrases from 'opencc-js/dict/TSPhrases';
import TWVariants from 'opencc-js/dict/TWVariants';
import TWVariantsRev from 'opencc-js/dict/TWVariantsRev';
import TWVariantsRevPhrases from 'opencc-js/dict/TWVariantsRevPhrases';

import { HANT_OVERRIDES, type ReplacementPair } from './overrides';

type Converter = (text: string) => string;

// Composed from single dictionaries: the library's presets add further ones, which choose other words.

/** Simplified to Traditional as Taiwan writes it. Further pairs join the last step. */
export function createHantConverter(furtherPairs: readonly ReplacementPair[] = []): Converter {
  return ConverterFactory([STPhrases, STCharacters], [TWVariants], [[...HANT_OVERRIDES, ...furtherPairs]]);
}

/** What readers of Traditional type, in Simplified. In Taiwan a 飯店 is a hotel, elsewhere rather a restaurant. */
export function createHansConverter(): Converter {
  return ConverterFactory(
    [[['飯店', '酒店']], TWVariantsRevPhrases, TWVariantsRev],
    [TSPhrases, TSCharacters],
  );
}
