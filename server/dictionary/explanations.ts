// What a model would say about a word or a translation, told from the bank's own content.
import type { DictionaryAnalysis, TranslateExplanation } from '../../src/features/words/types';
import type { BankWord } from '../content/types';
import { findWord, words } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { type GlossLanguage, senseGlosses } from './glosses';

const MOST_EXAMPLES = 3;
const MOST_SYNONYMS = 4;

interface Usage {
  zh: string;
  en: string;
}

/** By part of speech; the word stands for "{word}". */
const USAGE: Record<string, Usage> = {
  v: {
    zh: '{word}是动词，放在主语后面，不随人称和时态变化。说已经做完时在句尾加「แล้ว」，说将要做时在前面加「จะ」。',
    en: '{word} is a verb. It follows the subject and never changes its form: add "แล้ว" at the end for what is done, and "จะ" in front for what is to come.',
  },
  n: {
    zh: '{word}是名词。形容词和指示词都放在它后面，计数时按「名词 + 数字 + 量词」的顺序说。',
    en: '{word} is a noun. Adjectives and words such as "นี้" follow it, and counting goes noun, number, classifier.',
  },
  adj: {
    zh: '{word}放在所修饰的名词后面，也可以直接作谓语，不需要「是」。加「มาก」表示「很」。',
    en: '{word} follows the noun it describes, or stands as the predicate by itself without a verb for "to be". Add "มาก" for "very".',
  },
  classifier: {
    zh: '{word}是量词。计数时按「名词 + 数字 + {word}」的顺序说，说「这个」时按「名词 + {word} + นี้」的顺序说。',
    en: '{word} is a classifier. Counting goes noun, number, {word}, and "this one" goes noun, {word}, "นี้".',
  },
  num: {
    zh: '{word}是数词。计数时按「名词 + 数字 + 量词」的顺序说。',
    en: '{word} is a number. Counting goes noun, number, classifier.',
  },
  part: {
    zh: '{word}是语气词，放在句尾。',
    en: '{word} is a particle. It stands at the end of the sentence.',
  },
  other: {
    zh: '{word}在句中的位置很重要，最好连同整句话一起记。',
    en: 'The place of {word} in the sentence matters, so it is best learnt with a whole sentence.',
  },
};

const CULTURE: Record<string, Usage> = {
  food: {
    zh: '泰国人习惯大家一起点菜分着吃，见面也常问「กินข้าวหรือยัง」（吃饭了吗），这多半是问候，不是邀请。',
    en: 'Thais order together and share all dishes. "กินข้าวหรือยัง" (have you eaten yet?) is often a greeting rather than an invitation.',
  },
  greeting: {
    zh: '打招呼时双手合十行「ไหว้」礼，晚辈先向长辈行礼。男性在句尾加「ครับ」，女性加「ค่ะ」，更有礼貌。',
    en: 'A greeting comes with the "ไหว้", palms together, and the younger person begins. "ครับ" from a man or "ค่ะ" from a woman at the end makes it polite.',
  },
  family: {
    zh: '泰语里称呼分长幼：哥哥姐姐都叫「พี่」，弟弟妹妹都叫「น้อง」，对不是家人的人也这样叫。',
    en: 'Age decides how people call each other: "พี่" for the older, "น้อง" for the younger, and not only within the family.',
  },
  religion: {
    zh: '寺庙是泰国社区生活的中心。衣着要遮住肩膀和膝盖，进佛殿前要脱鞋。',
    en: 'The temple is the centre of a neighbourhood. Cover your shoulders and knees, and take your shoes off before you enter a hall.',
  },
  other: {
    zh: '礼貌词往往比用词本身更重要：男性在句尾加「ครับ」，女性加「ค่ะ」，提问时女性用「คะ」。',
    en: 'Polite particles often matter more than the choice of words: men end a sentence with "ครับ", women with "ค่ะ" or, when they ask something, "คะ".',
  },
};

/** Whether a sense of one is a sense of the other. English alone doesn't tell: "light" is a lamp, and not heavy. */
function shareSense(one: BankWord, other: BankWord): boolean {
  return one.senses.some((sense) =>
    other.senses.some(
      (otherSense) =>
        sense.pos === otherSense.pos &&
        (['en', 'zh'] as const).every((language) => {
          const meanings = senseGlosses(sense, language);
          return senseGlosses(otherSense, language).some((meaning) => meanings.includes(meaning));
        }),
    ),
  );
}

function synonymsOf(word: BankWord): BankWord[] {
  const named = (word.synonyms ?? []).flatMap((thai) => findWord(thai) ?? []);
  const alike = words.filter((other) => shareSense(word, other));
  return [...new Set([...named, ...alike])]
    .filter((other) => other.thai !== word.thai)
    .slice(0, MOST_SYNONYMS);
}

function answerNote(note: string, word: BankWord, language: GlossLanguage): string {
  const { th } = word.example;
  const meaning = word.senses[0][language];
  return language === 'en'
    ? `About your note "${note}":\n\n1. **${word.thai}** means "${meaning}".\n2. Say this sentence aloud: ${th}\n\n- Then replace one word of it by your own.`
    : `关于你的备注「${note}」：\n\n1. **${word.thai}** 的意思是「${meaning}」。\n2. 大声读这句话：${th}\n\n- 再把其中一个词换成你自己的。`;
}

/** มา stands in มาก only by its letters. */
function containsWord(sentence: string, thai: string): boolean {
  return sentence.includes(thai) && segmentThai(sentence).some((token) => token.text === thai);
}

export function analyseWord(word: BankWord, language: GlossLanguage, note?: string): DictionaryAnalysis {
  const { thai, senses, example } = word;
  const examples = [example];
  for (const other of words) {
    if (examples.length === MOST_EXAMPLES) break;
    if (other !== word && containsWord(other.example.th, thai)) examples.push(other.example);
  }
  const synonyms = synonymsOf(word);
  const difference = {
    en: synonyms.length
      ? `These words come close to ${thai}. They differ in politeness or in what exactly they are said of.`
      : `The dictionary has no word that comes close to ${thai}.`,
    zh: synonyms.length
      ? `这些词与${thai}意思相近，在礼貌程度或具体对象上有差别。`
      : `词典里没有与${thai}意思相近的词。`,
  };
  return {
    usage: {
      explanation: (USAGE[senses[0].pos] ?? USAGE.other)[language].replaceAll('{word}', thai),
      examples: examples.map((sentence) => ({ thai: sentence.th, translation: sentence[language] })),
    },
    synonyms: {
      words: synonyms.map((other) => ({ thai: other.thai, translation: other.senses[0][language] })),
      explanation: difference[language],
    },
    culture: (CULTURE[senses[0].domain ?? 'other'] ?? CULTURE.other)[language],
    ...(note && { personalNote: answerNote(note, word, language) }),
  };
}

const MOST_KEY_POINTS = 4;

/** Behind a number ใบ counts tickets, and is no leaf. */
const senseAfter = (before: BankWord | undefined, { senses }: BankWord) =>
  (before?.senses[0].pos === 'num' && senses.find(({ pos }) => pos === 'classifier')) || senses[0];

/** `thai` is the Thai side of the translation, whichever way it went. */
export function explainTranslation(thai: string, language: GlossLanguage): TranslateExplanation {
  const known = segmentThai(thai).flatMap((token) => (token.kind === 'word' && findWord(token.text)) || []);
  const isPolite = known.some((word) => ['ครับ', 'ค่ะ', 'คะ'].includes(word.thai));
  const domain =
    known.map((word) => word.senses[0].domain).find((name) => name && name in CULTURE) ?? 'other';
  const keyPoints = [...new Set(known)].slice(0, MOST_KEY_POINTS).map((word) => {
    const meaning = senseAfter(known[known.indexOf(word) - 1], word)[language];
    return language === 'en'
      ? `${word.thai} (${word.ipa}): ${meaning}`
      : `${word.thai}（${word.ipa}）：${meaning}`;
  });
  const register = isPolite
    ? { zh: '礼貌用语，适合对不熟悉的人和长辈说。', en: 'Polite: right for strangers and older people.' }
    : {
        zh: '中性口语，适合朋友之间。对长辈请在句尾加「ครับ」（男性）或「ค่ะ」（女性）。',
        en: 'Neutral and spoken, right among friends. For older people add "ครับ" (men) or "ค่ะ" (women).',
      };
  return { keyPoints, register: register[language], culture: CULTURE[domain][language] };
}
