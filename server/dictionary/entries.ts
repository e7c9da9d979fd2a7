// The bank's words in the form that the dictionary's replies have.
import type {
  DictionaryEntry,
  DictionarySuggestion,
  DictionaryWordPart,
} from '../../src/features/words/types';
import type { BankSense, BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { endsInVowelSign } from '../thai/toneRules';
import type { GlossLanguage } from './glosses';

/** Their syllables only look like words. */
const NO_COMPOUNDS = `
  มีนาคม จังหวัด ผ้าไหม ข้าวซอย ยากันยุง หวัดดี กำลัง อายุ ทารก อาหาร สับปะรด นาที หลังคา กำแพง แท็กซี่
  พายุ ผีเสื้อ แน่นอน มาตรา อาการ ปกติ บังคับ ทำนอง ดำเนิน ทำลาย ตำนาน ลำดับ นายก ตาราง กำไร กำกับ ค้างคาว
  สับสน กำจัด จำกัด ชาดก เอ็นดู ทำนาย อาเซียน สมมติ ชานชาลา มิติ คมนาคม โลมา นานา จำลอง รังแก ยุติ รีวิว
  สันติ มานะ ละลาย รังสี โปรไฟล์ โปรตีน คงคา อารี ปะการัง ลำพัง ตำรับ รำพัน รำพึง บุตรี คะนอง ผาสุก ชีวะ
  ปีติ เคมี ชิงช้า จำเลย สมรส กะทันหัน สารพัด คำนึง คำนับ คมคาย เถ้าแก่ ชีวิตชีวา ต้อนรับ โต้วาที สนใจ
  ไวไฟ ปากกา เอไอ ดีเอ็นเอ ชั่วโมง ชั่วคราว ชั่วขณะ
`.split(/\s+/);

/** The words that a compound consists of, cut between its syllables; empty when it is no compound. */
export function wordParts(word: BankWord): DictionaryWordPart[] {
  const { syllables } = word;
  if (NO_COMPOUNDS.includes(word.thai)) return [];
  const cut = (start: number): BankWord[] | null => {
    if (start === syllables.length) return [];
    // Longer parts first: "water bottle" rather than "water", "bot" and "tle".
    for (let end = syllables.length; end > start; end--) {
      const part = findWord(
        syllables
          .slice(start, end)
          .map((syllable) => syllable.thai)
          .join(''),
      );
      const rest = part && part.thai !== word.thai ? cut(end) : null;
      if (part && rest) return [part, ...rest];
    }
    return null;
  };
  return (cut(0) ?? []).map(({ thai, ipa }) => ({ thai, ipa }));
}

export const metadataOf = ({ classifier, synonyms }: BankWord): DictionaryEntry['metadata'] =>
  classifier || synonyms ? { classifier, synonyms } : null;

export function toEntry(word: BankWord, audioUrl?: string): DictionaryEntry {
  const { thai, ipa, syllables, senses, example } = word;
  return {
    thai,
    ipa,
    senses: senses.map(({ pos, domain, zh, en }, i) => ({
      id: `${word.id}-${i + 1}`,
      pos,
      domain,
      translations: { zh, en },
      examples: i === 0 ? example : null,
    })),
    syllables: syllables.map((syllable) => syllable.thai),
    wordParts: wordParts(word),
    toneBreakdown: syllables.map((syllable) => ({
      thai: syllable.thai,
      ipa: syllable.ipa,
      tone: syllable.tone,
      consonantClass: syllable.consonantClass,
      classSource: syllable.classSource,
      initial: syllable.initial,
      syllableType: syllable.syllableType,
      finalSound: syllable.finalSound,
      // The tone rule calls these live for their sign, whatever their length.
      vowelLength: endsInVowelSign(syllable.thai) ? null : syllable.vowelLength,
      toneMark: syllable.toneMark,
    })),
    metadata: metadataOf(word),
    audioUrl,
  };
}

/** `sense` is the one that was looked for. */
export function toSuggestion(
  { thai, ipa, senses }: BankWord,
  language: GlossLanguage,
  sense: BankSense = senses[0],
): DictionarySuggestion {
  return { thai, ipa, translation: sense[language] };
}
