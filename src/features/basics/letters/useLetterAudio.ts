import { getGrammarAudioUrl } from '@/features/course/assets/grammarAudio';
import { getConsonantAudioText } from '@/features/courseContent/assets/consonants';

import { getLetterInfo } from '../letterInfo';
import { useCdnThenTts } from './useCdnThenTts';

/** Says how a letter is called, such as "กอ ไก่". */
export function useLetterAudio(): { playLetter: (letter: string) => Promise<void> } {
  const play = useCdnThenTts();
  const playLetter = (letter: string) => {
    const text = getConsonantAudioText(letter) ?? getLetterInfo(letter).name;
    return play(getGrammarAudioUrl(text), text);
  };
  return { playLetter };
}
