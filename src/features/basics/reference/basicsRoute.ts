/** What the page's address says, and what the page shows for it. */
import { firstParam, type RouteParams } from '@/shell/routing/routeQuery';

import { CONSONANT_CHART } from '../consonantCharts';
import type { BasicsQueryResult } from '../search/classifyBasicsQuery';
import { TONE_RULE_KEYS, type ToneRuleKey } from '../tones/toneRules';

export const BASICS_SEGMENTS = ['reference', 'practice'] as const;
export type BasicsSegment = (typeof BASICS_SEGMENTS)[number];

export const BASICS_TABS = ['consonants', 'finals', 'vowels', 'tones', 'rules', 'transcription'] as const;
export type BasicsTab = (typeof BASICS_TABS)[number];

const SOURCES = ['home', 'explore'] as const;

/** Shown beside the chart until another one is chosen. */
export const DEFAULT_LETTER = CONSONANT_CHART[0].columns[0].letters[0].letter;

export interface BasicsRoute {
  segment: BasicsSegment;
  tab: BasicsTab;
  source: (typeof SOURCES)[number] | null;
  letter: string | null;
  /** A section of the tones or a rule, whichever page the tab shows. */
  rule: string | null;
  toneRule: ToneRuleKey | null;
}

function oneOf<Value extends string>(
  params: RouteParams,
  name: string,
  allowed: readonly Value[],
): Value | null {
  const value = firstParam(params[name]);
  if (value === undefined) return null;
  const known = allowed.find((one) => one === value);
  if (known === undefined) throw new Error(`/training/basics: 无效的 ${name} 参数 ${value}`);
  return known;
}

export function readBasicsRoute(params: RouteParams): BasicsRoute {
  const tab = oneOf(params, 'tab', BASICS_TABS) ?? 'consonants';
  return {
    segment: oneOf(params, 'seg', BASICS_SEGMENTS) ?? 'reference',
    tab,
    source: oneOf(params, 'from', SOURCES),
    letter: firstParam(params.letter) ?? null,
    rule: tab === 'rules' ? (firstParam(params.rule) ?? null) : null,
    toneRule: tab === 'tones' ? oneOf(params, 'rule', TONE_RULE_KEYS) : null,
  };
}

export type LocatedResult = Extract<BasicsQueryResult, { tab: BasicsTab }>;

interface Situation {
  route: BasicsRoute;
  query: string;
  result: BasicsQueryResult;
  /** Whether there is room for two columns. */
  canSplit: boolean;
  isFocused: boolean;
}

export interface BasicsView {
  /** What was found in a chart. It shows there, whatever tab the address names. */
  located: LocatedResult | null;
  /** What was found stands in no chart, and shows in place of one or beside it. */
  isSearching: boolean;
  tab: BasicsTab;
  split: boolean;
  /** In the chart. */
  selectedLetter: string | null;
  paneLetter: string;
  sheetLetter: string | null;
  /** Scrolled to only where the address's own tab shows. */
  rule: string | null;
  toneRule: ToneRuleKey | null;
}

export function viewOf({ route, query, result, canSplit, isFocused }: Situation): BasicsView {
  const isReference = route.segment === 'reference';
  const located = isReference && 'tab' in result ? result : null;
  const isSearching = isReference && query !== '' && !located;
  const tab = located?.tab ?? route.tab;
  const showsConsonants = isReference && tab === 'consonants';
  const split = canSplit && (showsConsonants || isSearching);
  const locatedLetter = located?.kind === 'letter' ? located.letter : null;
  const paneLetter = locatedLetter ?? route.letter ?? DEFAULT_LETTER;
  const sheetLetter = !split && isFocused && showsConsonants && !isSearching ? route.letter : null;
  const isSettled = isReference && tab === route.tab;
  return {
    located,
    isSearching,
    tab,
    split,
    selectedLetter: split ? paneLetter : (locatedLetter ?? sheetLetter),
    paneLetter,
    sheetLetter,
    rule: isSettled ? route.rule : null,
    toneRule: isSettled ? route.toneRule : null,
  };
}
