import type { GrammarExampleKey } from '../examples/grammarExamples';

interface RuleItemShape {
  key: string;
  /** Their keys, the words that a silent อ leads, or none but a link to the table of finals. */
  examples: readonly GrammarExampleKey[] | 'oNam' | 'finals';
}

interface RuleGroupShape {
  key: string;
  items: readonly RuleItemShape[];
}

const SPECIAL = 'rulesPage.specialSection';

/** The rules of reading and spelling, in the order of the page. */
export const RULE_GROUPS = [
  {
    key: 'leading',
    items: [
      {
        key: 'leadingH',
        examples: ['ruleSearch.rules.leading-h.examples.0', 'ruleSearch.rules.leading-h.examples.1'],
      },
      { key: 'leadingO', examples: 'oNam' },
    ],
  },
  {
    key: 'falseCluster',
    items: [
      {
        key: 'trSound',
        examples: [`${SPECIAL}.falseCluster.rules.0`, `${SPECIAL}.falseCluster.rules.2`],
      },
      { key: 'srSound', examples: [`${SPECIAL}.falseCluster.rules.3`] },
    ],
  },
  {
    key: 'silent',
    items: [
      { key: 'silentMark', examples: [`${SPECIAL}.silencing.rules.0`] },
      { key: 'silentCluster', examples: [`${SPECIAL}.silencing.rules.1`, `${SPECIAL}.silencing.rules.2`] },
      { key: 'silentR', examples: [`${SPECIAL}.exceptions.rules.3`] },
    ],
  },
  {
    key: 'hiddenVowel',
    items: [
      { key: 'hiddenA', examples: [`${SPECIAL}.implicitVowels.rules.0`] },
      { key: 'hiddenO', examples: [`${SPECIAL}.implicitVowels.rules.1`] },
      { key: 'rorFinal', examples: [`${SPECIAL}.implicitVowels.rules.2`] },
    ],
  },
  {
    key: 'ror',
    items: [
      { key: 'rorRorNoFinal', examples: [`${SPECIAL}.specialLetters.rules.1`] },
      { key: 'rorRorFinal', examples: [`${SPECIAL}.specialLetters.rules.2`] },
    ],
  },
  {
    key: 'vowelChange',
    items: [
      { key: 'shortEMark', examples: [`${SPECIAL}.vowelTransformation.rules.0`] },
      { key: 'shortAeMark', examples: [`${SPECIAL}.vowelTransformation.rules.1`] },
      { key: 'shortOMark', examples: [`${SPECIAL}.vowelTransformation.rules.2`] },
      { key: 'goSpecial', examples: [`${SPECIAL}.vowelTransformation.rules.3`] },
    ],
  },
  {
    key: 'rue',
    items: [
      { key: 'rueUsual', examples: [`${SPECIAL}.specialLetters.rules.0`] },
      { key: 'rueRi', examples: [`${SPECIAL}.exceptions.rules.0`] },
    ],
  },
  { key: 'finalChange', items: [{ key: 'finalChange', examples: 'finals' }] },
] as const satisfies readonly RuleGroupShape[];

export type RuleGroup = (typeof RULE_GROUPS)[number];
export type RuleItem = RuleGroup['items'][number];
export type RuleKey = RuleItem['key'];
