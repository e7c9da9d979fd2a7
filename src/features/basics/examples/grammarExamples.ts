import type { DisplayLocale } from '@/locales/localeStore';
import type { ToneName } from '@/ui/thai/script/toneTable';

export interface GrammarExampleEntry {
  thai: string;
  ipa: string;
  meaning: Record<DisplayLocale, string>;
}

type Row = [thai: string, ipa: string, en: string, zh: string, hant: string];

// prettier-ignore
const ROWS = {
  'ruleSearch.rules.leading-h.examples.0': ['หมา', 'mǎa', 'Dog', '狗', '狗'],
  'ruleSearch.rules.leading-h.examples.1': ['หนู', 'nǔu', 'Mouse', '老鼠', '老鼠'],
  'ruleSearch.rules.live-dead.examples.2': ['กะ', 'gà', 'Dead (short vowel)', 'Dead (短元音)', 'Dead (短母音)'],
  'ruleSearch.rules.tone-a-live.examples.1': ['สี', 'sǐi', 'Color', '颜色', '顏色'],
  'ruleSearch.rules.tone-bc-live.examples.1': ['มา', 'maa', 'Come', '来', '來'],
  'rulesPage.specialSection.exceptions.rules.0': ['อังกฤษ', 'ang-grìt', 'England', '英国', '英國'],
  'rulesPage.specialSection.exceptions.rules.3': ['จริง', 'jing', 'True', '真', '真'],
  'rulesPage.specialSection.falseCluster.rules.0': ['ทราย', 'saai', 'Sand', '沙子', '沙子'],
  'rulesPage.specialSection.falseCluster.rules.1': ['ทรุด', 'sút', 'Collapse', '塌陷', '塌陷'],
  'rulesPage.specialSection.falseCluster.rules.2': ['ทราบ', 'sâap', 'Know', '知道', '知道'],
  'rulesPage.specialSection.falseCluster.rules.3': ['ศรี', 'sǐi', 'Glory', '荣耀', '榮耀'],
  'rulesPage.specialSection.implicitVowels.rules.0': ['สบาย', 'sà-baai', 'Comfortable', '舒服', '舒服'],
  'rulesPage.specialSection.implicitVowels.rules.1': ['คน', 'kon', 'Person', '人', '人'],
  'rulesPage.specialSection.implicitVowels.rules.2': ['พร', 'pɔɔn', 'Blessing', '祝福', '祝福'],
  'rulesPage.specialSection.silencing.rules.0': ['เสาร์', 'sǎo', 'Saturday', '周六', '週六'],
  'rulesPage.specialSection.silencing.rules.1': ['กษัตริย์', 'gà-sàt', 'King', '国王', '國王'],
  'rulesPage.specialSection.silencing.rules.2': ['จันทร์', 'jan', 'Moon', '月亮', '月亮'],
  'rulesPage.specialSection.specialLetters.rules.0': ['ฤดู', 'rʉ́-duu', 'Season', '季节', '季節'],
  'rulesPage.specialSection.specialLetters.rules.1': ['กรรไกร', 'gan-grai', 'Scissors', '剪刀', '剪刀'],
  'rulesPage.specialSection.specialLetters.rules.2': ['ธรรม', 'tam', 'Dharma', '法', '法'],
  'rulesPage.specialSection.vowelTransformation.rules.0': ['เห็น', 'hěn', 'See', '看见', '看見'],
  'rulesPage.specialSection.vowelTransformation.rules.1': ['แข็ง', 'kɛ̌ng', 'Hard', '硬', '硬'],
  'rulesPage.specialSection.vowelTransformation.rules.2': ['ล็อก', 'lɔ́k', 'Lock', '锁', '鎖'],
  'rulesPage.specialSection.vowelTransformation.rules.3': ['ก็', 'gɔ̂', 'Also', '也', '也'],
} satisfies Record<string, Row>;

export type GrammarExampleKey = keyof typeof ROWS;

const entryOf = ([thai, ipa, en, zh, hant]: Row): GrammarExampleEntry => ({
  thai,
  ipa,
  meaning: { en, zh, 'zh-Hant': hant },
});

/** The words that show a rule at work. */
export const GRAMMAR_EXAMPLES = Object.fromEntries(
  Object.entries(ROWS).map(([key, row]) => [key, entryOf(row as Row)]),
) as Record<GrammarExampleKey, GrammarExampleEntry>;

/** A word with each of the tones. */
export const TONE_EXAMPLE_PATH: Record<ToneName, GrammarExampleKey> = {
  mid: 'ruleSearch.rules.tone-bc-live.examples.1',
  low: 'ruleSearch.rules.live-dead.examples.2',
  falling: 'rulesPage.specialSection.falseCluster.rules.2',
  high: 'rulesPage.specialSection.falseCluster.rules.1',
  rising: 'ruleSearch.rules.tone-a-live.examples.1',
};
